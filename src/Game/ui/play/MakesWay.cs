using Engine.Widgets;

namespace Brevant;

/// <summary>Not seen while an open panel lies over it: half a map behind a bag helps nobody. Nor does it cover a warning in the world.</summary>
public sealed class MakesWay : Component
{
    /// <summary>Of what stands above it and goes with it.</summary>
    [Authored] private float heightAbove;

    private WidgetGroup group = null!;
    private PanelAccess? panel;

    protected override void OnCreated() => (group, panel) = (GetOrAdd<WidgetGroup>(), Get<PanelAccess>());

    protected override void OnLateFrame()
    {
        var place = ((RectTransform)Transform).WorldRect;
        var isCovered = PanelAccess.IsAnyOver(place with { Height = place.Height + heightAbove * Canvas.ScreenScale }, panel) || NameInWorld.IsWarningAt(place);
        group.Opacity = isCovered ? 0 : 1;
        group.TakesPointer = !isCovered;
    }
}
