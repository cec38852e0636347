/*
 * Shows how far loading is, its messages, and a button that opens the store page. Other code
 * reaches it through Instance, which OnAwake sets while the dialog is being created, before it
 * opens. Its widgets are optional: a missing one is passed over.
 */
using Engine.Web;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The first picture: what is fetched, what went wrong, and the way to a newer version.</summary>
public partial class InitializePanel : BasePanel
{
    public Graphic? ProgressImageOverlay;
    public Image? ProgressBar;
    public TextWrapper? downloadMessageText;
    public TextWrapper? errorMessageText;
    public GameObject? gameDownloadObject;
    public Button? gameDownloadButton;

    /// <summary>
    /// Null once the panel no longer exists, even if the field still holds it.
    /// </summary>
    public static InitializePanel? Instance { get => field.Exists() ? field : null; private set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        gameDownloadObject?.SetActive(false);
        ProgressBar?.Fill = 0;
    }

    public void OnProgressUpdate(float currentProgress, float totalProgress)
    {
        // At a totalProgress of 1 the bar stands at OfFirstPhase, while the overlay below has
        // faded out completely.
        ProgressBar?.Fill = totalProgress * LoadingScenePopup.OfFirstPhase;
        if (ProgressImageOverlay is not null)
            ProgressImageOverlay.Colour = ProgressImageOverlay.Colour.WithAlpha(1 - totalProgress);
    }

    /// <summary>1 tells how far it is, anything else what went wrong.</summary>
    public void OnDownloadMessage(int messageType, string message) =>
        (messageType == 1 ? downloadMessageText : errorMessageText)?.text = message;

    public void ShowDownloadGame()
    {
        gameDownloadButton?.onClick.AddOnce(OpenGameDownloadUrl);
        gameDownloadObject?.SetActive(true);
    }

    public void OpenGameDownloadUrl() => Browser.Open(WebServiceSetting.Current.storePage);
}
