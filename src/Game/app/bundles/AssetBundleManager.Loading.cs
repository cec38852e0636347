/*
 * Fetches asset bundles from a server and then opens the first scene.
 * LoadAssetBundlesFromUrlRoutine loads the manifest, lists the bundles it names with their
 * dependencies, and runs LoadAssetBundleFromUrlRoutine for one at a time, which measures,
 * downloads and opens. Routines return no value, so results come back through _tempAssetBundle and
 * _tempErrorOccuring; two loads at once would overwrite each other's. Failures end in
 * OnAssetBundleLoadedFail.
 */
using Engine.Web;

namespace Torvane;

// One after the other, and the first failure ends it. Whoever hears of a failure may begin again.
public partial class AssetBundleManager
{
    /// <summary>
    /// Kept between runs. Setting a name that is already there replaces its entry but keeps its
    /// place in the order.
    /// </summary>
    private readonly OrderedDictionary<string, AssetBundleInfo> _loadingAssetBundles = [];
    /// <summary>
    /// Cleared only when a whole run begins, not before each bundle.
    /// </summary>
    private bool _tempErrorOccuring;
    private AssetBundle? _tempAssetBundle;

    public LoadState CurrentLoadState { get; private set; }

    public int LoadingAssetBundlesCount { get; private set; }

    public int LoadedAssetBundlesCount { get; private set; }

    /// <summary>-1 if the server doesn't say.</summary>
    public long LoadingAssetBundleFileSize { get; private set; }

    public string LoadingAssetBundleFileName { get; private set; } = "";

    public Dictionary<string, AssetBundle> Dependencies { get; } = [];

    /// <summary>
    /// First the request that measures the size, then the one that downloads.
    /// </summary>
    public WebRequest? CurrentWebRequest { get; private set; }

    // A later run counts only new names, but loads the old ones too.
    public float TotalLoadProgress => LoadedAssetBundlesCount == LoadingAssetBundlesCount
        ? 1
        : LoadedAssetBundlesCount / (float)Math.Max(LoadingAssetBundlesCount, _loadingAssetBundles.Count);

    public IEnumerator<Wait> LoadAssetBundlesFromUrlRoutine(string url)
    {
        Dependencies.Clear();
        _tempAssetBundle = null;
        _tempErrorOccuring = false;
        CurrentLoadState = LoadState.LoadManifest;
        var platform = CurrentSetting.platformFolderName ?? "";
        // The platform stands twice because the manifest's bundle bears the name of its folder.
        var loading = StartRoutine(LoadAssetBundleFromUrlRoutine(UriAppend(url, platform, platform), "manifest", onManifestLoaded, onManifestLoadedFail));
        yield return Wait.Until(() => loading.IsOver);
        if (_tempErrorOccuring)
            yield break;
        // The bundle itself arrived, so onManifestLoaded has been invoked by now; a bundle without
        // a manifest in it still counts as a failure and raises the other event too.
        if (_tempAssetBundle?.Load<AssetBundleManifest>("AssetBundleManifest") is not { } manifest)
        {
            OnAssetBundleLoadedFail("manifest", onManifestLoadedFail, "No AssetBundleManifest");
            yield break;
        }
        // If an earlier run listed ten names and this one finds no new ones, the count stays 0
        // while the dictionary holds ten. TotalLoadProgress divides by the larger, so three loaded
        // bundles give 0.3.
        LoadingAssetBundlesCount = 0;
        // Dependencies come before the bundle that needs them: if A needs B, the order is B, A.
        // When B's own turn comes, its entry is only written again.
        foreach (var name in manifest.GetAllAssetBundles().SelectMany(name => manifest.GetAllDependencies(name).Append(name)))
        {
            if (!_loadingAssetBundles.ContainsKey(name))
                LoadingAssetBundlesCount++;
            // One that has changed since the last run has another hash.
            _loadingAssetBundles[name] = new() { url = UriAppend(url, platform, name), hash = manifest.GetAssetBundleHash(name) };
        }
        CurrentLoadState = LoadState.LoadAssetBundles;
        LoadedAssetBundlesCount = 0;
        foreach (var (name, info) in _loadingAssetBundles.ToArray())
        {
            LoadingAssetBundleFileName = name;
            loading = StartRoutine(LoadAssetBundleFromUrlRoutine(info.url, $"dependency: {name}", onAssetBundlesLoaded, onAssetBundlesLoadedFail, info.hash));
            yield return Wait.Until(() => loading.IsOver);
            if (_tempErrorOccuring || _tempAssetBundle is null)
                yield break;
            Dependencies[name] = _tempAssetBundle;
            LoadedAssetBundlesCount++;
        }
        CurrentLoadState = LoadState.Done;
        // The delay is in seconds: 0.5 becomes 500 milliseconds.
        yield return Wait.UnscaledMilliseconds((int)(delayBeforeLoadInitScene * 1000));
        Scenes.Open(initSceneName, SceneMode.Single);
    }

    /// <summary>
    /// The manifest is loaded without a hash, since the hashes of the others are read from it.
    /// </summary>
    public IEnumerator<Wait> LoadAssetBundleFromUrlRoutine(string url, string loadKey, AuthoredEvent successEvt, AuthoredEvent errorEvt, string? hash = null)
    {
        _tempAssetBundle = null;
        Log.Info($"[AssetBundleManager] Load {loadKey}");
        // Measuring puts its own request into CurrentWebRequest, so it must be over before the
        // download takes that place. If it fails, the download is tried all the same.
        var measuring = StartRoutine(GetAssetBundleSize(url, loadKey));
        yield return Wait.Until(() => measuring.IsOver);
        ForgetSpeed();
        CurrentWebRequest = AssetBundle.Request(url, hash);
        CurrentWebRequest.Send().Forget();
        yield return Wait.Until(() => CurrentWebRequest.IsDone);
        if (IsWebRequestLoadedFail(loadKey, errorEvt))
            yield break;
        // The bundle is named by what follows the last slash: "base/platform/trees" gives "trees".
        _tempAssetBundle = AssetBundle.Open(url[(url.LastIndexOf('/') + 1)..], CurrentWebRequest, hash);
        if (_tempAssetBundle is null)
        {
            OnAssetBundleLoadedFail(loadKey, errorEvt, "No Asset Bundle");
            yield break;
        }
        successEvt.Invoke();
        Log.Info($"[AssetBundleManager] Load {loadKey} done");
    }

    public IEnumerator<Wait> GetAssetBundleSize(string url, string loadKey)
    {
        var request = CurrentWebRequest = new WebRequest("HEAD", url);
        request.Send().Forget();
        yield return Wait.Until(() => request.IsDone);
        // A failed request gives -1; an answer without a readable Content-Length gives 0.
        LoadingAssetBundleFileSize = WebRequestIsError(request) ? -1 : long.TryParse(request.Header("Content-Length"), out var size) ? size : 0;
        Log.Info($"[AssetBundleManager] Get Asset Bundle Size {loadKey} Content-Length: {LoadingAssetBundleFileSize}");
    }

    /// <summary>With exactly one "/" between the parts.</summary>
    public static string UriAppend(string uri, params string[] paths) =>
        new Uri(paths.Aggregate(new Uri(uri).AbsoluteUri, (all, path) => $"{all.TrimEnd('/')}/{path.TrimStart('/')}")).AbsoluteUri;

    /// <summary>
    /// Listeners are called before the state falls back to None, so they can still see which phase
    /// failed. A message from the request itself takes the place of the given one in the log.
    /// </summary>
    public void OnAssetBundleLoadedFail(string key, AuthoredEvent evt, string error)
    {
        _tempErrorOccuring = true;
        evt.Invoke();
        CurrentLoadState = LoadState.None;
        if (CurrentWebRequest is { Error.Length: > 0 })
            error = CurrentWebRequest.Error;
        Log.Error($"[AssetBundleManager] Load {key} from {CurrentWebRequest?.Address}, error: {error}");
    }

    public static bool WebRequestIsError(WebRequest request) => request.IsError;

    /// <summary>
    /// Ask only when the request is done. True means that the failure has been reported already, so
    /// the caller has just to stop.
    /// </summary>
    public bool IsWebRequestLoadedFail(string key, AuthoredEvent evt)
    {
        if (CurrentWebRequest is not { } request || !WebRequestIsError(request))
            return false;
        OnAssetBundleLoadedFail(key, evt, "");
        return true;
    }
}
