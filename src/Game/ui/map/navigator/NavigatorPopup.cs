/*
 * Keeps one screen icon per target Transform and has PlaceIcons choose, move or hide them each
 * frame. Enabled popups stand in the static list open, so signs are chosen among the targets of
 * all of them together. Icons of removed targets wait in a pool and are used again before the
 * prefab is copied. A marker made here gets a screen icon only through AddNewTarget.
 */
using Torvane;

namespace Brevant;

/// <summary>Shows the way to places and things of the world with an icon each.</summary>
public partial class NavigatorPopup : BaseDialog
{
    public NavigatorIconUI? navigatorIconUIPerfab;
    public List<NavaigtorTypeIconData> navitorTypeIconData = [];
    public NavigatorObject? navigatorObjectPrefab;

    /// <summary>The quest of the lesson that leads there. Its row and all its signs say the same.</summary>
    internal Quest? Quest { get; set; }

    /// <summary>
    /// For a marker the key is its SignPlace, which may be the icon's Transform instead of its own;
    /// RemoveTarget needs that same one.
    /// </summary>
    private readonly Dictionary<Transform, NavigatorIconUI> targetDict = [];
    private readonly List<NavigatorIconUI> navigatorIconPooling = [];
    private readonly List<NavigatorObject> navigatorObjectList = [];

    /// <summary>A marker that goes with this popup.</summary>
    public NavigatorObject? CreateNavigatorObject(Vector3 position, ENavigatorType navigatorType)
    {
        if (navigatorObjectPrefab?.Copy(active: true) is not { } marker)
            return null;
        marker.Transform.Position = position;
        marker.SetIcon(GetNavigatorIcon(navigatorType));
        navigatorObjectList.Add(marker);
        return marker;
    }

    public void AddNewTarget(NavigatorObject marker, ENavigatorType navigatorType)
    {
        marker.HasSign = true;
        // Below zero means no limit: PlaceIcons then shows the icon at any distance.
        AddNewTarget(marker.SignPlace, navigatorType, -1);
    }

    public void AddNewTarget(Transform target, ENavigatorType navigatorType, float limitedDistance)
    {
        // A target already listed keeps its icon and its first limit: added with 50 and again with
        // 20, it stays at 50 and only the look changes.
        if (!targetDict.TryGetValue(target, out var icon))
        {
            if (GetNavigatorIcon(limitedDistance) is not { } made)
                return;
            targetDict.Add(target, icon = made);
            // Set even when null, or a pooled icon would keep the last target's name and be merged
            // with signs of that name.
            icon.Kind = target.GameObject.Get<NavigatorTracking>()?.gameObjectName;
        }
        icon.SetIcon(GetNavigatorIcon(navigatorType));
    }

    public void RemoveTarget(Transform target)
    {
        if (!targetDict.Remove(target, out var icon))
            return;
        // Find sets numbers only for some popups, so an old one could survive reuse and make
        // IsAlike match the wrong sign.
        icon.pin?.Number = 0;
        icon.GameObject.SetActive(false);
        navigatorIconPooling.Add(icon);
    }

    public void AddNavigatorObjectName(string objectName)
    {
        if (!this.Exists())
            return;
        NavigatorUIManager.Instance.AddNavigatorTracking(this, objectName);
        NavigatorUIManager.Instance.Activate(objectName, this);
    }

    public NavaigtorTypeIconData? GetNavigatorIcon(ENavigatorType navigatorType) =>
        navitorTypeIconData.Find(entry => entry.NavigatorType == navigatorType);

    public NavigatorIconUI? GetNavigatorIcon(float limitedDistance)
    {
        NavigatorIconUI? icon;
        if (navigatorIconPooling is [var pooled, ..])
        {
            icon = pooled;
            navigatorIconPooling.RemoveAt(0);
            icon.GameObject.SetActive(true);
        }
        else
        {
            icon = navigatorIconUIPerfab?.Copy(GameObject, active: true);
        }
        icon?.SetLimitedDistance(limitedDistance);
        return icon;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        PlaceIcons();
    }

    protected override void OnEnabled() => open.Add(this);

    /// <summary>
    /// Its targets stay in targetDict and compete again once it is enabled.
    /// </summary>
    protected override void OnDisabled() => open.Remove(this);

    protected override void OnDestroyed()
    {
        foreach (var marker in navigatorObjectList)
        {
            // A marker with EndsWithWay may have destroyed itself already, and the list still
            // holds it.
            if (marker.Exists())
                marker.DestroySelf();
        }
    }
}
