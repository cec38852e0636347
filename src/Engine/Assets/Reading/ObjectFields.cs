/*
 * Applies the fields written on an object itself to its GameObject and transform. Fill takes them
 * in document order and reports a failing one without stopping the rest. A switch handles the
 * common names, and any other name is looked up by reflection among the writable properties of the
 * transform's own class. TreeBuilder uses the same lookup, through IsForWidgets, to decide whether
 * an object needs a RectTransform before it is made. The reader's Place has to be the target
 * already, since references are looked for from there.
 */
using System.Numerics;
using System.Reflection;
using Engine.Widgets;

namespace Engine;

/// <summary>The fields that objects have beside their components: place, layer and the like.</summary>
internal static class ObjectFields
{
    private static readonly Dictionary<Type, Dictionary<string, PropertyInfo>> properties = [];
    /// <summary>
    /// Serves only the spelling hints, so a name added to the switch below has to be added here to
    /// be suggested.
    /// </summary>
    private static readonly string[] common = ["active", "layer", "tag", "at", "turn", "scale"];

    public static void Fill(ValueReader reader, GameObject target, List<TextField> fields)
    {
        foreach (var (name, value, line) in fields)
        {
            try
            {
                Fill(reader, target, name, value);
            }
            catch (Exception error)
            {
                // A setter that throws under reflection arrives wrapped, and the inner exception
                // holds the message worth showing.
                reader.Report(line, $"{name}: {(error.InnerException ?? error).Message}");
            }
        }
    }

    /// <summary>Only the rectangle of a widget has a value of this name.</summary>
    public static bool IsForWidgets(string name) => PropertiesOf(typeof(RectTransform)).ContainsKey(name);

    private static void Fill(ValueReader reader, GameObject target, string name, TextValue value)
    {
        var transform = target.Transform;
        switch (name)
        {
            case "address" or "label": // the catalog has read them
                break;
            case "active":
                target.SetActive(reader.Read<bool>(value));
                break;
            case "layer":
                target.Layer = Layers.Find(reader.Read<string>(value));
                break;
            case "tag":
                target.Tag = reader.Read<string>(value);
                break;
            // Widgets in the world have three numbers, as everything there.
            case "at" when transform is RectTransform rect && value is TextWord word && word.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length == 2:
                // Two numbers, as in "10 20", place a widget by its anchor; "10 20 0" has three
                // parts and goes on to the next case.
                rect.AnchoredPosition = reader.Read<Vector2>(value);
                break;
            case "at":
                transform.LocalPosition = reader.Read<Vector3>(value);
                break;
            case "turn":
                transform.LocalEuler = reader.Read<Vector3>(value);
                break;
            case "scale":
                transform.LocalScale = reader.Read<Vector3>(value);
                break;
            default:
                SetProperty(reader, transform, name, value);
                break;
        }
    }

    // Derived transforms are authored through their own properties.
    private static void SetProperty(ValueReader reader, Transform transform, string name, TextValue value)
    {
        var own = PropertiesOf(transform.GetType());
        if (!own.TryGetValue(name, out var found))
            throw new FormatException($"an object has no such value{Spelling.Nearest(name, own.Keys.Concat(common))}");
        // The present value goes along because an empty value or a record builds on it.
        found.SetValue(transform, reader.Read(found.PropertyType, value, found.CanRead ? found.GetValue(transform) : null));
    }

    private static Dictionary<string, PropertyInfo> PropertiesOf(Type transform)
    {
        if (!properties.TryGetValue(transform, out var own))
        {
            // AnchoredPosition becomes "anchoredPosition". What Transform itself declares is left
            // out, so those properties can't be set by name through the default case.
            own = transform
                .GetProperties()
                .Where(property => property.CanWrite && property.DeclaringType != typeof(Transform))
                .ToDictionary(property => char.ToLowerInvariant(property.Name[0]) + property.Name[1..]);
            properties.Add(transform, own);
        }
        return own;
    }
}
