namespace Engine;

/// <summary>
/// What lies in the content folders, by address. Of each document only the lines that say what it is are looked at;
/// the rest is read when the document is needed.
/// </summary>
internal sealed class Catalog
{
    /// <summary>What lies in this folder isn't authored here and is handed out as it is.</summary>
    private const string Raw = "files/";

    public const string Groups = "groups.txt";

    // Game data and networked objects: peers name them by numbers, and know their parts by their order.
    private const string Data = "data/";
    private const string Entities = "entities/";

    private readonly Dictionary<string, CatalogEntry> byAddress = new(StringComparer.Ordinal);
    private readonly Dictionary<string, int> shared = [];
    private readonly HashSet<string> texts = [];

    /// <summary>In the order of their files' paths.</summary>
    public List<CatalogEntry> Entries { get; } = [];

    public IEnumerable<string> Addresses => byAddress.Keys;

    public List<string> Folders { get; } = [];

    /// <summary>Made of what peers must have alike, in whatever order it came, and whether it's here yet or not.</summary>
    public int SharedNumber => shared.Values.Aggregate(0, (sum, one) => unchecked(sum + one));

    public Catalog() { }

    /// <summary>Of what a server offers, whether it's here or not.</summary>
    public Catalog(Catalog installed, ContentDelivery delivery)
    {
        Folders.AddRange(installed.Folders);
        foreach (var file in delivery.List.Files)
        {
            var entries = Read(delivery.PlaceOf(file), file.Path, file.Heads);
            if (delivery.IsForeign(file))
                entries.ForEach(entry => (entry.Source, entry.Installed) = (file, installed.Find(entry.Address)));
            AddAll(entries);
        }
        Label(ReadGroups(delivery.List.Groups));
    }

    /// <summary>Data, and nothing else, is taken from content folders and servers.</summary>
    public static bool IsContent(string shown) => shown != Groups && (shown.StartsWith(Raw) || shown.EndsWith(".txt"));

    public CatalogEntry? Find(string address) => byAddress.GetValueOrDefault(address)?.Usable;

    public void Add(string folder)
    {
        Folders.Add(folder);
        IEnumerable<(string, string[])> groups = [];
        foreach (var (file, shown) in FilesOf(folder))
        {
            if (shown == Groups)
                groups = ReadGroups(ReadText(file).Split('\n'));
            else if (IsContent(shown))
                AddAll(Read(file, shown, shown.StartsWith(Raw) ? [] : FindHeads(shown, ReadText(file))));
        }
        Label(groups);
    }

    public List<CatalogEntry> AddText(string shown, string text)
    {
        texts.Add(shown);
        foreach (var old in Entries.Where(entry => entry.ShownFile == shown && Find(entry.Address) == entry))
            byAddress.Remove(old.Address);
        Entries.RemoveAll(entry => entry.ShownFile == shown);
        var heads = FindHeads(shown, text);
        var entries = heads.Count > 0 ? Read("", shown, heads) : [];
        if (heads.Count == 0)
            shared.Remove(shown);
        entries.ForEach(entry => entry.Text = text);
        AddAll(entries);
        return entries;
    }

    /// <summary>Only what lies in the folders stays.</summary>
    public void DropTexts()
    {
        foreach (var shown in texts.ToArray())
            AddText(shown, "");
        texts.Clear();
    }

    /// <summary>By paths that look the same on every system, because the order of definitions is behaviour.</summary>
    public static IEnumerable<(string File, string Shown)> FilesOf(string folder) => Directory
        .GetFiles(folder, "*", SearchOption.AllDirectories)
        .Select(file => (File: file, Shown: Path.GetRelativePath(folder, file).Replace('\\', '/')))
        .OrderBy(file => file.Shown, StringComparer.Ordinal);

    /// <summary>The lines that say what the documents of a file are, and what networked objects consist of; each behind its number.</summary>
    public static List<string> FindHeads(string shown, string text)
    {
        var heads = new List<string>();
        var tellsParts = shown.StartsWith(Entities);
        var number = 0;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            number++;
            var isPart = tellsParts && line.TrimStart() is ['+' or '>', ' ', ..];
            if (isPart || line.StartsWith("address:") || line.StartsWith("label:") || DocumentHead.Read(line) is not null)
                heads.Add($"{number} {line}");
        }
        return heads;
    }

    private void Label(IEnumerable<(string Name, string[] Paths)> groups)
    {
        var known = groups.ToList();
        foreach (var entry in Entries)
            entry.Labels = [.. entry.Labels, .. known.Where(group => Array.Exists(group.Paths, entry.LiesIn)).Select(group => group.Name)];
    }

    // "Name: folder, folder/file"
    private static IEnumerable<(string, string[])> ReadGroups(string[] lines) =>
        from line in lines
        where line.Length > 0 && line[0] is not ('#' or '\r')
        let colon = line.IndexOf(':')
        where colon > 0
        select (line[..colon].Trim(), line[(colon + 1)..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));

    private void AddAll(List<CatalogEntry> entries) => entries.ForEach(Add);

    private void Add(CatalogEntry entry)
    {
        Entries.Add(entry);
        if (!byAddress.TryAdd(entry.Address, entry))
            DocumentProblems.Report(entry.ShownFile, entry.Line, $"the address '{entry.Address}' belongs to {byAddress[entry.Address].ShownFile} already");
    }

    private List<CatalogEntry> Read(string file, string shown, IEnumerable<string> heads)
    {
        if (shown.StartsWith(Data) || shown.StartsWith(Entities))
            shared[shown] = heads.Aggregate(0, (sum, head) => unchecked(sum * 31 + TextHash.Of(head[(head.IndexOf(' ') + 1)..])));
        if (shown.StartsWith(Raw))
            return [new CatalogEntry(file, shown, Path.GetFileName(shown)) { Address = shown[Raw.Length..], Kind = DocumentKind.File }];
        var entries = new List<CatalogEntry>();
        CatalogEntry? entry = null;
        foreach (var numbered in heads)
        {
            var space = numbered.IndexOf(' ');
            var line = numbered.AsSpan(space + 1);
            if (DocumentHead.Read(line) is { } head)
            {
                _ = int.TryParse(numbered.AsSpan(0, Math.Max(0, space)), out var number);
                entry = new CatalogEntry(file, shown, head.Name ?? Path.GetFileNameWithoutExtension(shown)) { Line = Math.Max(1, number), Kind = head.Kind };
                entries.Add(entry);
            }
            else if (line.StartsWith("address:"))
                entry?.Address = DocumentHead.Value(line);
            else if (line.StartsWith("label:"))
                entry?.Labels = DocumentHead.Value(line).Trim('[', ']').Split(',', StringSplitOptions.TrimEntries);
        }
        // One that doesn't say what it is stays in the catalog, so that the check finds it.
        return entries.Count > 0 ? entries : [new CatalogEntry(file, shown, Path.GetFileNameWithoutExtension(shown))];
    }

    private static string ReadText(string file)
    {
        try
        {
            return File.ReadAllText(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return ""; // told when the document is asked for
        }
    }
}
