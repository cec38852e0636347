namespace Engine;

/// <summary>A named place in the world that components hang on.</summary>
public sealed partial class GameObject : EngineObject
{
    private int layer;

    /// <summary>
    /// Makes an active object. Without a parent it belongs to the active scene; below a widget it is one, too.
    /// </summary>
    public GameObject(string name, GameObject? parent = null)
        : this(name, parent, parent?.Transform.MakeAnother() ?? new Transform(), held: false) { }

    /// <summary>
    /// With <paramref name="held"/> the object stays asleep until <see cref="Release"/>, so that whoever builds a
    /// tree can finish it before the first hook runs.
    /// </summary>
    internal GameObject(string name, GameObject? parent, Transform transform, bool held, bool isTemplate = false)
    {
        Name = name;
        Transform = transform;
        transform.Attach(this);
        isHeld = held;
        IsTemplate = isTemplate || parent is { IsTemplate: true };
        if (parent is not null)
            transform.JoinParent(parent.Transform);
        else if (!IsTemplate)
            Scenes.Active.Join(this);
        ActiveInHierarchy = !held && (parent is null || parent.ActiveInHierarchy);
    }

    public Transform Transform { get; }

    /// <summary>Templates are read, written to and copied, but their hooks never run.</summary>
    public bool IsTemplate { get; }

    /// <summary>The same on every peer for an object that a scene's document places; 0 for what was made later.</summary>
    public uint PlaceNumber { get; internal set; }

    /// <summary>Where the template lies that it is, or was copied from; empty for what was made in code.</summary>
    public string Address { get; internal set; } = "";

    public string Tag { get; set; } = "";

    /// <summary>0 to 31; queries select by it.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31)
                throw new ArgumentOutOfRangeException(nameof(value), value, "a layer is 0 to 31");
            layer = value;
        }
    }

    /// <summary>The scene of the topmost object; none for templates.</summary>
    public Scene? Scene => Transform.Root.GameObject.ownScene;

    internal Scene? ownScene;

    public void SetLayerInChildren(int value)
    {
        Layer = value;
        foreach (var child in Transform.Children)
            child.GameObject.SetLayerInChildren(value);
    }

    /// <summary>Keeps the object when its scene closes. Only topmost objects can be kept.</summary>
    public void KeepAcrossScenes()
    {
        if (Transform.Parent is not null)
            Log.Warning($"{Name} has a parent and can't be kept across scenes");
        else if (!IsTemplate && !IsDestroyed)
            Scenes.Kept.Join(this);
    }
}
