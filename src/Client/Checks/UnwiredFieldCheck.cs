using System.Reflection;
using Engine;

namespace Client.Checks;

/// <summary>Refuses components that count on an object nobody has given them: the field's type doesn't allow none.</summary>
internal sealed class UnwiredFieldCheck : IContentCheck
{
    private static readonly NullabilityInfoContext nullability = new();
    private static readonly Dictionary<Type, FieldInfo[]> needed = [];

    private readonly List<(GameObject Root, string Problem)> found = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is GameObject root)
            found.AddRange(Look(root).Select(problem => (root, problem)));
        return [];
    }

    // Only now it is known which templates others complete.
    public IEnumerable<string> CheckAll() =>
        found.Where(one => !ContentCheck.IsPart(one.Root)).Select(one => $"{one.Root.Address} {one.Problem}");

    private static IEnumerable<string> Look(GameObject root)
    {
        foreach (var component in root.GetAllInChildren<Component>(includeInactive: true))
        {
            foreach (var field in NeededBy(component.GetType()))
            {
                if (field.GetValue(component) is null)
                    yield return $"{component.Name}: its {component.GetType().Name} needs '{field.Name}'";
            }
        }
    }

    private static FieldInfo[] NeededBy(Type type)
    {
        if (!needed.TryGetValue(type, out var fields))
            needed.Add(type, fields = [.. ContentCheck.FieldsOf(type).Where(field => IsObject(field.FieldType) && !MayBeNothing(field))]);
        return fields;
    }

    private static bool IsObject(Type type) => type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(Transform));

    private static bool MayBeNothing(FieldInfo field) => nullability.Create(field).WriteState != NullabilityState.NotNull;
}
