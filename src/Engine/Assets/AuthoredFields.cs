using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Which fields of a type are authored: those that are public or marked so, and not marked as run-time. Loader,
/// copier and content check all ask here.
/// </summary>
internal static class AuthoredFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> known = new();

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

    private static FieldInfo[] Collect(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null && at != typeof(object) && at.Assembly != typeof(object).Assembly; at = at.BaseType)
        {
            var own = at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
            fields.InsertRange(0, own.Where(IsAuthored));
        }
        return [.. fields];
    }

    private static bool IsAuthored(FieldInfo field) =>
        !field.IsInitOnly
        && !field.FieldType.IsSubclassOf(typeof(Delegate))
        && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute), false))
        && !field.IsDefined(typeof(RunTimeAttribute), false)
        && !field.FieldType.IsDefined(typeof(RunTimeAttribute), true);
}
