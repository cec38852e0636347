/*
 * Prints a Markdown list of requests, remote calls and synced values that name a condition on
 * their sender, grouped by that condition. Run sets up the village for the sake of Ann, whose
 * synced fields are read; the private Tell gathers the three kinds by reflection and hands each to
 * the printing overload.
 */
using System.Reflection;
using Engine.Net;

namespace Living;

/// <summary>Tells of everything that a player's device may ask what it asks for, to be read against the rules of the game.</summary>
public sealed class SenderList : VillageTest
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Static
        | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static int Run()
    {
        // Keeps log lines out of the printed list.
        Log.ToConsole = false;
        using var village = new SenderList();
        village.Tell();
        return 0;
    }

    private void Tell()
    {
        Tell("Requests", typeof(GameNetworkingConsts).GetFields().Select(field => (field, request: field.GetCustomAttribute<RequestAttribute>()))
            .Where(one => one.request is not null).Select(one => ($"{one.request!.Family}: {one.field.Name}", (string?)one.request.Sender)));
        // Open generic types are left out because their static fields can't be read. Declared
        // keeps an inherited field from being listed again under each subclass.
        var fields = typeof(BaseGameEntity).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(NetworkBehaviour)) && !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(Declared)).ToArray();
        // Read without an instance, so each RemoteCall field must be static.
        Tell("Calls", fields.Where(field => field.FieldType.IsSubclassOf(typeof(RemoteCall)))
            .Select(field => (Name(field), ((RemoteCall)field.GetValue(null)!).Needs?.Method.Name)));
        // These values are read from Ann, so only fields declared by her class or its bases can
        // be.
        Tell("Values", fields.Where(field => field.FieldType.IsSubclassOf(typeof(SyncElement)) && field.DeclaringType!.IsInstanceOfType(Ann))
            .Select(field => (Name(field), ((SyncElement)field.GetValue(Ann)!).OwnerNeeds?.Method.Name)));
    }

    private static void Tell(string kind, IEnumerable<(string Name, string? Sender)> all)
    {
        // Entries without a condition are dropped here and aren't in the printed number.
        var asked = all.Where(one => one.Sender is not null).ToArray();
        Console.WriteLine($"\n# {kind} ({asked.Length})");
        foreach (var group in asked.GroupBy(one => one.Sender).OrderBy(group => group.Key))
        {
            Console.WriteLine($"\n## {group.Key}\n");
            foreach (var (name, _) in group.Order())
                Console.WriteLine($"- {name}");
        }
    }

    private static string Name(FieldInfo field) => $"{field.DeclaringType!.Name}: {field.Name}";
}
