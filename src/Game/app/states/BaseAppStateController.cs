using Brevant;
using QEL;

namespace Torvane;

/// <summary>A phase of the program. It has steps of its own; each begins when the one before is done.</summary>
public abstract partial class BaseAppStateController : BaseStateController
{
    private readonly WaitReport waiting = new();

    /// <summary>None without a window: a server has nothing to show.</summary>
    protected static UIManager? Ui => UIManager.Instance;

    protected static void Say(string text)
    {
        Log.Info(text);
        Ui?.LoadingScenePopup?.UpdateProgressText(text);
    }

    /// <summary>Whatever takes time begins here: the next step waits for it, and so does the player before the loading screen.</summary>
    protected void Begin(Func<Task> step) => Finish(step).Forget();

    /// <summary>There is no way around what leads to the start menu, so it's told and tried again.</summary>
    protected virtual Task Finish(Func<Task> step) => DownloadRetry.Until(step, () => IsReplaced);

    protected async Task ShowLoadingScreen(CALLBACK? onCompleted)
    {
        if (Ui is { } ui)
            await ui.ShowLoadingScene();
        onCompleted?.Invoke();
    }

    protected void FadeIn(CALLBACK? onCompleted = null)
    {
        if (Ui is { } ui)
            Begin(() => ui.FadeInAsync(onCompleted));
        else
            onCompleted?.Invoke();
    }

    protected void FadeOut(CALLBACK? onCompleted)
    {
        if (Ui is { } ui)
            Begin(() => ui.FadeOutAsync(onCompleted));
        else
            onCompleted?.Invoke();
    }

    /// <summary>
    /// Each frame while the player has the phase before him. Whoever wants to go somewhere goes into the dark first, and may be turned back;
    /// then he is still here.
    /// </summary>
    protected void StayBright(bool isOnTheWay)
    {
        if (!isOnTheWay && Ui is { IsFadeOut: true, IsFading: false })
            FadeIn();
    }

    protected Task SceneDownloadingProcess(string sceneLabel, CALLBACK onCompleted) => Download([sceneLabel], onCompleted);

    protected async Task AssetsDownloadingProcess(AppState appState, CALLBACK onCompleted)
    {
        if (appState >= AppState.Map00)
        {
            // The start menu has begun with it, unless the way here didn't lead through it.
            var fetching = AssetController.DownloadRawMapAssets();
            await WaitFor("the models and sounds of the maps", () => fetching.IsCompleted);
            await fetching;
        }
        if (AppData.AssetsLoadGroupDict.TryGetValue(appState, out var groups) && groups.Length > 0)
            await Download(groups, onCompleted);
        else
            onCompleted();
    }

    /// <summary>A start that hangs must say for whom it waits.</summary>
    protected Task WaitFor(string what, Func<bool> isThere) => waiting.Until(GetType().Name, what, isThere);

    /// <summary>Goes on only with all of it: whatever is missing would be missed later, where nobody can tell why.</summary>
    private protected Task Fetch(
        CALLBACK<int, string>? onMessage, CALLBACK<float, float>? onProgress, string[] groups, bool isAskedFor, CALLBACK onCompleted)
    {
        return Load(isAskedFor);

        Task Load(bool isAskedFor) => AddressableDownloader.DownloadAddressables(onMessage, onProgress, groups, isAskedFor, End);

        void End()
        {
            if (Array.Exists(groups, Assets.IsMissing))
                Begin(TryAgain);
            else
                Begin(GoOn);
        }

        Task GoOn()
        {
            onCompleted();
            return Task.CompletedTask;
        }

        async Task TryAgain()
        {
            await DownloadRetry.Wait(() => IsReplaced);
            if (!IsReplaced)
                await Load(false);
        }
    }

    /// <summary>For scenes that the program can't do without.</summary>
    private protected void OpenScene(string sceneName, Action onCompleted) =>
        MainController.Instance!.StartLoadSceneAddressable(sceneName, onCompleted, () => Begin(() => OpenSceneAgain(sceneName, onCompleted)));

    private async Task OpenSceneAgain(string sceneName, Action onCompleted)
    {
        await DownloadRetry.Wait(() => IsReplaced);
        if (!IsReplaced)
            OpenScene(sceneName, onCompleted);
    }

    private bool IsReplaced => MainController.Instance is { } main && main.CurrentStateController != this;

    private Task Download(string[] groups, CALLBACK onCompleted)
    {
        var popup = Ui?.LoadingScenePopup;
        return Fetch(popup is null ? null : popup.OnDownloadMessage, popup is null ? null : popup.OnDownloadProgressUpdate, groups, false, onCompleted);
    }
}
