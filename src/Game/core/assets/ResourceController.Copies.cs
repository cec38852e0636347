/*
 * Makes copies of templates, and reads assets without waiting. The InstantiateAddressables methods
 * go through GetAssetAddressable, whose 'permanent' picks the table that keeps the template; the
 * Instantiate methods go through GetAssetFromResources, which uses only the permanent table. The
 * generic forms build on the plain ones and give a component of the copy.
 */
namespace Torvane;

// Copies of templates, and what is read at once because it must be there before any mapping.
public static partial class ResourceController
{
    public static async Task<GameObject?> InstantiateAddressables(string filePath, GameObject? parent = null, bool permanent = false) =>
        (await GetAssetAddressable<GameObject>(filePath, permanent))?.Copy(parent);

    public static async Task<T?> InstantiateAddressables<T>(string filePath, GameObject? parent = null, bool permanent = false) where T : class
    {
        // The error below is for a missing copy only; whatever Get finds on an existing one is
        // passed on.
        if (await InstantiateAddressables(filePath, parent, permanent) is { } copy)
            return copy.Get<T>();
        Log.Error($"Resource Controller InstantiateAddressable failed: {filePath} not found.");
        return null;
    }

    public static T? GetAssetFromResources<T>(string filePath) where T : class
    {
        // Find throws InvalidCastException if the asset kept under this path can't be had as T.
        if (Find<T>(assetDict, filePath) is { } known)
            return known;
        if (Assets.Has(filePath) && Assets.Load<T>(filePath) is { } asset)
        {
            // Find has already removed a destroyed entry, so the path is free for the new asset.
            assetDict.TryAdd(filePath, asset);
            return asset;
        }
        Log.Error($"Resource GetAsset failed: {filePath} not found");
        return null;
    }

    public static GameObject? Instantiate(string filePath, GameObject? parent = null) =>
        GetAssetFromResources<GameObject>(filePath)?.Copy(parent);

    public static T? Instantiate<T>(string filePath, GameObject? parent = null) where T : class
    {
        if (Instantiate(filePath, parent) is { } copy)
            return copy.Get<T>();
        Log.Error($"Resource Controller Instantiate failed: {filePath} not found.");
        return null;
    }

    /// <summary>A record read from a JSON file.</summary>
    public static T? GetData<T>(string filePath) where T : class =>
        ReadData<T>(Assets.Has(filePath) ? Assets.Load<RawFile>(filePath) : null, filePath, "Resource GetData");
}
