/*
 * Shows the player the way with markers and tracked object names in one shared popup. Both Add
 * methods get navigatorPopup through OpenNavigator, which creates it when there is none, and the
 * RemoveNavigator overloads take single targets out again. CloseUI ends the tracking and leaves
 * navigatorPopup null, so that a later Add opens a new one.
 */
using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    /// <summary>
    /// Names given to the popup and not yet removed; CloseUI takes them back from
    /// NavigatorUIManager.
    /// </summary>
    private readonly List<string> tracked = [];

    /// <summary>Closes what shows the way.</summary>
    public void CloseUI()
    {
        foreach (var name in tracked)
            NavigatorUIManager.Instance.RemoveNavigatorTracking(name);
        tracked.Clear();
        if (navigatorPopup.Exists())
            navigatorPopup.Close();
        navigatorPopup = null;
    }

    public async Task<NavigatorObject?> AddNavigator(Vector3 position, Action? callbackOnReach)
    {
        if (await OpenNavigator() is not { } popup || popup.CreateNavigatorObject(position, ENavigatorType.MAINQUEST) is not { } marker)
            return null;
        marker.SetCallbackOnReachNavigator(callbackOnReach);
        popup.AddNewTarget(marker.Transform, ENavigatorType.MAINQUEST, -1);
        return marker;
    }

    /// <summary>Also those that come later, until the step is left.</summary>
    public async Task AddNavigatorByobjectName(string objectName)
    {
        if (await OpenNavigator() is not { } popup)
            return;
        tracked.Add(objectName);
        popup.AddNavigatorObjectName(objectName);
    }

    /// <summary>The player has found it.</summary>
    protected void RemoveNavigator(string objectName)
    {
        tracked.Remove(objectName);
        NavigatorUIManager.Instance.RemoveNavigatorTracking(objectName);
        if (!navigatorPopup.Exists())
            return;
        foreach (var found in Scenes.FindAll<NavigatorTracking>().Where(found => found.gameObjectName == objectName))
            navigatorPopup.RemoveTarget(found.Transform);
    }

    protected void RemoveNavigator(NavigatorObject? marker)
    {
        if (!marker.Exists())
            return;
        // RemoveTarget needs the marker's Transform, so it comes before DestroySelf.
        if (navigatorPopup.Exists())
            navigatorPopup.RemoveTarget(marker.Transform);
        marker.DestroySelf();
    }

    private async Task<NavigatorPopup?> OpenNavigator()
    {
        if (navigatorPopup.Exists())
            return navigatorPopup;
        // Taken before the await, so that the check after it concerns the step that asked.
        var left = UntilLeft;
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<NavigatorPopup>() is not { } popup)
            return null;
        // While the dialog was being created, the step may have been left or another call may have
        // set navigatorPopup; this popup is then surplus. Leaving ends in an
        // OperationCanceledException, otherwise the caller gets the popup that came first.
        if (left.IsCancellationRequested || navigatorPopup.Exists())
        {
            popup.Close();
            left.ThrowIfCancellationRequested();
            return navigatorPopup;
        }
        return navigatorPopup = popup;
    }
}
