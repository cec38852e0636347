using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>What the game keeps beside the engine's world, and a test would find there after another.</summary>
internal static class GameStatics
{
    private const int WorldsBetweenCollections = 50;
    private const BindingFlags All = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // Each with the static field that has the one object whose event it is.
    private static readonly (FieldInfo Event, FieldInfo? Owner)[] events = FindEvents();

    private static int worlds;

    [ModuleInitializer]
    internal static void ClearForEachTest() => MainLoop.Restarting += () =>
    {
        GameInstance.PlayingCharacter = null;
        foreach (var (told, owner) in events)
            ForgetListeners(told, owner?.GetValue(null));
        // With each world it takes longer than many tests; without, a process grows by gigabytes.
        if (!Garbage.IsCollectedOnRequest && ++worlds % WorldsBetweenCollections == 0)
            GC.Collect();
    };

    private static (FieldInfo, FieldInfo?)[] FindEvents() =>
        [.. from type in typeof(GameInstance).Assembly.GetTypes()
            where !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute))
            let only = type.IsAssignableTo(typeof(EngineObject)) ? null : type.GetFields(All).FirstOrDefault(field => field.IsStatic && field.FieldType == type)
            from field in type.GetFields(All)
            where field.FieldType.IsAssignableTo(typeof(Delegate)) && !field.IsInitOnly && (field.IsStatic || only is not null)
            select (field, field.IsStatic ? null : only)];

    /// <summary>A world ends without a farewell, so whoever listens from it would be held for ever, with all that it knows.</summary>
    private static void ForgetListeners(FieldInfo told, object? owner)
    {
        if (!told.IsStatic && owner is null)
            return;
        var listeners = (Delegate?)told.GetValue(owner);
        foreach (var listener in listeners?.GetInvocationList() ?? [])
        {
            if (IsOfWorld(listener.Target?.GetType()))
                listeners = Delegate.Remove(listeners, listener);
        }
        told.SetValue(owner, listeners);
    }

    // What listens from the start, like a static list that is emptied, knows of no world.
    private static bool IsOfWorld(Type? listener) =>
        listener?.IsAssignableTo(typeof(EngineObject)) == true
        || listener?.Assembly == typeof(GameInstance).Assembly && listener.GetFields(All).Any(field => !field.IsStatic);
}
