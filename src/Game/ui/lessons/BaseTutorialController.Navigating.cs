/*
 * Shows the player the way during a lesson step, either to a fixed position or to objects known by
 * name. A name put in the tracked list starts a loop that looks once per interval: while no such
 * object is loaded, a marker stands at its nearest home, and once one is found the marker goes.
 * Taking the name off the list or leaving the step ends the loop. All of it shares one popup,
 * opened on first need.
 */
using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    protected const int TimeBetweenLooks = 1000;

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
        popup.AddNewTarget(marker, ENavigatorType.MAINQUEST);
        return marker;
    }

    /// <summary>Also those that come later, until the step is left.</summary>
    public async Task AddNavigatorByobjectName(string objectName)
    {
        if (await OpenNavigator() is not { } popup)
            return;
        // Must come before LeadToHome, whose loop tests the list before its first pass and would
        // otherwise end at once.
        tracked.Add(objectName);
        popup.AddNavigatorObjectName(objectName);
        LeadToHome(objectName).Forget(EndLessons);
    }

    /// <summary>The player has found it.</summary>
    protected void RemoveNavigator(string objectName)
    {
        // This also stops the name's LeadToHome loop, but only at its next look: removed 300 ms
        // after one, the name keeps its home marker for about 700 ms more.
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
        if (navigatorPopup.Exists())
            navigatorPopup.RemoveTarget(marker.SignPlace);
        marker.DestroySelf();
    }

    private static bool IsInSight(string objectName) => Scenes.FindAll<NavigatorTracking>().Any(found => found.gameObjectName == objectName);

    // Guests only know of what is near them, but they know the map. Whoever runs from a bear has to find it again.
    private async Task LeadToHome(string objectName)
    {
        // Taken once, because UntilLeft makes a new source after the step is left, and a later
        // read would tie this loop to the next step.
        var left = UntilLeft;
        NavigatorObject? marker = null;
        try
        {
            for (; tracked.Contains(objectName); await Wait.Milliseconds(TimeBetweenLooks, left))
            {
                // Looked at anew each pass, so an object that goes out of sight gets a home marker
                // again. Without a home yet, the next pass tries once more.
                if (IsInSight(objectName))
                    RemoveNavigator(marker);
                else if (!marker.Exists() && FindHome(objectName) is { } home)
                    marker = await AddNavigator(home, null);
            }
        }
        finally
        {
            RemoveNavigator(marker);
        }
    }

    // What doesn't live in the wild is where people are.
    private static Vector3? FindHome(string objectName)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return null;
        List<Component> homes =
            [.. HomesOf<HarvestableEntity>(objectName), .. HomesOf<BaseMonsterCharacterEntity>(objectName), .. HomesOf<ItemDropEntity>(objectName)];
        if (homes.Count == 0)
            homes.AddRange(Scenes.FindAll<SafeArea>());
        // Null only when there is neither a spawn area nor a safe area to choose from.
        if (homes.MinBy(home => Vector3.Distance(home.Transform.Position, player.EntityTransform.Position)) is not { } nearest)
            return null;
        var place = nearest.Transform.Position;
        (nearest as GameArea)?.FindGroundedPosition(place, GameArea.GROUND_DETECTION_DISTANCE, out place);
        return place;
    }

    private static IEnumerable<GameArea> HomesOf<T>(string objectName) where T : BaseGameEntity =>
        Scenes.FindAll<GameSpawnArea<T>>()
            .Where(area => area.Kinds.Any(kind => kind.GameObject.GetInChildren<NavigatorTracking>(includeInactive: true)?.gameObjectName == objectName));

    private async Task<NavigatorPopup?> OpenNavigator()
    {
        if (navigatorPopup.Exists())
            return navigatorPopup;
        var left = UntilLeft;
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<NavigatorPopup>() is not { } popup)
            return null;
        // During the await the step may have been left, or another call may have opened its popup
        // first. Either way this one is surplus and is closed, so that navigatorPopup never loses
        // track of an open popup.
        if (left.IsCancellationRequested || navigatorPopup.Exists())
        {
            popup.Close();
            left.ThrowIfCancellationRequested();
            return navigatorPopup;
        }
        popup.Quest = Quest;
        return navigatorPopup = popup;
    }
}
