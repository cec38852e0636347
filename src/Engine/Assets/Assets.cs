namespace Engine;

/// <summary>Everything authored, by address and label. One address gives one object.</summary>
public static partial class Assets
{
    private static readonly Queue<CatalogEntry> unfilled = new();
    private static Catalog? catalog;

    private static Catalog Known => catalog ??= OpenDefault();

    /// <summary>Takes the documents of these folders in place of those known so far.</summary>
    public static void Open(params string[] folders)
    {
        unfilled.Clear();
        ProblemsBefore = DocumentProblems.Count;
        catalog = new Catalog();
        foreach (var folder in folders)
            catalog.Add(folder);
    }

    public static bool Has(string address) => Known.Find(address) is not null;

    /// <summary>
    /// A definition, a template, or a component of a template's topmost object. A missing one is one log line and null.
    /// </summary>
    public static T? Load<T>(string address) where T : class
    {
        var entry = Known.Find(address);
        if (entry is null)
        {
            Log.Error($"there is no asset '{address}'{Nearest(address)}");
            return null;
        }
        return Load<T>(entry);
    }

    /// <summary>Ends in a later frame.</summary>
    public static async Task<T?> LoadAsync<T>(string address) where T : class
    {
        await Wait.Frame;
        return Load<T>(address);
    }

    /// <summary>All assets with a label that are of this type, in a fixed order.</summary>
    public static List<T> LoadAll<T>(string label) where T : class
    {
        var found = new List<T>();
        foreach (var entry in Known.Entries)
        {
            if (Array.IndexOf(entry.Labels, label) >= 0 && Make(entry) is { } made && Part(made, typeof(T)) is T match)
                found.Add(match);
        }
        FillAll();
        return found;
    }

    /// <summary>The addresses under a label, or the address itself, in a fixed order.</summary>
    public static List<string> Find(string labelOrAddress)
    {
        var found = new List<string>();
        foreach (var entry in Known.Entries)
        {
            if (entry.Address == labelOrAddress || Array.IndexOf(entry.Labels, labelOrAddress) >= 0)
                found.Add(entry.Address);
        }
        return found;
    }

    /// <summary>A copy of a template. Null if there is none, or if the parent has gone meanwhile.</summary>
    public static async Task<GameObject?> InstantiateAsync(string address, GameObject? parent = null)
    {
        var template = await LoadAsync<GameObject>(address);
        return template is null || parent is not null && !parent.Exists() ? null : template.Copy(parent);
    }

    /// <summary>Lets an asset go. Whoever still holds it and whoever loads it again share one object.</summary>
    public static void Release(string address) => Known.Find(address)?.Release();

    internal static int ProblemsBefore { get; private set; }

    internal static IReadOnlyList<CatalogEntry> Entries => Known.Entries;

    internal static string Nearest(string address) => Spelling.Nearest(address, Known.Addresses);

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

    private static Catalog OpenDefault()
    {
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
