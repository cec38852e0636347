using System.Reflection;

namespace Engine;

/// <summary>
/// Builds the object tree of a template or scene in two steps, so that documents may refer to each other in circles:
/// first all objects and components, then their values.
/// </summary>
internal sealed class TreeBuilder(Document document)
{
    private readonly Dictionary<string, GameObject?> names = [];
    private readonly List<(GameObject Source, GameObject Copy)> nested = [];
    private readonly List<(Component Target, List<TextField> Fields)> components = [];
    private readonly List<(GameObject Target, List<TextField> Fields)> objects = [];
    private GameObject root = null!;

    public GameObject BuildTemplate()
    {
        root = new GameObject(document.Body.Name, null, NewTransform(document.Body, null), held: false, isTemplate: true);
        Extend(root, document.Body);
        return root;
    }

    /// <summary>Builds a scene below one object that is asleep; <see cref="TakeApart"/> frees its objects.</summary>
    public void BuildScene()
    {
        root = new GameObject(document.Body.Name, null, new Transform(), held: true);
        Extend(root, document.Body);
    }

    /// <summary>
    /// The topmost objects of a scene, still asleep. Components of the scene itself keep an object of their own.
    /// </summary>
    public List<GameObject> TakeApart()
    {
        var made = new List<GameObject>();
        PlaceNumbers.Give(root, document.Body.Name);
        if (root.Components.Length > 0)
            made.Add(root);
        foreach (var child in root.Transform.Children.ToArray())
        {
            child.GameObject.Hold();
            child.SetParent(null, keepWorld: false);
            made.Add(child.GameObject);
        }
        if (root.Components.Length == 0)
            root.DestroyNow();
        return made;
    }

    /// <summary>Fills in all values. Nested templates must have theirs first.</summary>
    public void Fill(Action<GameObject> needs)
    {
        foreach (var (source, copy) in nested)
        {
            needs(source);
            Link(source, copy);
            TreeCopier.CopyValues(source, copy);
            TreeCopier.Unlink(source);
        }
        CollectNames(root);
        var reader = new ValueReader(document, root, names);
        foreach (var (target, fields) in objects)
            FillObject(reader, target, fields);
        foreach (var (target, fields) in components)
            reader.Fill(target, fields);
    }

    // A name that several objects share stands for none of them.
    private void CollectNames(GameObject item)
    {
        names[item.Name] = names.ContainsKey(item.Name) ? null : item;
        foreach (var child in item.Transform.ChildList)
            CollectNames(child.GameObject);
    }

    private void Extend(GameObject target, TextObject body)
    {
        if (body.Fields.Count > 0)
            objects.Add((target, body.Fields));
        // The second mention of a class means its second component, and so on.
        var mentioned = new Dictionary<Type, int>();
        var before = target.Components.ToArray();
        foreach (var part in body.Components)
        {
            Type type;
            try
            {
                type = TypeNames.Find(part.Type, typeof(Component));
            }
            catch (FormatException error)
            {
                DocumentProblems.Report(document.File, part.Line, error.Message);
                continue;
            }
            var place = mentioned.GetValueOrDefault(type);
            mentioned[type] = place + 1;
            var component = before.Where(known => known.GetType() == type).ElementAtOrDefault(place);
            if (component is null)
                target.Attach(component = (Component)CopyPlan.Of(type).Make!());
            if (part.Fields.Count > 0)
                components.Add((component, part.Fields));
        }
        var children = target.Transform.Children.ToArray();
        var named = new Dictionary<string, int>();
        foreach (var child in body.Children)
        {
            var place = named.GetValueOrDefault(child.Name);
            named[child.Name] = place + 1;
            var known = children.Where(item => item.GameObject.Name == child.Name).ElementAtOrDefault(place)?.GameObject;
            if (known is not null && child.Template is not null)
                DocumentProblems.Report(document.File, child.Line, $"'{child.Name}' is there already and can't be made from another template");
            else if ((known ?? MakeChild(child, target)) is { } item)
                Extend(item, child);
        }
    }

    private GameObject? MakeChild(TextObject body, GameObject parent)
    {
        if (body.Template is null)
            return new GameObject(body.Name, parent, NewTransform(body, parent), held: false);
        if (Assets.Structure(body.Template) is not { } source)
        {
            DocumentProblems.Report(document.File, body.Line, $"there is no template '{body.Template}'{Assets.Nearest(body.Template)}");
            return null;
        }
        var copy = TreeCopier.CopyStructure(source, parent, parent.IsTemplate, isHeld: false);
        TreeCopier.Unlink(source);
        copy.Name = body.Name;
        nested.Add((source, copy));
        return copy;
    }

    // The objects that the template had when it was copied come first, in the same order.
    private static void Link(GameObject source, GameObject copy)
    {
        source.Copied = copy;
        for (var i = 0; i < source.Components.Length; i++)
            source.Components[i].Copied = copy.Components[i];
        for (var i = 0; i < source.Transform.ChildCount; i++)
            Link(source.Transform.Children[i].GameObject, copy.Transform.Children[i].GameObject);
    }

    // Children of a widget are widgets, and some components ask for a transform of their own kind.
    private static Transform NewTransform(TextObject body, GameObject? parent)
    {
        foreach (var part in body.Components)
        {
            try
            {
                if (TypeNames.Find(part.Type, typeof(Component)).GetCustomAttribute<NeedsTransformAttribute>() is { } needed)
                    return (Transform)Activator.CreateInstance(needed.Type)!;
            }
            catch (FormatException) { } // reported when the component is made
        }
        return parent?.Transform.MakeAnother() ?? new Transform();
    }

    private static void FillObject(ValueReader reader, GameObject target, List<TextField> fields)
    {
        var transform = target.Transform;
        foreach (var (name, value, line) in fields)
        {
            try
            {
                switch (name)
                {
                    case "address" or "label":
                        break;
                    case "active":
                        target.SetActive((bool)reader.Read(typeof(bool), value, null)!);
                        break;
                    case "layer":
                        target.Layer = Layers.Find((string)reader.Read(typeof(string), value, null)!);
                        break;
                    case "tag":
                        target.Tag = (string)reader.Read(typeof(string), value, null)!;
                        break;
                    case "at":
                        transform.LocalPosition = (System.Numerics.Vector3)reader.Read(typeof(System.Numerics.Vector3), value, null)!;
                        break;
                    case "turn":
                        transform.LocalEuler = (System.Numerics.Vector3)reader.Read(typeof(System.Numerics.Vector3), value, null)!;
                        break;
                    case "scale":
                        transform.LocalScale = (System.Numerics.Vector3)reader.Read(typeof(System.Numerics.Vector3), value, null)!;
                        break;
                    default:
                        SetProperty(reader, transform, name, value);
                        break;
                }
            }
            catch (Exception error) when (error is FormatException or ArgumentException)
            {
                reader.Report(line, $"{name}: {error.Message}");
            }
        }
    }

    // Derived transforms are authored through their own properties.
    private static void SetProperty(ValueReader reader, Transform transform, string name, TextValue value)
    {
        var own = transform
            .GetType()
            .GetProperties()
            .Where(property => property.CanWrite && property.DeclaringType != typeof(Transform))
            .ToDictionary(property => char.ToLowerInvariant(property.Name[0]) + property.Name[1..]);
        if (!own.TryGetValue(name, out var found))
            throw new FormatException($"an object has no such value{Spelling.Nearest(name, own.Keys.Concat(["active", "layer", "tag", "at", "turn", "scale"]))}");
        found.SetValue(transform, reader.Read(found.PropertyType, value, null));
    }
}
