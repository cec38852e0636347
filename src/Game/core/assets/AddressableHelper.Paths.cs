namespace Torvane;

// Which address a path stands for. Only what belongs to the groups that the start-up names can be reached by path.
public static partial class AddressableHelper
{
    private static readonly List<string> filePathList = [];
    private static readonly List<string> extList = [];

    /// <summary>Labels or addresses. As long as none are named, every address of the content is a path.</summary>
    public static string[]? PreloadGroups { get; set; }

    public static string DefaultResourcePath { get; set; } = "Assets/SGResources";

    public static string DefaultScenePath { get; set; } = "Assets/Scenes";

    /// <summary>Paths are short: without the folders above and without an ending. Set it before the mapping.</summary>
    public static bool useDefaultKeyPath;

    public static string GetResourceKeyPath(string key) => useDefaultKeyPath ? $"{DefaultResourcePath}/{key}" : key;

    public static string GetSceneKeyPath(string key) => useDefaultKeyPath ? $"{DefaultScenePath}/{key}" : key;

    /// <summary>Learns the addresses of the preload groups; once.</summary>
    public static async Task MappingPreloadLocation()
    {
        if (filePathList.Count > 0 || PreloadGroups is not { } groups)
            return;
        await Wait.Frame;
        var addresses = new HashSet<string>();
        foreach (var group in groups)
        {
            var found = Assets.Find(group);
            if (found.Count == 0)
                Log.Error($"Failed to load resource locations for group: {group}");
            addresses.UnionWith(found);
        }
        var entries = addresses.Select(Split).OrderBy(entry => entry.Path, StringComparer.Ordinal).ToList();
        if (filePathList.Count > 0)
            return;
        filePathList.AddRange(entries.Select(entry => entry.Path));
        if (useDefaultKeyPath)
            extList.AddRange(entries.Select(entry => entry.Extension));
    }

    /// <summary>The mapped path itself, or null with a negative index.</summary>
    public static string? BinarySearch(string key, out int index)
    {
        index = filePathList.BinarySearch(key, StringComparer.Ordinal);
        return index >= 0 ? filePathList[index] : null;
    }

    /// <summary>The address of a mapped path.</summary>
    public static string? GetFullKey(string keyPath)
    {
        if (PreloadGroups is null)
            return Assets.Has(keyPath) ? keyPath : null;
        return BinarySearch(keyPath, out var index) is { Length: > 0 } path ? path + extList.ElementAtOrDefault(index) : null;
    }

    /// <summary>The addresses under a label; null if there are none.</summary>
    public static Task<string[]?> GetAssetsPathByLabel(string label)
    {
        var found = Assets.Find(label);
        if (found.Count == 0)
            Log.Error("Failed to load resource locations for label.");
        return Task.FromResult(found.Count > 0 ? found.ToArray() : null);
    }

    /// <summary>Whether the content has anything under this address or label, mapped or not.</summary>
    public static Task<bool> IsAddressableKeyValid(string? key)
    {
        if (string.IsNullOrEmpty(key))
            Log.Error("Addressable key is null or empty.");
        return Task.FromResult(!string.IsNullOrEmpty(key) && Assets.Find(key).Count > 0);
    }

    private static string? FindAddress(string path, string kind)
    {
        var keyPath = kind == "scene" ? GetSceneKeyPath(path) : GetResourceKeyPath(path);
        var address = GetFullKey(keyPath);
        if (address is null)
            Log.Warning($"Addressable cannot load {kind}:{keyPath}");
        return address;
    }

    // The ending keeps its dot, so that an address without one comes together again.
    private static (string Path, string Extension) Split(string address)
    {
        var dot = useDefaultKeyPath ? address.IndexOf('.') : -1;
        return dot < 0 ? (address, "") : (address[..dot], address[dot..]);
    }
}
