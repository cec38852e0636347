using Engine.Widgets;

namespace Brevant;

/// <summary>Not seen while an open panel lies over it: half a map behind a bag helps nobody.</summary>
public sealed class MakesWay : Component
{
    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame()
    {
        var isCovered = PanelAccess.IsAnyOver(((RectTransform)Transform).WorldRect);
        group.Opacity = isCovered ? 0 : 1;
        group.TakesPointer = !isCovered;
    }
}
