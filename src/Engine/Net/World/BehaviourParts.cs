/*
 * Collects by reflection the SyncElement fields and static RemoteCall fields along a class's chain
 * below NetworkBehaviour. Of caches the result for each class, and AddElements then uses the
 * cached fields to fetch the elements of one object.
 */
using System.Reflection;

namespace Engine.Net;

/// <summary>The synchronised elements and remote calls that a class declares, base classes first. Found once for each class.</summary>
internal sealed class BehaviourParts
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, BehaviourParts> known = [];

    private readonly FieldInfo[] elements;

    private BehaviourParts(Type type)
    {
        var chain = new List<Type>();
        // The type must derive from NetworkBehaviour, or the walk runs past the root of the chain.
        for (var at = type; at != typeof(NetworkBehaviour); at = at.BaseType!)
            chain.Insert(0, at);
        elements = [.. chain.SelectMany(at => Declared(at, BindingFlags.Instance, typeof(SyncElement)))];
        Calls = [.. chain.SelectMany(at => Declared(at, BindingFlags.Static, typeof(RemoteCall))).Select(field => (RemoteCall)field.GetValue(null)!)];
        // The call objects are static and shared by subclasses. With base classes first, a base
        // with two calls keeps 0 and 1 in every subclass, whose own start at 2.
        for (var i = 0; i < Calls.Length; i++)
            Calls[i].Number = i;
    }

    public RemoteCall[] Calls { get; }

    public static BehaviourParts Of(Type type)
    {
        if (!known.TryGetValue(type, out var parts))
            known[type] = parts = new BehaviourParts(type);
        return parts;
    }

    public void AddElements(NetworkBehaviour behaviour, List<SyncElement> found)
    {
        foreach (var field in elements)
            found.Add((SyncElement?)field.GetValue(behaviour)
                ?? throw new InvalidOperationException($"{field.DeclaringType}.{field.Name} must be made with its object"));
    }

    /// <summary>
    /// GetFields promises no order, so the metadata token fixes one.
    /// </summary>
    private static IEnumerable<FieldInfo> Declared(Type type, BindingFlags kind, Type wanted) =>
        type.GetFields(Own | kind).Where(field => field.FieldType.IsAssignableTo(wanted)).OrderBy(field => field.MetadataToken);
}
