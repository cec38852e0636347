using System.Diagnostics.CodeAnalysis;
using Engine.Storage;

namespace Torvane;

/// <summary>Assets that are kept for the whole run, and others that are kept until the map is left.</summary>
public static class ResourceController
{
    private static readonly Dictionary<string, object> assetDict = [];
    private static readonly Dictionary<string, object> tempAssetDict = [];
    private static readonly Dictionary<string, Array> refAssetDict = [];
    private static readonly Dictionary<string, Array> tempRefAssetDict = [];
    private static readonly List<string> tempReferences = [];

    public static async Task<T?> GetAssetAddressable<T>(string filePath, bool permanent = false) where T : class
    {
        var dict = permanent ? assetDict : tempAssetDict;
        if (dict.TryGetValue(filePath, out var known))
            return (T)known;
        var asset = await AddressableHelper.LoadAssetAsync<T>(filePath);
        if (asset is null)
            Log.Error($"Resource GetAsset failed: {filePath} not found");
        else
            dict.TryAdd(filePath, asset);
        return asset;
    }

    /// <summary>One result for each path, in their order; null where there is none.</summary>
    public static async Task<T?[]> GetAssetsAddressable<T>(string[] filesPath, Action<T>? onGetAsset = null, bool permanent = false) where T : class
    {
        var assets = await AddressableHelper.LoadAssetsAsync(filesPath, onGetAsset);
        var dict = permanent ? assetDict : tempAssetDict;
        for (var i = 0; i < filesPath.Length; i++)
        {
            if (assets[i] is { } asset)
                dict.TryAdd(filesPath[i], asset);
        }
        return assets;
    }

    /// <summary>All assets of a list of references, or none; kept under the group's name.</summary>
    public static async Task<T[]> GetAssetsAddressable<T>(List<string> assetReferences, string groupName, bool permanent = false) where T : class
    {
        var dict = permanent ? refAssetDict : tempRefAssetDict;
        if (dict.TryGetValue(groupName, out var known))
            return (T[])known;
        var assets = new List<T>();
        foreach (var reference in assetReferences)
        {
            if (await AddressableHelper.LoadAssetAsync<T>(reference) is not { } asset)
            {
                Log.Error("ResourceController GetAssetsAddressable failed: check input AssetReference[]");
                return [];
            }
            if (!assets.Contains(asset))
                assets.Add(asset);
        }
        if (!permanent)
            tempReferences.AddRange(assetReferences);
        dict.TryAdd(groupName, assets.ToArray());
        return [.. assets];
    }

    public static async Task<T[]> GetAssetsAddressable<T>(string label, Action<T>? onGetAsset = null) where T : class
    {
        if (assetDict.TryGetValue(label, out var known))
            return (T[])known;
        var assets = await AddressableHelper.LoadAssetsAsync(label, onGetAsset);
        // A label that was missing may have assets later.
        if (assets.Length > 0)
            assetDict.TryAdd(label, assets);
        return assets;
    }

    /// <summary>The component of a template.</summary>
    public static async Task<T?> GetObjectAddressable<T>(string filePath) where T : class
    {
        if (assetDict.TryGetValue(filePath, out var known))
            return (T)known;
        if (await AddressableHelper.LoadAssetAsync<GameObject>(filePath) is not { } template)
        {
            Log.Error($"Resource GetObject failed: {filePath} not found");
            return null;
        }
        if (template.Get<T>() is { } component)
        {
            assetDict.TryAdd(filePath, component);
            return component;
        }
        Log.Error($"Resource found object but can't get component: {filePath} not found");
        return null;
    }

    /// <summary>A record read from a JSON file.</summary>
    public static async Task<T?> GetDataAddressable<T>(string filePath) where T : class
    {
        if (await GetTextAddressables(filePath) is not { Length: > 0 } text)
            return null;
        if (Json.TryFromJson<T>(text, out var data))
            return data;
        Log.Error($"GetDataAddressable failed: {filePath} deserialize failed\n{text}");
        return null;
    }

    public static async Task<string> GetTextAddressables(string filePath)
    {
        var file = await AddressableHelper.LoadAssetAsync<RawFile>(filePath);
        if (file is null)
            Log.Error($"GetTextAddressable failed: {filePath} not found");
        else if (file.Text.Length == 0)
            Log.Error($"GetTextAddressable failed: {filePath} is empty");
        return file?.Text ?? "";
    }

    public static async Task<GameObject?> InstantiateAddressables(string filePath, GameObject? parent = null, bool permanent = false) =>
        await GetAssetAddressable<GameObject>(filePath, permanent) is { } template ? template.Copy(parent) : null;

    public static async Task<T?> InstantiateAddressables<T>(string filePath, GameObject? parent = null, bool permanent = false) where T : class
    {
        if (await InstantiateAddressables(filePath, parent, permanent) is { } copy)
            return copy.Get<T>();
        Log.Error($"Resource Controller InstantiateAddressable failed: {filePath} not found.");
        return null;
    }

    /// <summary>At once, for what must be there before anything else.</summary>
    public static T? GetAssetFromResources<T>(string filePath) where T : class
    {
        if (assetDict.TryGetValue(filePath, out var known))
            return (T)known;
        if (AddressableHelper.LoadAssetSync<T>(filePath) is { } asset)
        {
            assetDict.TryAdd(filePath, asset);
            return asset;
        }
        Log.Error($"Resource GetAsset failed: {filePath} not found");
        return null;
    }

    public static T? Instantiate<T>(string filePath, GameObject? parent = null) where T : class =>
        GetAssetFromResources<GameObject>(filePath)?.Copy(parent).Get<T>();

    public static bool TryGetAsset<T>(string filePath, [NotNullWhen(true)] out T? asset) where T : class =>
        TryGet(assetDict, filePath, "TryGetAsset", out asset);

    public static bool TryGetTempAsset<T>(string filePath, [NotNullWhen(true)] out T? asset) where T : class =>
        TryGet(tempAssetDict, filePath, "TryGetTempAsset", out asset);

    public static void ReleaseUnusedAddressableAsset()
    {
        tempReferences.ForEach(AddressableHelper.ReleaseHandle);
        tempReferences.Clear();
        tempRefAssetDict.Clear();
        foreach (var path in tempAssetDict.Keys)
            AddressableHelper.ReleaseHandle(path);
        tempAssetDict.Clear();
    }

    public static void ReleaseUnusedAsset()
    {
        ReleaseUnusedAddressableAsset();
        GC.Collect();
    }

    private static bool TryGet<T>(Dictionary<string, object> dict, string filePath, string operation, [NotNullWhen(true)] out T? asset) where T : class
    {
        asset = dict.TryGetValue(filePath, out var known) ? (T)known : null;
        if (asset is null)
            Log.Error($"ResourceController {operation} failed : key {filePath} not found.");
        return asset is not null;
    }
}
