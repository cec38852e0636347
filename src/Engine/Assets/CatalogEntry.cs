namespace Engine;

/// <summary>One document and what was made of it.</summary>
internal sealed class CatalogEntry(string file, string shownFile, string name)
{
    private EngineObject? held;
    private WeakReference<EngineObject>? known;

    public string File { get; } = file;

    public string ShownFile { get; } = shownFile;

    public string Name { get; } = name;

    public string Address { get; set; } = name;

    public string[] Labels { get; set; } = [];

    /// <summary>What a server says of the file, if it doesn't lie beside the program.</summary>
    public ListedFile? Source { get; set; }

    /// <summary>What came with the program under this address. It does until the newer one has been fetched.</summary>
    public CatalogEntry? Installed { get; set; }

    public CatalogEntry Usable => Installed is not null && !IsHere ? Installed : this;

    private bool IsHere => Source is null || Downloads.Has(Source);

    /// <summary>All of the file, if it isn't on disk.</summary>
    public string? Text { get; set; }

    /// <summary>Where the document begins in its file.</summary>
    public int Line { get; init; } = 1;

    public DocumentKind Kind { get; init; }

    /// <summary>A broken document is reported once and then counts as missing.</summary>
    public bool IsBroken { get; set; }

    public bool IsBuilding { get; set; }

    /// <summary>Other documents are built from this one, and may complete it.</summary>
    public bool IsPart { get; set; }

    /// <summary>Fills in the values of an object that so far has only its structure.</summary>
    public Action? Fill { get; set; }

    /// <summary>As long as anybody holds the object it is the one for this address, also after a release.</summary>
    public EngineObject? Object
    {
        get => held.Exists() ? held : (known is not null && known.TryGetTarget(out var target) && target.Exists() ? held = target : null);
        set
        {
            held = value;
            known = value is null ? null : new WeakReference<EngineObject>(value);
        }
    }

    /// <summary>Everything in a folder also carries the folder's path as a label.</summary>
    public bool Has(string label) =>
        Array.IndexOf(Labels, label) >= 0
        || ShownFile.Length > label.Length && ShownFile[label.Length] == '/' && ShownFile.StartsWith(label, StringComparison.Ordinal);

    /// <summary>In a folder, or in the file of that name.</summary>
    public bool LiesIn(string path) =>
        ShownFile.StartsWith(path, StringComparison.Ordinal) && ShownFile.Length > path.Length && ShownFile[path.Length] is '/' or '.';

    public byte[] Read() => System.IO.File.ReadAllBytes(Locate());

    /// <summary>Nothing is read before its bytes have been checked.</summary>
    public string Locate() => IsHere ? File : throw new IOException("it hasn't been fetched yet");

    public void FillNow()
    {
        var fill = Fill;
        Fill = null;
        fill?.Invoke();
    }

    public void Release() => held = null;
}
