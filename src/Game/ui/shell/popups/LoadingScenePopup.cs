using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The way into another part of the game: three quarters for what is fetched, one for the scene itself. It has all if nothing is missing.</summary>
public partial class LoadingScenePopup : BaseDialog
{
    public const float downloadAssetRatio = 0.75f;
    public const float loadSceneRatio = 0.25f;

    public Image? ProgressBar;
    public Image? OverlayImage;
    public Label? Progress;
    public Label? downloadMessageText;
    public Label? errorMessageText;

    private float downloadProgress;
    private float loadSceneProgress;
    private bool isFetching;
    private bool hasBegun;

    public override void OnOpen()
    {
        downloadProgress = loadSceneProgress = 0;
        isFetching = hasBegun = false;
        base.OnOpen();
    }

    public override void IdleProcess()
    {
        if (MainController.Instance is { isSceneLoading: true } main)
            (loadSceneProgress, hasBegun) = (main.SceneLoadingProgress * loadSceneRatio, true);
        else if (hasBegun) // what is left is who lives there
            loadSceneProgress = loadSceneRatio;
        Show(isFetching ? loadSceneProgress + downloadProgress : loadSceneProgress / loadSceneRatio);
    }

    public void OnDownloadProgressUpdate(float currentProgress, float totalProgress)
    {
        isFetching |= totalProgress < 1;
        downloadProgress = totalProgress * downloadAssetRatio;
    }

    /// <summary>1 tells how far it is, anything else what went wrong.</summary>
    public void OnDownloadMessage(int messageType, string message)
    {
        errorMessageText?.Text = messageType == 1 ? "" : message;
        if (messageType == 1)
            downloadMessageText?.Text = message;
    }

    public void UpdateProgressText(string text) => Progress?.Text = text;

    // A world that nobody sees would only make the bar stutter.
    protected override void OnEnabled()
    {
        Camera.IsScreenCovered = true;
        Show(0f);
        UpdateProgressText(LanguageManager.Translate("Loading..."));
    }

    protected override void OnDisabled() => Camera.IsScreenCovered = false;

    private void Show(float progress)
    {
        ProgressBar?.Fill = progress;
        OverlayImage?.Opacity = 1 - progress;
    }
}
