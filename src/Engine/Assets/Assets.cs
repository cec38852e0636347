namespace Engine;

/// <summary>Everything authored, by address and label. One address gives one object.</summary>
public static partial class Assets
{
    private static readonly Queue<CatalogEntry> unfilled = new();
    private static Catalog? standard;
    private static Catalog? catalog;

    private static Catalog Known => catalog ??= standard ??= OpenStandard();

    internal static IReadOnlyList<CatalogEntry> Entries => Known.Entries;

    /// <summary>Peers whose content has another one don't understand each other. Numbers inside the documents don't count.</summary>
    public static int SharedNumber => Known.SharedNumber;

    internal static int ProblemsBefore { get; private set; }

    /// <summary>Other content has taken the place of what was there: whatever was remembered by address is void.</summary>
    public static event Action? Replaced;

    /// <summary>Takes the documents of these folders in place of the game's own; until the main loop is reset.</summary>
    public static void Open(params string[] folders)
    {
        unfilled.Clear();
        ProblemsBefore = DocumentProblems.Count;
        catalog = new Catalog();
        (offered, delivery) = (null, null);
        foreach (var folder in folders)
            catalog.Add(folder);
        Replaced?.Invoke();
    }

    public static bool Has(string address) => Known.Find(address) is not null;

    /// <summary>The addresses under a label, or the address itself, in a fixed order. Each folder's path is a label.</summary>
    public static List<string> Find(string labelOrAddress) => FindEntries(labelOrAddress).ConvertAll(entry => entry.Address);

    /// <summary>
    /// A definition, a template, or a component of a template's topmost object. A missing one is one log line and null.
    /// </summary>
    public static T? Load<T>(string address) where T : class
    {
        if (Known.Find(address) is { } entry)
            return Load<T>(entry);
        Log.Error($"there is no asset '{address}'{Nearest(address)}");
        return null;
    }

    /// <summary>All assets with a label that are of this type, in a fixed order. An unknown label is one log line.</summary>
    public static List<T> LoadAll<T>(string label) where T : class
    {
        var found = new List<T>();
        var entries = FindEntries(label);
        if (entries.Count == 0)
            Log.Error($"no asset has the label '{label}'{Spelling.Nearest(label, Entries.SelectMany(entry => entry.Labels))}");
        foreach (var entry in entries)
        {
            if (Make(entry.Usable) is { } made && Part(made, typeof(T)) is T match)
                found.Add(match);
        }
        FillAll();
        return found;
    }

    public static Operation<T> LoadAsync<T>(string address) where T : class => Operation<T>.Follow(
        async () =>
        {
            await ReadInFrames(address);
            return Load<T>(address);
        },
        letGo: _ => Release(address));

    /// <summary>Done when it returns, for whoever keeps operations.</summary>
    public static Operation<T> LoadNow<T>(string address) where T : class => Operation<T>.Do(() => Load<T>(address), _ => Release(address));

    /// <summary>Fails if no asset has the label.</summary>
    public static Operation<List<T>> LoadAllAsync<T>(string label) where T : class =>
        Operation<List<T>>.Start(() => LoadAll<T>(label) is { } found && (found.Count > 0 || FindEntries(label).Count > 0) ? found : null);

    /// <summary>Lets an asset go. Whoever still holds it and whoever loads it again share one object.</summary>
    public static void Release(string address) => Known.Find(address)?.Release();

    /// <summary>Takes documents that lie in no folder. What came under this name before gives way to them.</summary>
    internal static List<CatalogEntry> AddFile(string name, string text) => Known.AddText(name, text);

    internal static string Nearest(string address) => Spelling.Nearest(address, Known.Addresses);

    // What has been loaded of the game's own content stays, so that code that remembers it meets the same objects.
    internal static void Reset()
    {
        unfilled.Clear();
        standard?.DropTexts();
        catalog = null;
        (offered, delivery, ContentServer) = (null, null, "");
        Downloads.Forget();
        Replaced?.Invoke();
    }

    private static List<CatalogEntry> FindEntries(string labelOrAddress) =>
        Known.Entries.FindAll(entry => entry.Address == labelOrAddress || entry.Has(labelOrAddress));

    private static T? Load<T>(CatalogEntry entry) where T : class
    {
        var made = Make(entry);
        FillAll();
        if (made is null)
            return null;
        if (Part(made, typeof(T)) is T match)
            return match;
        Log.Error($"the asset '{entry.Address}' is no {typeof(T).Name}");
        return null;
    }

    private static Catalog OpenStandard()
    {
        ProblemsBefore = DocumentProblems.Count;
        var found = new Catalog();
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var folder = Path.Combine(at.FullName, "content");
            if (!Directory.Exists(folder))
                continue;
            found.Add(folder);
            return found;
        }
        Log.Error("there is no content folder beside the program or above it");
        return found;
    }
}
