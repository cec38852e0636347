/*
 * Loads scenes through one shared routine, Load, which activates the scene and then calls back.
 * isSceneLoading is the lock: both start methods turn a request away while it is set, and neither
 * of the caller's callbacks runs then. Only scenes of the content are remembered, in
 * currentSceneInstance, for UnloadCurrentScene to close; the others are closed by name.
 */
namespace Torvane;

/// <summary>Opens scenes beside those that are there, one at a time.</summary>
public abstract partial class BaseMain : Component
{
    /// <summary>
    /// A further content scene overwrites this without closing the one before, so unload first if
    /// that one should go.
    /// </summary>
    private Scene? currentSceneInstance;

    public bool isSceneLoading { get; private set; }

    public bool IsSceneLoading => isSceneLoading;

    public bool IsSceneLoaded => !isSceneLoading;

    /// <summary>0 to 1.</summary>
    public float SceneLoadingProgress { get; private set; }

    /// <summary>For scenes that belong to the program itself.</summary>
    public void StartLoadScene(string sceneName, Action? OnLoadSceneCompleted)
    {
        if (isSceneLoading)
        {
            Log.Error("scene is loading right now. Can't load again!");
            return;
        }
        // A scene that is already open is only activated, and the callback runs within this very
        // call.
        if (Scenes.Find(sceneName) is not null)
        {
            ActiveScene(sceneName);
            OnLoadSceneCompleted?.Invoke();
            return;
        }
        StartRoutine(Load(sceneName, Scenes.OpenAsync(sceneName), _ => OnLoadSceneCompleted?.Invoke()));
    }

    /// <summary>For scenes of the content.</summary>
    public void StartLoadSceneAddressable(string sceneName, Action? OnLoadSceneCompleted, Action? onFailed = null)
    {
        if (isSceneLoading)
        {
            Log.Error($"scene {sceneName} is loading right now. Can't load again!");
            return;
        }
        SceneLoadingProgress = 0;
        StartRoutine(Load(sceneName, AddressableHelper.LoadSceneAsyncProgress(sceneName), scene =>
        {
            currentSceneInstance = scene;
            OnLoadSceneCompleted?.Invoke();
        }, onFailed));
    }

    public void UnloadCurrentScene()
    {
        if (currentSceneInstance is not null)
            AddressableHelper.UnloadScene(currentSceneInstance);
        currentSceneInstance = null;
    }

    public void UnloadScene(string sceneName)
    {
        if (Scenes.Find(sceneName) is { } scene)
            Scenes.Close(scene);
    }

    public void ActiveScene(string sceneName)
    {
        if (Scenes.Find(sceneName) is { } scene)
            Scenes.Activate(scene);
    }

    private IEnumerator<Wait> Load(string sceneName, Operation<Scene>? loading, Action<Scene> onCompleted, Action? onFailed = null)
    {
        isSceneLoading = true;
        // Without an operation the loop is skipped, and the load ends as a failure below.
        while (loading is { IsDone: false })
        {
            SceneLoadingProgress = loading.Progress;
            yield return Wait.Frame;
        }
        // Freed before the callbacks, on success and failure alike, so that either may start the
        // next load.
        isSceneLoading = false;
        if (loading?.Result is not { } scene)
        {
            Log.Error($"the scene {sceneName} couldn't be loaded");
            onFailed?.Invoke();
            yield break;
        }
        SceneLoadingProgress = 1;
        Scenes.Activate(scene);
        onCompleted(scene);
    }
}
