namespace Torvane;

/// <summary>Assets, instances and scenes by path. What was loaded stays loaded until its path, or its group, is released.</summary>
public static class AddressableHelper
{
    private static readonly Dictionary<string, HashSet<string>> groups = [];

    /// <summary>Paths that contain one of these are never kept.</summary>
    public static string[] UnCleanResources { get; set; } = [];

    /// <param name="key">The group under which it is kept; empty for none.</param>
    public static async Task<T?> LoadAssetAsync<T>(string path, string key = "") where T : class
    {
        if (!IsKnown(path, "resource"))
            return null;
        var asset = await Assets.LoadAsync<T>(path);
        Keep(path, key);
        return asset;
    }

    public static T? LoadAssetSync<T>(string path, string key = "") where T : class
    {
        if (!IsKnown(path, "resource"))
            return null;
        var asset = Assets.Load<T>(path);
        Keep(path, key);
        return asset;
    }

    /// <summary>One result for each key, in their order; null where there is none.</summary>
    public static async Task<T?[]> LoadAssetsAsync<T>(string[] keys, Action<T>? action = null) where T : class
    {
        var assets = new T?[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            assets[i] = Assets.Has(keys[i]) ? await Assets.LoadAsync<T>(keys[i]) : null;
            if (assets[i] is { } asset)
                action?.Invoke(asset);
            else
                Log.Error($"AddressableHelper LoadAssetsAsync failed: key {keys[i]} not found");
        }
        return assets;
    }

    public static async Task<T[]> LoadAssetsAsync<T>(string label, Action<T>? action = null) where T : class
    {
        var assets = await Assets.LoadAllAsync<T>(label) ?? [];
        if (assets.Count == 0)
            Log.Error($"AddressableHelper LoadAssetsAsync failed: label {label} not found");
        assets.ForEach(asset => action?.Invoke(asset));
        return [.. assets];
    }

    public static async Task<T?> LoadPrefabAsync<T>(string path) where T : class =>
        await LoadAssetAsync<GameObject>(path) is { } template ? template.Get<T>() : null;

    public static GameObject? InstantiateSync(string path, GameObject? parent = null) =>
        IsKnown(path, "prefab") ? Assets.Instantiate(path, parent) : null;

    public static T? InstantiateSync<T>(string path, GameObject? parent = null) where T : class => InstantiateSync(path, parent)?.Get<T>();

    public static async Task<GameObject?> InstantiateAsync(string path, GameObject? parent = null)
    {
        if (!IsKnown(path, "resource"))
            return null;
        var instance = await Assets.InstantiateAsync(path, parent);
        if (instance is null)
            Log.Error($"InstantiateAsync failed: {path}");
        return instance;
    }

    public static async Task<T?> InstantiateAsync<T>(string path, GameObject? parent = null) where T : class
    {
        var instance = await InstantiateAsync(path, parent);
        if (instance is null)
            Log.Error($"addressables helper can't instantiate {path}");
        return instance?.Get<T>();
    }

    /// <summary>False if the object wasn't made here; then it's the caller's to destroy.</summary>
    public static bool ReleaseInstance(GameObject? instance) => Assets.ReleaseInstance(instance);

    /// <summary>Opens the scene beside the active one; null if there is none.</summary>
    public static Operation<Scene>? LoadSceneAsyncProgress(string path) => IsKnown(path, "scene") ? Scenes.OpenAsync(path) : null;

    /// <summary>Puts the scene in the place of the active one.</summary>
    public static async Task<Scene?> LoadSceneAsync(string path)
    {
        var before = Scenes.Active;
        if (LoadSceneAsyncProgress(path) is not { } loading || await loading is not { } scene)
            return null;
        Scenes.Activate(scene);
        Scenes.Close(before);
        return scene;
    }

    public static void ReleaseHandle(string path) => Assets.Release(path);

    public static void ReleaseHandleGroup(string key)
    {
        if (!groups.Remove(key, out var paths))
            return;
        foreach (var path in paths)
            Assets.Release(path);
    }

    private static void Keep(string path, string key)
    {
        if (Array.Exists(UnCleanResources, path.Contains))
        {
            Assets.Release(path);
        }
        else if (key.Length > 0)
        {
            if (!groups.TryGetValue(key, out var paths))
                groups.Add(key, paths = []);
            paths.Add(path);
        }
    }

    private static bool IsKnown(string path, string kind)
    {
        if (Assets.Has(path))
            return true;
        Log.Warning($"Addressable cannot load {kind}:{path}");
        return false;
    }
}
