namespace Engine;

/// <summary>
/// What lies in the content folders, by address. Of each document only the lines that say what it is are looked at;
/// the rest is read when the document is needed.
/// </summary>
internal sealed class Catalog
{
    /// <summary>What lies in this folder isn't authored here and is handed out as it is.</summary>
    private const string Raw = "files/";

    private readonly Dictionary<string, CatalogEntry> byAddress = new(StringComparer.Ordinal);

    /// <summary>In the order of their files' paths.</summary>
    public List<CatalogEntry> Entries { get; } = [];

    public IEnumerable<string> Addresses => byAddress.Keys;

    public CatalogEntry? Find(string address) => byAddress.GetValueOrDefault(address);

    public void Add(string folder)
    {
        // By paths that look the same on every system, because the order of definitions is behaviour.
        var files = Directory
            .GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => (File: file, Shown: Path.GetRelativePath(folder, file).Replace('\\', '/')))
            .OrderBy(file => file.Shown, StringComparer.Ordinal);
        foreach (var (file, shown) in files)
        {
            foreach (var entry in Read(file, shown))
                Add(entry);
        }
    }

    private void Add(CatalogEntry entry)
    {
        Entries.Add(entry);
        if (!byAddress.TryAdd(entry.Address, entry))
            DocumentProblems.Report(entry.ShownFile, entry.Line, $"the address '{entry.Address}' belongs to {byAddress[entry.Address].ShownFile} already");
    }

    private static List<CatalogEntry> Read(string file, string shown)
    {
        if (shown.StartsWith(Raw))
            return [new CatalogEntry(file, shown, Path.GetFileName(file)) { Address = shown[Raw.Length..], Kind = DocumentKind.File }];
        if (!shown.EndsWith(".txt"))
            return [];
        var entries = new List<CatalogEntry>();
        CatalogEntry? entry = null;
        var number = 0;
        foreach (var line in ReadText(file).AsSpan().EnumerateLines())
        {
            number++;
            if (line.Length == 0 || line[0] is ' ' or '#')
                continue;
            if (DocumentHead.Read(line) is { } head)
            {
                entry = new CatalogEntry(file, shown, head.Name ?? Path.GetFileNameWithoutExtension(file)) { Line = number, Kind = head.Kind };
                entries.Add(entry);
            }
            else if (line.StartsWith("address:"))
                entry?.Address = DocumentHead.Value(line);
            else if (line.StartsWith("label:"))
                entry?.Labels = DocumentHead.Value(line).Trim('[', ']').Split(',', StringSplitOptions.TrimEntries);
        }
        // One that doesn't say what it is stays in the catalog, so that the check finds it.
        return entries.Count > 0 ? entries : [new CatalogEntry(file, shown, Path.GetFileNameWithoutExtension(file))];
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
