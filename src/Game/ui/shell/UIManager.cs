/*
 * Creates panels and popups in their layers, remembers them for clearing and closing, and puts
 * questions and notices to the player. CreatePanel and CreateDialog need the layers from Init and
 * add to their lists only after the load has ended. ConfirmPopup and AlertPopup don't wait for the
 * popup; Ask and Tell go on by themselves, and if no popup comes of it the cancel or close
 * callback still runs.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// The screen of the whole run: one canvas that outlives scenes, with a layer for panels, one for popups, and one before all
/// for loading and black.
/// </summary>
public partial class UIManager
{
    public const string mainCanvasPath = "UI/MainCanvas";

    private const string PanelFolder = "Panels";
    private const string PopupFolder = "Popups";

    public RectTransform canvas = null!;
    public RectTransform backgroundTransform = null!;
    public RectTransform dialogTransform = null!;
    public RectTransform foregroundTransform = null!;

    public static UIManager? Instance { get; set; }

    /// <summary>The panel that was made last.</summary>
    public BaseDialog? CurrentPanel { get => field.Exists() ? field : null; private set; }

    /// <summary>
    /// A destroyed popup reads as null, so that the ??= in ShowLoading makes a new one.
    /// </summary>
    public LoadingPopup? LoadingPopup { get => field.Exists() ? field : null; private set; }

    public LoadingScenePopup? LoadingScenePopup { get => field.Exists() ? field : null; private set; }

    /// <summary>
    /// Can hold null and destroyed dialogs, so check Exists before using an entry.
    /// </summary>
    public List<BaseDialog?> Panels { get; } = [];

    public List<BaseDialog?> Dialogs { get; } = [];

    /// <summary>
    /// False while the popup is still being made.
    /// </summary>
    public bool IsLoading => LoadingPopup is { GameObject.ActiveInHierarchy: true };

    public async Task<T?> CreatePanel<T>() where T : BaseDialog
    {
        var panel = await BaseDialog.CreateFromAddressable<T>(backgroundTransform, PanelFolder);
        Panels.Add(panel);
        // Of two calls that overlap, the one that ends last sets it; a null result clears it.
        CurrentPanel = panel;
        return panel;
    }

    public async Task<T?> CreateDialog<T>() where T : BaseDialog
    {
        var dialog = await BaseDialog.CreateFromAddressable<T>(dialogTransform, PopupFolder);
        Dialogs.Add(dialog);
        return dialog;
    }

    public void ConfirmPopup(string title, string detail, CALLBACK? onOK, CALLBACK? onCancel) =>
        Ask(title, detail, onOK, onCancel).Forget(() => onCancel?.Invoke());

    public void AlertPopup(string title, string detail, CALLBACK? onClose) =>
        Tell(title, detail, onClose).Forget(() => onClose?.Invoke());

    public void ShowCraftWaterButton(bool active) => BaseUISceneGameplay.Singleton?.ShowCraftWaterButton(active);

    /// <summary>The pointer is always there.</summary>
    public void SetActiveCursor(bool isActive) { }

    private async Task Ask(string title, string detail, CALLBACK? onOK, CALLBACK? onCancel)
    {
        if (await CreateDialog<MessagePopup>() is not { } popup)
        {
            // No popup counts as a refusal, so the caller isn't left waiting.
            onCancel?.Invoke();
            return;
        }
        popup.SetMessage(LanguageManager.Translate(title), LanguageManager.Translate(detail));
        popup.SetRedButton(LanguageManager.Translate("Cancel"), onCancel);
        popup.SetGreenButton(LanguageManager.Translate("OK"), onOK);
    }

    private async Task Tell(string title, string detail, CALLBACK? onClose)
    {
        if (await CreateDialog<MessagePopup>() is not { } popup)
        {
            onClose?.Invoke();
            return;
        }
        popup.SetMessage(LanguageManager.Translate(title), LanguageManager.Translate(detail));
        // The button itself has no action: onClose goes to SetOnComplete instead.
        popup.SetRedButton(LanguageManager.Translate("Close"), null);
        if (onClose is not null)
            popup.SetOnComplete(onClose);
    }
}
