/*
 * Holds the manager's choices of source, its load states and its per-platform overrides; None as
 * overrideLoadMode and empty strings leave the manager's own loadMode, serverUrl and
 * localFolderPath in force.
 */
namespace Torvane;

public partial class AssetBundleManager
{
    public enum LoadMode
    {
        None = 0,
        FromServerUrl = 1,
        FromLocalPath = 2,
    }

    public enum LoadState
    {
        None = 0,
        LoadManifest = 1,
        LoadAssetBundles = 2,
        Done = 3,
    }

    /// <summary>What is different on one platform; what is left empty isn't.</summary>
    public struct AssetBundleSetting
    {
        public string overrideServerUrl;
        public string overrideLocalFolderPath;
        public LoadMode overrideLoadMode;
        public string platformFolderName;
    }

    public struct AssetBundleInfo
    {
        public string url;
        public string hash;
    }
}
