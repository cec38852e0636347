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

    public override Selectable? FindUp() => look.Find(look.upSelectables, base.FindUp());

    public override Selectable? FindDown() => look.Find(look.downSelectables, base.FindDown());

    public override Selectable? FindLeft() => look.Find(look.leftSelectables, base.FindLeft());

    public override Selectable? FindRight() => look.Find(look.rightSelectables, base.FindRight());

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
