/*
 * Makes the two loading popups on first demand in the foreground layer, then shows and hides the
 * same ones. Calls that come while a popup is being made await the one running task, and the
 * finally clears it so that a failed attempt can be repeated.
 */
using Torvane;

namespace Brevant;

public partial class UIManager
{
    private Task<LoadingPopup?>? makingLoading;
    /// <summary>
    /// The last wish, kept while the popup is still being made.
    /// </summary>
    private bool isLoadingWanted;
    private Task<LoadingScenePopup?>? makingLoadingScene;

    /// <summary>There is only ever one, however often and fast it's asked for.</summary>
    public async Task<LoadingPopup?> ShowLoading()
    {
        isLoadingWanted = true;
        try
        {
            LoadingPopup ??= await (makingLoading ??= BaseDialog.CreateFromAddressable<LoadingPopup>(foregroundTransform, PopupFolder));
        }
        finally
        {
            makingLoading = null;
        }
        // What was waited for may have come before the popup was there.
        if (isLoadingWanted)
            Open(LoadingPopup);
        else
            Hide(LoadingPopup);
        return LoadingPopup;
    }

    public void HideLoading()
    {
        // Noted first, since there may be no popup yet to hide; ShowLoading reads it once its
        // waiting is over.
        isLoadingWanted = false;
        Hide(LoadingPopup);
    }

    public async Task<LoadingScenePopup?> ShowLoadingScene()
    {
        try
        {
            LoadingScenePopup ??= await (makingLoadingScene ??= BaseDialog.CreateFromAddressable<LoadingScenePopup>(foregroundTransform, PopupFolder));
        }
        finally
        {
            makingLoadingScene = null;
        }
        Open(LoadingScenePopup);
        return LoadingScenePopup;
    }

    /// <summary>Before it's known to the program that it goes there.</summary>
    public async Task ShowLoadingScene(BaseMapInfo map, string words)
    {
        if (await ShowLoadingScene() is { } popup)
            popup.Get<ComingPlace>()?.Announce(map, words);
    }

    public void HideLoadingScene() => Hide(LoadingScenePopup);

    private static void Open(BaseDialog? popup)
    {
        // One that is open already isn't shown again, and a missing one is passed over.
        if (popup is { GameObject.ActiveInHierarchy: false })
            popup.Show(true);
    }

    private static void Hide(BaseDialog? popup)
    {
        if (popup is { GameObject.ActiveInHierarchy: true })
            popup.Hide();
    }
}
