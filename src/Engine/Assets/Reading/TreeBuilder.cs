using System.Reflection;
using Engine.Widgets;

namespace Engine;

/// <summary>
/// Builds the object tree of a template or scene in two steps, so that documents may refer to each other in circles:
/// first all objects and components, then their values.
/// </summary>
internal sealed class TreeBuilder(Document document)
{
    private readonly List<(CatalogEntry Template, TreeCopy Copy)> nested = [];
    private readonly List<(GameObject Target, List<TextField> Fields)> objects = [];
    private readonly List<(Component Target, List<TextField> Fields)> components = [];
    private GameObject root = null!;

    public GameObject BuildTemplate()
    {
        var known = document.Base is null ? null : Attempt(document.Body.Line, () => CopyTemplate(document.Base, document.Body.Name, null));
        root = known ?? new GameObject(document.Body.Name, null, NewTransform(document.Body, null), held: false, isTemplate: true);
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

    /// <summary>Fills in all values; nested templates get theirs first.</summary>
    public void Fill()
    {
        foreach (var (template, copy) in nested)
        {
            template.FillNow();
            copy.CopyValues();
        }
        var reader = new ValueReader(document, root);
        foreach (var (target, fields) in objects)
        {
            reader.Place = target;
            ObjectFields.Fill(reader, target, fields);
        }
        foreach (var (target, fields) in components)
        {
            reader.Place = target.GameObject;
            reader.Fill(target, fields);
        }
    }

    private void Extend(GameObject target, TextObject body)
    {
        if (body.Fields.Count > 0)
            objects.Add((target, body.Fields));
        var before = target.Components.ToArray();
        // The second mention of a class or name means its second component or child, and so on.
        var mentioned = new Dictionary<object, int>();
        foreach (var part in body.Components)
        {
            if (Attempt(part.Line, () => TypeNames.Find(part.Type, typeof(Component))) is not { } type)
                continue;
            var place = mentioned[type] = mentioned.GetValueOrDefault(type) + 1;
            var component = before.Where(known => known.GetType() == type).ElementAtOrDefault(place - 1);
            if (component is null && (component = Attempt(part.Line, () => (Component)Activator.CreateInstance(type, true)!)) is not null)
                target.Attach(component);
            if (component is not null && part.Fields.Count > 0)
                components.Add((component, part.Fields));
        }
        var children = target.Transform.Children.ToArray();
        foreach (var child in body.Children)
        {
            var place = mentioned[child.Name] = mentioned.GetValueOrDefault(child.Name) + 1;
            var known = children.Where(item => item.GameObject.Name == child.Name).ElementAtOrDefault(place - 1)?.GameObject;
            if (known is not null && child.Template is not null)
                Report(child.Line, $"'{child.Name}' is there already and can't be made from another template");
            else if ((known ?? Attempt(child.Line, () => MakeChild(child, target))) is { } item)
                Extend(item, child);
        }
    }

    private GameObject? MakeChild(TextObject body, GameObject parent) =>
        body.Template is null
            ? new GameObject(body.Name, parent, NewTransform(body, parent), held: false)
            : CopyTemplate(body.Template, body.Name, parent);

    private GameObject? CopyTemplate(string address, string name, GameObject? parent)
    {
        if (Assets.FindTemplate(address) is not { } template)
            return null;
        var copy = new TreeCopy();
        nested.Add((template, copy));
        var made = copy.AddObjects((GameObject)template.Object!, parent, parent is not { IsTemplate: false }, isHeld: false);
        made.Name = name;
        return made;
    }

    // Children of a widget are widgets, and some components ask for a transform of their own kind.
    private static Transform NewTransform(TextObject body, GameObject? parent)
    {
        foreach (var part in body.Components)
        {
            if (TypeNames.TryFind(part.Type, typeof(Component))?.GetCustomAttribute<NeedsTransformAttribute>() is { } needed)
                return (Transform)Activator.CreateInstance(needed.Type)!;
        }
        return body.Fields.Exists(field => ObjectFields.IsForWidgets(field.Name))
            ? new RectTransform()
            : parent?.Transform.MakeAnother() ?? new Transform();
    }

    private void Report(int line, string problem) => DocumentProblems.Report(document.File, line, problem);

    private T? Attempt<T>(int line, Func<T?> step) where T : class
    {
        try
        {
            return step();
        }
        catch (Exception error) when (error is FormatException or MemberAccessException or TargetInvocationException)
        {
            Report(line, (error.InnerException ?? error).Message);
        }
        return null;
    }
}
