using Engine.Storage;

namespace Engine;

/// <summary>Writes each file of a catalog under its hash, and the list of all.</summary>
internal static class ContentPublisher
{
    public static void Write(Catalog catalog, string folder)
    {
        var files = new List<ListedFile>();
        foreach (var entries in catalog.Entries.GroupBy(entry => entry.ShownFile))
        {
            var place = entries.First().File;
            var text = entries.First().Kind == DocumentKind.File ? "" : File.ReadAllText(place);
            var file = new ListedFile
            {
                Path = entries.Key,
                Size = new FileInfo(place).Length,
                Hash = Downloads.HashOf(place),
                Heads = [.. Catalog.FindHeads(entries.Key, text)],
                Needs = [.. FindAddresses(text).Select(catalog.Find).OfType<CatalogEntry>()
                    .Select(entry => entry.ShownFile).Distinct().Where(other => other != entries.Key)],
            };
            files.Add(file);
            File.Copy(place, Path.Combine(folder, file.Hash), overwrite: true);
        }
        var groups = catalog.Folders.Select(content => Path.Combine(content, Catalog.Groups)).Where(File.Exists).SelectMany(File.ReadAllLines);
        File.WriteAllText(Path.Combine(folder, ContentList.Name), Json.ToJson(new ContentList { Files = [.. files], Groups = [.. groups] }));
    }

    // "@Address", alone, in a list or as a base. It may have spaces, or a comment behind it, so both ends are offered.
    private static IEnumerable<string> FindAddresses(string text)
    {
        for (var at = text.IndexOf('@'); at >= 0; at = text.IndexOf('@', at + 1))
        {
            yield return Until(text.AsSpan(at + 1), ",]}\r\n");
            yield return Until(text.AsSpan(at + 1), " ,]}\r\n");
        }
    }

    private static string Until(ReadOnlySpan<char> text, string signs) =>
        (text.IndexOfAny(signs) is >= 0 and var end ? text[..end] : text).Trim().ToString();
}
