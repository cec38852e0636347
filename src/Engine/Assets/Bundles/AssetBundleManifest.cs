namespace Engine;

/// <summary>Which bundles there are.</summary>
public sealed class AssetBundleManifest : Definition
{
    public AssetBundleEntry[] bundles = [];

    public string[] GetAllAssetBundles() => Array.ConvertAll(bundles, bundle => bundle.name);

    /// <summary>Direct and indirect ones; none of a bundle that isn't here.</summary>
    public string[] GetAllDependencies(string name) => Find(name)?.dependencies ?? [];

    public string GetAssetBundleHash(string name) => Find(name)?.hash ?? "";

    private AssetBundleEntry? Find(string name) => Array.Find(bundles, bundle => bundle.name == name);
}

public sealed class AssetBundleEntry
{
    public string name = "";
    public string hash = "";
    public string[] dependencies = [];
}
