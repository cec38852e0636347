using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>
/// Says how long assets stay: for the whole run, or until the map is left. Loading and identity are the catalog's, so that
/// an asset that is in both tables is one object.
/// </summary>
public static partial class ResourceController
{
    private static readonly Dictionary<string, object> assetDict = [];
    private static readonly Dictionary<string, object> tempAssetDict = [];
    private static readonly Dictionary<string, AssetReferenceData> refAssetDict = [];
    private static readonly Dictionary<string, AssetReferenceData> tempRefAssetDict = [];

    static ResourceController() => Assets.Replaced += Forget;

    public static async Task<T?> GetAssetAddressable<T>(string filePath, bool permanent = false) where T : class
    {
        var dict = permanent ? assetDict : tempAssetDict;
        if (Find<T>(dict, filePath) is { } known)
            return known;
        var asset = await AddressableHelper.LoadAssetAsync<T>(filePath);
        if (asset is null)
            Log.Error($"Resource GetAsset failed: {filePath} not found");
        else
            dict.TryAdd(filePath, asset);
        return asset;
    }

    /// <summary>What there is under these addresses, in their order.</summary>
    public static async Task<T[]> GetAssetsAddressable<T>(string[] filesPath, Action<T>? onGetAsset = null, bool permanent = false) where T : class
    {
        var assets = await AddressableHelper.LoadAssetsAsync(filesPath, onGetAsset);
        var dict = permanent ? assetDict : tempAssetDict;
        foreach (var path in filesPath)
        {
            // Some may be missing, so their places in the list don't tell which is which.
            if (Find<T>(dict, path) is null && Assets.Has(path) && Assets.Load<T>(path) is { } asset)
                dict[path] = asset;
        }
        return assets;
    }

    /// <summary>All assets of a list of addresses, or none; kept under the group's name.</summary>
    public static async Task<T[]> GetAssetsAddressable<T>(
        List<string> assetReferences, string groupName, Action<T>? onGetAsset = null, bool permanent = false) where T : class
    {
        var dict = permanent ? refAssetDict : tempRefAssetDict;
        if (dict.TryGetValue(groupName, out var known))
            return (T[])known.Assets;
        var loaded = await Task.WhenAll(assetReferences.ConvertAll(address => Assets.LoadAsync<T>(address).Task));
        if (Array.Exists(loaded, asset => asset is null))
        {
            Log.Error("ResourceController GetAssetsAddressable failed: check input AssetReference[]");
            return [];
        }
        var assets = loaded.OfType<T>().Distinct().ToArray();
        Array.ForEach(assets, asset => onGetAsset?.Invoke(asset));
        dict.TryAdd(groupName, new AssetReferenceData { AssetReferences = assetReferences, Assets = assets });
        return assets;
    }

    public static async Task<T[]> GetAssetsAddressable<T>(string label, Action<T>? onGetAsset = null) where T : class
    {
        if (assetDict.TryGetValue(label, out var known))
            return (T[])known;
        var assets = await AddressableHelper.LoadAssetsAsync(label, onGetAsset);
        assetDict.TryAdd(label, assets);
        return assets;
    }

    /// <summary>The assets of a label one after the other, each kept under its own address.</summary>
    public static async Task<T[]> GetAddressablesAssetsPathByLabel<T>(string label) where T : class
    {
        var assets = new List<T>();
        foreach (var address in await AddressableHelper.GetAssetsPathByLabel(label) ?? [])
        {
            if (await GetAssetAddressable<T>(address, true) is { } asset)
                assets.Add(asset);
        }
        return [.. assets];
    }

    /// <summary>The component of a template.</summary>
    public static async Task<T?> GetObjectAddressable<T>(string filePath) where T : class
    {
        if (!assetDict.TryGetValue(filePath, out var known) || !known.Exists())
        {
            if (await AddressableHelper.LoadAssetAsync<GameObject>(filePath) is not { } template)
            {
                Log.Error($"Resource GetObject failed: {filePath} not found");
                return null;
            }
            assetDict[filePath] = known = template;
        }
        if (As<T>(known) is { } component)
            return component;
        Log.Error($"Resource found object but can't get component: {filePath} not found");
        return null;
    }

    public static bool TryGetAsset<T>(string filePath, [NotNullWhen(true)] out T? asset) where T : class =>
        TryGet(assetDict, filePath, "TryGetAsset", out asset);

    public static bool TryGetTempAsset<T>(string filePath, [NotNullWhen(true)] out T? asset) where T : class =>
        TryGet(tempAssetDict, filePath, "TryGetTempAsset", out asset);

    public static void ReleaseUnusedAddressableAsset()
    {
        foreach (var address in tempRefAssetDict.Values.SelectMany(group => group.AssetReferences))
            Assets.Release(address);
        tempRefAssetDict.Clear();
        foreach (var path in tempAssetDict.Keys)
        {
            AddressableHelper.ReleaseHandle(path);
            Assets.Release(path); // what came in a list has no handle
        }
        tempAssetDict.Clear();
    }

    public static void ReleaseUnusedAsset()
    {
        ReleaseUnusedAddressableAsset();
        Garbage.Collect(waits: false);
    }

    public static void Release(string[] labels)
    {
        foreach (var address in labels.SelectMany(Assets.Find))
            Assets.Release(address);
    }

    private static bool TryGet<T>(Dictionary<string, object> dict, string filePath, string operation, [NotNullWhen(true)] out T? asset) where T : class
    {
        var isKnown = dict.ContainsKey(filePath);
        asset = Find<T>(dict, filePath);
        if (asset is null)
            Log.Error($"ResourceController {operation} failed : key {filePath} {(isKnown ? "found but object is empty" : "not found")}.");
        return asset is not null;
    }

    /// <summary>What is kept under the path. Something destroyed is forgotten, so that it can be loaded again.</summary>
    private static T? Find<T>(Dictionary<string, object> dict, string filePath) where T : class
    {
        if (!dict.TryGetValue(filePath, out var known))
            return null;
        if (known.Exists())
            return As<T>(known) ?? throw new InvalidCastException($"'{filePath}' is a {known.GetType().Name}, no {typeof(T).Name}");
        AddressableHelper.ReleaseHandle(filePath);
        dict.Remove(filePath);
        return null;
    }

    // A template may be asked for as such or as one of its components.
    private static T? As<T>(object known) where T : class
    {
        var template = known as GameObject ?? (known as Component)?.GameObject;
        return known as T ?? template as T ?? template?.Get<T>();
    }

    private static void Forget()
    {
        assetDict.Clear();
        tempAssetDict.Clear();
        refAssetDict.Clear();
        tempRefAssetDict.Clear();
    }
}
