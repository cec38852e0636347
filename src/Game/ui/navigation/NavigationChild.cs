/*
 * Ties a widget to its NavigationGroup. It joins the group at the start and leaves only when
 * destroyed, not when disabled. In between, each frame tells the group when this widget has the
 * focus and when its place among its siblings has changed.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A control of a group that decides where keys lead.</summary>
public partial class NavigationChild : Component
{
    public NavigationGroup? group;
    public bool shouldBeFirstSelected;
    public bool vertical = true;
    public bool horizontal = true;

    /// <summary>
    /// Starts at 0, so a child first seen elsewhere asks for new neighbours at once.
    /// </summary>
    private int _dirtySiblingIndex;

    public Selectable Selectable { get; private set; } = null!;

    protected override void OnCreated() => Selectable = Get<Selectable>()!;

    protected override void OnStarted()
    {
        group ??= GameObject.GetInParent<NavigationGroup>();
        group?.AddChild(this);
    }

    protected override void OnFrame()
    {
        if (!group.Exists())
            return;
        if (Focus.Current == GameObject)
            group.SetLastSelectedChild(this);
        if (Transform.SiblingIndex == _dirtySiblingIndex)
            return;
        _dirtySiblingIndex = Transform.SiblingIndex;
        group.forceUpdateChildNavigation = true;
    }

    protected override void OnDestroyed()
    {
        if (group.Exists())
            group.RemoveChild(this);
    }
}
