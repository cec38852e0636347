using System.Text;

namespace Engine;

/// <summary>What lies in the content folders: only the first lines of each document are read until it is needed.</summary>
internal sealed class Catalog
{
    private readonly Dictionary<string, CatalogEntry> byAddress = new(StringComparer.Ordinal);

    /// <summary>In the order of their files' paths.</summary>
    public List<CatalogEntry> Entries { get; } = [];

    public IEnumerable<string> Addresses => byAddress.Keys;

    public CatalogEntry? Find(string address) => byAddress.GetValueOrDefault(address);

    public void Add(string folder)
    {
        var files = Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        foreach (var file in files)
        {
            var entry = ReadHead(file, Path.GetRelativePath(folder, file).Replace('\\', '/'));
            Entries.Add(entry);
            if (!byAddress.TryAdd(entry.Address, entry))
                DocumentProblems.Report(entry.ShownFile, 1, $"the address '{entry.Address}' belongs to {byAddress[entry.Address].ShownFile} already");
        }
    }

    private static CatalogEntry ReadHead(string file, string shown)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var (address, labels, isScene) = (name, Array.Empty<string>(), false);
        using var reader = new StreamReader(file, Encoding.UTF8, true, 512);
        var isFirst = true;
        while (reader.ReadLine() is { } line)
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            if (isFirst)
                isScene = line.StartsWith("scene");
            else if (line.StartsWith("address:"))
                address = line[8..].Trim();
            else if (line.StartsWith("label:"))
                labels = line[6..].Trim(' ', '[', ']').Split(',', StringSplitOptions.TrimEntries);
            else
                break;
            isFirst = false;
        }
        return new CatalogEntry(file, shown, name, address, labels, isScene);
    }
}
