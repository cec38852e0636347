/*
 * Chooses where bundles come from and starts loading them. OnCreated makes the first instance the
 * Singleton, keeps it across scenes and picks the platform's setting; OnStarted then begins the
 * load if loadAssetBundleOnStart is set, and OnFrame measures the speed. Server and folder both go
 * through the same URL routine. The setting's overrides win over the general fields, so mode and
 * paths are only final after OnCreated.
 */
namespace Torvane;

/// <summary>
/// Another way to begin: fetches all bundles of a server or folder, keeps them, and opens the first scene. The game's own
/// start fetches groups of the catalog instead.
/// </summary>
public partial class AssetBundleManager : Component
{
    public string serverUrl = "http://localhost/AssetBundles";

    /// <summary>From the folder in which the program was started.</summary>
    public string localFolderPath = "AssetBundles/";

    public string initSceneName = "init";
    public float delayBeforeLoadInitScene = 0.5f;
    public LoadMode loadMode = LoadMode.FromServerUrl;

    /// <summary>For an editor that runs the game. There is none so far.</summary>
    public LoadMode editorLoadMode = LoadMode.FromLocalPath;

    public bool loadAssetBundleOnStart = true;
    public AssetBundleSetting androidSetting = new() { platformFolderName = "Android" };
    public AssetBundleSetting iosSetting = new() { platformFolderName = "iOS" };
    public AssetBundleSetting windowsSetting = new() { platformFolderName = "StandaloneWindows64" };
    public AssetBundleSetting osxSetting = new() { platformFolderName = "StandaloneOSXIntel64" };
    public AssetBundleSetting linuxSetting = new() { platformFolderName = "StandaloneLinux64" };

    /// <summary>Without a window.</summary>
    public AssetBundleSetting serverSetting = new() { platformFolderName = "StandaloneLinux64", overrideLoadMode = LoadMode.FromLocalPath };

    public AuthoredEvent onManifestLoaded = new();
    public AuthoredEvent onManifestLoadedFail = new();

    /// <summary>After each of them.</summary>
    public AuthoredEvent onAssetBundlesLoaded = new();

    public AuthoredEvent onAssetBundlesLoadedFail = new();

    /// <summary>
    /// Reads as null once the stored manager no longer exists, so that a new one can take its place
    /// in OnCreated.
    /// </summary>
    public static AssetBundleManager? Singleton { get => field.Exists() ? field : null; private set; }

    public AssetBundleSetting CurrentSetting { get; private set; }

    public LoadMode CurrentLoadMode => CurrentSetting.overrideLoadMode == LoadMode.None ? loadMode : CurrentSetting.overrideLoadMode;

    public string ServerUrl => string.IsNullOrEmpty(CurrentSetting.overrideServerUrl) ? serverUrl : CurrentSetting.overrideServerUrl;

    public string LocalFolderPath => string.IsNullOrEmpty(CurrentSetting.overrideLocalFolderPath) ? localFolderPath : CurrentSetting.overrideLocalFolderPath;

    /// <summary>
    /// With None in both the override and loadMode, nothing is started.
    /// </summary>
    public void LoadAssetBundle()
    {
        if (CurrentLoadMode == LoadMode.FromLocalPath)
            LoadAssetBundleFromLocalFolder();
        else if (CurrentLoadMode == LoadMode.FromServerUrl)
            LoadAssetBundleFromServer();
    }

    public void LoadAssetBundleFromServer() => StartRoutine(LoadAssetBundlesFromUrlRoutine(ServerUrl));

    public void LoadAssetBundleFromLocalFolder() =>
        StartRoutine(LoadAssetBundlesFromUrlRoutine((OperatingSystem.IsWindows() ? "file:///" : "") + Path.GetFullPath(".") + "/" + LocalFolderPath));

    protected override void OnCreated()
    {
        // A second manager destroys its own object and leaves before it takes the Singleton or a
        // setting.
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        Singleton = this;
        GameObject.KeepAcrossScenes();
        // The window is tested first, so a program without one gets serverSetting on whatever
        // system it runs. A system that isn't listed gets an empty setting, and with it the
        // general fields.
        CurrentSetting =
            !MainLoop.HasWindow ? serverSetting
            : OperatingSystem.IsMacOS() ? osxSetting
            : OperatingSystem.IsWindows() ? windowsSetting
            : OperatingSystem.IsIOS() ? iosSetting
            : OperatingSystem.IsAndroid() ? androidSetting
            : OperatingSystem.IsLinux() ? linuxSetting
            : default;
    }

    protected override void OnStarted()
    {
        // A duplicate isn't the Singleton, so it can't begin a second load even if it's still
        // started.
        if (loadAssetBundleOnStart && Singleton == this)
            LoadAssetBundle();
    }

    protected override void OnFrame() => MeasureSpeed();
}
