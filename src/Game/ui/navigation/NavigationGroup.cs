/*
 * Hands focus from the group to one of its children and remembers which child had it last. OnFocus
 * picks that child or else the first running one, and DelaySelect gives it the focus after a short
 * wait. A group focused while empty waits for a child to be added, and one selected while not
 * running is kept in a static field until it is enabled.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Controls among which keys move the focus. The group can be chosen itself, and hands the focus on to one of them.</summary>
public partial class NavigationGroup : Selectable
{
    private const int HandOverMilliseconds = 100;

    /// <summary>
    /// Shared by all groups, so the last one to ask wins.
    /// </summary>
    private static NavigationGroup? s_lastSelectedGroupWhileDisabled;

    public SelectableExits exits = new();
    public bool forceUpdateChildNavigation;

    private readonly List<NavigationChild> childs = [];

    private bool _selectedOnNoChild;
    private NavigationChild? _lastSelectedChild;

    public void AddChild(NavigationChild child)
    {
        if (childs.Contains(child))
            return;
        // Of several children marked first, the one added last ends up in front.
        childs.Insert(child.shouldBeFirstSelected ? 0 : childs.Count, child);
        if (!_selectedOnNoChild)
            return;
        _selectedOnNoChild = false;
        DelaySelect(childs.Find(IsThere)?.Selectable).Forget();
    }

    public void RemoveChild(NavigationChild child)
    {
        var place = childs.IndexOf(child);
        // What is destroyed has lost the focus already.
        var hadFocus = Focus.Current == child.GameObject || Focus.Current is null && _lastSelectedChild == child;
        if (place < 0)
            return;
        childs.RemoveAt(place);
        if (!hadFocus)
            return;
        if (childs.Count == 0)
        {
            // Focus on the empty group sets _selectedOnNoChild, so the next child added can take
            // it over.
            Select();
            return;
        }
        // Searches backwards from the freed place: with index 2 of 4 removed, it tries the one
        // that moved into 2, then 1, then 0.
        var next = childs.FindLastIndex(Math.Min(place, childs.Count - 1), IsThere);
        if (next >= 0)
            DelaySelect(childs[next].Selectable).Forget();
    }

    public void SetLastSelectedChild(NavigationChild child)
    {
        if (childs.Contains(child))
            _lastSelectedChild = child;
    }

    public void Select()
    {
        if (IsRunning)
            TakeFocus();
        else
            s_lastSelectedGroupWhileDisabled = this;
    }

    public override void OnFocus()
    {
        base.OnFocus();
        _selectedOnNoChild = childs.Count == 0;
        var target = _lastSelectedChild.Exists() && IsThere(_lastSelectedChild) ? _lastSelectedChild : childs.Find(IsThere);
        DelaySelect(target?.Selectable).Forget();
    }

    public override Selectable? FindNext(MoveDirection direction) => exits.Find(direction, base.FindNext(direction));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (s_lastSelectedGroupWhileDisabled != this)
            return;
        s_lastSelectedGroupWhileDisabled = null;
        Select();
    }

    protected override void OnLateFrame() => UpdateChildNavigation(childs);

    private static bool IsThere(NavigationChild child) => child.IsRunning;

    private static async Task DelaySelect(Selectable? selectable)
    {
        if (selectable is null)
            return;
        await Wait.Milliseconds(HandOverMilliseconds);
        // The widget may have been destroyed during the wait.
        if (selectable.Exists())
            selectable.TakeFocus();
    }
}
