/*
 * Turns what a server listens to into offers, each a name and an action that writes one whole
 * message with a Forger's values. OfServer reads the registered requests and messages, and Of goes
 * through one object's remote calls and synchronised values. Both are iterators, so the reflection
 * runs while the caller walks through them, and the values are made when Write is called. The two
 * counters are static and go on across all offers.
 */
using System.Collections;
using System.Reflection;
using Engine.Net;

namespace Cheats;

/// <summary>One kind of message that reaches a server's rules.</summary>
internal sealed record Offer(string Name, Action<NetWriter, Forger> Write)
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;
    private const ushort FirstOfGame = 100;

    private static uint questions = 1_000_000;
    /// <summary>
    /// Starts again at 0 after 65535.
    /// </summary>
    private static ushort versions;

    /// <summary>All requests and messages that the server has registered.</summary>
    public static IEnumerable<Offer> OfServer(NetworkServer server)
    {
        foreach (DictionaryEntry entry in (IDictionary)Read(server, "routes"))
        {
            var (type, record) = ((ushort)entry.Key, entry.Value!.GetType().GetGenericArguments()[0]);
            if (type < FirstOfGame)
                continue; // to enter and leave is a matter of its own
            yield return new(NameOf(type, true), (writer, forger) =>
            {
                writer.WritePackedUShort(server.RequestMessageType);
                writer.WritePackedUShort(type);
                writer.WritePackedUInt(questions++);
                forger.Write(writer, record, "");
            });
        }
        foreach (DictionaryEntry entry in (IDictionary)Read(server, "handlers"))
        {
            // The record's type is found through the object to which the handler is bound. A
            // static handler or a target that isn't generic gives null, and then the message
            // carries noise.
            var (type, record) = ((ushort)entry.Key, ((Delegate)entry.Value!).Target?.GetType().GetGenericArguments().FirstOrDefault());
            if (type < FirstOfGame)
                continue;
            yield return new(NameOf(type, false), (writer, forger) =>
            {
                writer.WritePackedUShort(type);
                if (record is null)
                    writer.WriteRaw(forger.MakeNoise());
                else
                    forger.Write(writer, record, "");
            });
        }
    }

    /// <summary>All remote calls and synchronised values of an object, also those that only the server may use.</summary>
    public static IEnumerable<Offer> Of(NetworkIdentity identity)
    {
        // A copy, because the caller may let the game go on between two offers.
        foreach (var behaviour in identity.Behaviours.ToArray())
        {
            foreach (var (name, call) in FindCalls(behaviour.GetType()))
                yield return new(name, (writer, forger) => WriteCall(writer, forger, behaviour, call));
        }
        foreach (var element in identity.Elements.ToArray())
        {
            if (ValueOf(element.GetType()) is { } type)
                yield return new($"value {element.Index} ({type.Name})", (writer, forger) => WriteValue(writer, forger, identity, element, type));
        }
    }

    private static void WriteCall(NetWriter writer, Forger forger, NetworkBehaviour behaviour, RemoteCall call)
    {
        writer.WritePackedUShort(WorldMessages.Call);
        writer.WritePackedUInt(behaviour.ObjectId);
        writer.WritePackedUInt((uint)behaviour.Number);
        writer.WritePackedUInt((uint)call.Number);
        // The parameter names come from the method behind the delegate that the call keeps in a
        // field; from them the forger guesses what a number means.
        var names = call.GetType().GetFields(Own | BindingFlags.Instance)
            .Select(field => field.GetValue(call)).OfType<Delegate>().First().Method.GetParameters();
        // The first generic argument isn't sent. Names are counted from the end, since the method
        // may have other parameters in front: with three generic arguments the two values take
        // names ^2 and ^1.
        foreach (var (type, i) in call.GetType().GetGenericArguments().Skip(1).Select((type, i) => (type, i)))
            forger.Write(writer, type, names[^(call.GetType().GetGenericArguments().Length - 1 - i)].Name ?? "");
    }

    private static void WriteValue(NetWriter writer, Forger forger, NetworkIdentity identity, SyncElement element, Type type)
    {
        // The element's present state is written aside for the sake of its first byte, which the
        // forged change repeats; the rest is dropped.
        var state = new NetWriter();
        element.WriteState(state);
        writer.WritePackedUShort(WorldMessages.OwnerChange);
        writer.WritePackedUInt(identity.ObjectId);
        writer.WritePackedUInt((uint)element.Index);
        writer.WriteByte(state.Written[0]); // the reign
        writer.WriteUShort(versions++);
        forger.Write(writer, type, "");
    }

    /// <summary>
    /// DeclaredOnly shows the fields of one class at a time, hence the walk up to NetworkBehaviour.
    /// The type must derive from it, or the walk runs past object into null.
    /// </summary>
    private static IEnumerable<(string Name, RemoteCall Call)> FindCalls(Type type)
    {
        _ = BehaviourParts.Of(type);
        for (var at = type; at != typeof(NetworkBehaviour); at = at.BaseType!)
        {
            foreach (var field in at.GetFields(Own | BindingFlags.Static))
            {
                if (field.GetValue(null) is RemoteCall call)
                    yield return ($"{at.Name}.{field.Name}", call);
            }
        }
    }

    /// <summary>
    /// Climbs until it meets SyncField&lt;&gt;, so a class derived from SyncField&lt;int&gt; gives
    /// int. An element without that ancestor gives null and is left out by Of.
    /// </summary>
    private static Type? ValueOf(Type? element)
    {
        while (element is not null && !(element.IsGenericType && element.GetGenericTypeDefinition() == typeof(SyncField<>)))
            element = element.BaseType;
        return element?.GetGenericArguments()[0];
    }

    /// <summary>
    /// A request and a message may share a number. True sorts above false, so MaxBy prefers the
    /// constant whose attribute fits. Without a constant the name is, say, "request 120".
    /// </summary>
    private static string NameOf(ushort type, bool isRequest) =>
        typeof(GameNetworkingConsts).GetFields()
            .Where(field => field.GetRawConstantValue() is ushort number && number == type)
            .MaxBy(field => field.IsDefined(typeof(RequestAttribute)) == isRequest)?.Name
        ?? $"{(isRequest ? "request" : "message")} {type}";

    /// <summary>
    /// Private fields are found only on the class that declares them, so the lookup names
    /// NetworkEndpoint and not the server's own type.
    /// </summary>
    private static object Read(NetworkServer server, string field) =>
        typeof(NetworkEndpoint).GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(server)!;
}
