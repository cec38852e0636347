using Engine.Widgets;

namespace Brevant;

/// <summary>A card about what lies on a bench begins where the player's own panel does, if that is open: between the two he is seen at work.</summary>
public sealed class OverOwnPanel : PlacedByPanels
{
    protected override float FindPlace() => PanelAccess.OwnPlace is { } own ? (own.X - Around.WorldRect.X) / Canvas.ScreenScale : Usual;
}
