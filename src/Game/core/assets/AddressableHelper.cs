namespace Torvane;

/// <summary>
/// Assets, instances and scenes by path. What is loaded by path is kept under it, or in a group, until that is released;
/// whoever loads the same asset otherwise has the same object.
/// </summary>
public static partial class AddressableHelper
{
    // Nothing that was mapped or kept belongs to other content.
    static AddressableHelper() => Assets.Replaced += Forget;

    /// <param name="key">The group in which it is kept; empty for none.</param>
    public static async Task<T?> LoadAssetAsync<T>(string path, string key = "") where T : class
    {
        if (GetKeepHandle<T>(path, key) is { } kept)
            return kept;
        if (FindAddress(path, "resource") is not { } address)
            return null;
        var loading = Assets.LoadAsync<T>(address);
        KeepHandle(path, key, loading);
        return await loading;
    }

    public static T? LoadAssetSync<T>(string path, string key = "") where T : class
    {
        if (GetKeepHandle<T>(path, key) is { } kept && kept.Exists())
            return kept;
        if (FindAddress(path, "resource") is not { } address)
            return null;
        var loaded = Assets.LoadNow<T>(address);
        KeepHandle(path, key, loaded);
        return loaded.Result;
    }

    /// <summary>What there is under these addresses, in their order; they need no mapping.</summary>
    public static async Task<T[]> LoadAssetsAsync<T>(string[] keys, Action<T>? action = null) where T : class
    {
        var loading = Array.ConvertAll(keys, key => Assets.Has(key) ? Assets.LoadAsync<T>(key).Task : Task.FromResult<T?>(null));
        var assets = await Task.WhenAll(loading);
        for (var i = 0; i < keys.Length; i++)
        {
            if (assets[i] is { } asset)
                action?.Invoke(asset);
            else
                Log.Error($"AddressableHelper LoadAssetsAsync failed: key {keys[i]} not found");
        }
        return [.. assets.OfType<T>().Distinct()];
    }

    public static async Task<T[]> LoadAssetsAsync<T>(string label, Action<T>? action = null) where T : class
    {
        if (Assets.Find(label).Count > 0 && await Assets.LoadAllAsync<T>(label) is { } assets)
        {
            assets.ForEach(asset => action?.Invoke(asset));
            return [.. assets];
        }
        Log.Error($"AddressableHelper LoadAssetsAsync failed: label {label} not found");
        return [];
    }

    /// <summary>A component of the template itself, not of a copy.</summary>
    public static async Task<T?> LoadPrefabAsync<T>(string path) where T : class => (await LoadAssetAsync<GameObject>(path))?.Get<T>();

    public static GameObject? InstantiateSync(string path, GameObject? parent = null) =>
        FindAddress(path, "prefab") is { } address ? Assets.Instantiate(address, parent) : null;

    public static T? InstantiateSync<T>(string path, GameObject? parent = null) where T : class => InstantiateSync(path, parent)?.Get<T>();

    public static async Task<GameObject?> InstantiateAsync(string path, GameObject? parent = null)
    {
        if (FindAddress(path, "resource") is not { } address)
            return null;
        var instance = await Assets.InstantiateAsync(address, parent);
        if (instance is null)
            Log.Error($"InstantiateAsync failed: {address}");
        return instance;
    }

    public static async Task<T?> InstantiateAsync<T>(string path, GameObject? parent = null) where T : class
    {
        var instance = await InstantiateAsync(path, parent);
        if (instance is null)
            Log.Error($"addressables helper can't instantiate {path}");
        return instance?.Get<T>();
    }

    /// <summary>For whoever shows how far it is. The address needs no mapping.</summary>
    public static Operation<GameObject> InstantiateAsyncProgress(string path) => Assets.InstantiateAsync(path);

    /// <summary>False if the object wasn't made here; then it's the caller's to destroy.</summary>
    public static bool ReleaseInstance(GameObject? instance) => Assets.ReleaseInstance(instance);
}
