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

    // The first way leads through three phases, and the bar goes on from one to the next.
    internal const float OfFirstPhase = 0.2f;

    private const float OfSecondPhase = 0.4f;

    private float downloadProgress;
    private float loadSceneProgress;
    private bool isFetching;
    private bool hasBegun;
    private bool isFirstWay;
    private AppState? phase;
    private float filled;

    public override void OnOpen()
    {
        isFirstWay = InitializePanel.Instance is not null;
        (phase, filled) = (null, 0);
        Begin(MainController.Instance?.Current);
        base.OnOpen();
    }

    public override void IdleProcess()
    {
        if (MainController.Instance?.Current is { } current && current != phase)
            Begin(current);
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

    private void Begin(AppState? next)
    {
        phase = next;
        downloadProgress = loadSceneProgress = 0;
        isFetching = hasBegun = false;
    }

    private void Show(float progress)
    {
        var (from, share) = !isFirstWay ? (0, 1)
            : phase == AppState.Home ? (OfFirstPhase + OfSecondPhase, 1 - OfFirstPhase - OfSecondPhase)
            : (OfFirstPhase, OfSecondPhase);
        filled = MathF.Max(filled, from + progress * share);
        ProgressBar?.Fill = filled;
        OverlayImage?.Opacity = 1 - filled;
    }
}
