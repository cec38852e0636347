using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Which fields of a type are authored: those that are public or marked so, and not marked as run-time. Loader,
/// copier and content check all ask here.
/// </summary>
internal static class AuthoredFields
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> known = new();
    private static readonly HashSet<Type> collections = [typeof(List<>), typeof(HashSet<>), typeof(Dictionary<,>)];

    /// <summary>Those of base classes first.</summary>
    public static FieldInfo[] Of(Type type) => known.GetOrAdd(type, Collect);

    public static FieldInfo? Find(Type type, string name)
    {
        var fields = Of(type);
        foreach (var field in fields)
        {
            if (field.Name == name)
                return field;
        }
        return Array.Find(fields, field => field.GetCustomAttributes<FormerNameAttribute>().Any(former => former.Name == name));
    }

    /// <summary>A plain class of fields, which belongs to whoever holds it and is copied with its holder.</summary>
    public static bool IsRecord(Type type) =>
        type.IsClass
        && !IsSystem(type)
        && !type.IsAssignableTo(typeof(EngineObject))
        && !type.IsAssignableTo(typeof(Transform))
        && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    private static FieldInfo[] Collect(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null && !IsSystem(at); at = at.BaseType)
            fields.InsertRange(0, at.GetFields(Own).Where(IsAuthored));
        return [.. fields];
    }

    private static bool IsAuthored(FieldInfo field) =>
        !field.IsInitOnly
        && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute), false))
        && !field.IsDefined(typeof(RunTimeAttribute), false)
        && !field.FieldType.IsDefined(typeof(RunTimeAttribute), true)
        && CanBeWritten(field.FieldType);

    // Tasks, streams, delegates and the like are state even where nobody marked them.
    private static bool CanBeWritten(Type type) =>
        type.IsValueType
        || type == typeof(string)
        || type.IsArray
        || (IsSystem(type) ? type.IsGenericType && collections.Contains(type.GetGenericTypeDefinition()) : !type.IsAssignableTo(typeof(Delegate)));

    private static bool IsSystem(Type type) => type.Namespace is { } space && (space == "System" || space.StartsWith("System."));
}
