using Engine.Web;

namespace Engine;

/// <summary>What a server offers, compared with what lies beside the program.</summary>
internal sealed class ContentDelivery
{
    private const long LongestList = 64 << 20;

    private readonly string server;
    private readonly Dictionary<string, ListedFile> files;
    private readonly Dictionary<ListedFile, string> installed = [];

    private ContentDelivery(string server, ContentList list)
    {
        this.server = server;
        List = list;
        files = list.Files.DistinctBy(file => file.Path).ToDictionary(file => file.Path);
    }

    public ContentList List { get; }

    /// <summary>False if the program came with exactly this.</summary>
    public bool IsNew { get; private set; }

    public static async Task<ContentDelivery> Ask(string server, IReadOnlyList<string> folders)
    {
        using var text = new MemoryStream();
        await WebFile.Fetch(WebRequest.Join(server, ContentList.Name), text, LongestList, _ => { });
        return await Task.Run(() =>
        {
            var delivery = new ContentDelivery(server, ContentList.Read(System.Text.Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length)));
            delivery.Compare(folders);
            return delivery;
        });
    }

    /// <summary>It came, or must come, from the server.</summary>
    public bool IsForeign(ListedFile file) => !installed.ContainsKey(file);

    /// <summary>Where a file lies, or will lie.</summary>
    public string PlaceOf(ListedFile file) => installed.TryGetValue(file, out var place) ? place : Downloads.PlaceOf(file);

    /// <summary>The files of these paths and all that they refer to, as far as they must be fetched or were.</summary>
    public List<ListedFile> FindForeign(IEnumerable<string> paths)
    {
        var found = new HashSet<string>(paths);
        var open = new Queue<string>(found);
        var foreign = new List<ListedFile>();
        while (open.TryDequeue(out var path))
        {
            if (!files.TryGetValue(path, out var file))
                continue;
            if (IsForeign(file))
                foreign.Add(file);
            foreach (var other in file.Needs.Where(found.Add))
                open.Enqueue(other);
        }
        return foreign;
    }

    public Task Fetch(ListedFile file, Action<long> onBytes) => Downloads.Fetch(server, file, onBytes);

    private void Compare(IReadOnlyList<string> folders)
    {
        foreach (var file in files.Values)
        {
            if (folders.Select(folder => Path.Combine(folder, file.Path)).FirstOrDefault(place => Downloads.IsSame(place, file)) is { } place)
                installed.Add(file, place);
        }
        IsNew = installed.Count < files.Count
            || folders.Any(folder => Catalog.FilesOf(folder).Any(file => Catalog.IsContent(file.Shown) && !files.ContainsKey(file.Shown)));
    }
}
