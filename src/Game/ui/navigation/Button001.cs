/*
 * Extends a button with a NavigationLook, which may redirect moves, scrolls the list on focus and
 * pulses while selected. Begin runs at the start because Pulse returns to the scale it records.
 */
using Engine.Widgets;

namespace Torvane;

public partial class Button001 : Button
{
    public NavigationLook look = new();

    public override void OnFocus()
    {
        base.OnFocus();
        SelectableNavigationUtils.ScrollSnap(this, look.scrollRect);
    }

    public override Selectable? FindNext(MoveDirection direction) => look.Find(direction, base.FindNext(direction));

    protected override void OnStarted()
    {
        base.OnStarted();
        look.Begin(this);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        look.Pulse(State);
    }
}
