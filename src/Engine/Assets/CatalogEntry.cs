namespace Engine;

/// <summary>One document and what was made of it.</summary>
internal sealed class CatalogEntry(string file, string shownFile, string name, string address, string[] labels, bool isScene)
{
    private EngineObject? held;
    private WeakReference<EngineObject>? known;

    public string File { get; } = file;

    public string ShownFile { get; } = shownFile;

    public string Name { get; } = name;

    public string Address { get; } = address;

    public string[] Labels { get; } = labels;

    public bool IsScene { get; } = isScene;

    /// <summary>A broken document is reported once and then counts as missing.</summary>
    public bool IsBroken { get; set; }

    public bool IsBuilding { get; set; }

    /// <summary>Fills in the values of an object that so far has only its structure.</summary>
    public Action? Fill { get; set; }

    /// <summary>As long as anybody holds the object it is the one for this address, also after a release.</summary>
    public EngineObject? Object
    {
        get => held ?? (known is not null && known.TryGetTarget(out var target) && target.Exists() ? held = target : null);
        set
        {
            held = value;
            known = value is null ? null : new WeakReference<EngineObject>(value);
        }
    }

    public void FillNow()
    {
        var fill = Fill;
        Fill = null;
        fill?.Invoke();
    }

    public void Release() => held = null;
}
