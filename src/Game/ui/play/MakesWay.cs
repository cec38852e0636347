using Engine.Widgets;

namespace Brevant;

/// <summary>Not seen while an open panel lies over it: half a map behind a bag helps nobody.</summary>
public sealed class MakesWay : Component
{
    private WidgetGroup group = null!;
    private PanelAccess? panel;

    protected override void OnCreated() => (group, panel) = (GetOrAdd<WidgetGroup>(), Get<PanelAccess>());

    protected override void OnLateFrame()
    {
        var isCovered = PanelAccess.IsAnyOver(((RectTransform)Transform).WorldRect, panel);
        group.Opacity = isCovered ? 0 : 1;
        group.TakesPointer = !isCovered;
    }
}
