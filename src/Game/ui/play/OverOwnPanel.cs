using Engine.Widgets;

namespace Brevant;

/// <summary>A card about what lies on a bench begins where the player's own panel does, if that is open: between the two he is seen at work.</summary>
public sealed class OverOwnPanel : Component
{
    private RectTransform rect = null!;
    private float beside;

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        beside = rect.AnchoredPosition.X;
    }

    protected override void OnEnabled() => Place();

    protected override void OnLateFrame() => Place();

    private void Place()
    {
        var bench = ((RectTransform)rect.Parent!).WorldRect;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = PanelAccess.OwnPlace is { } own ? (own.X - bench.X) / Canvas.ScreenScale : beside };
    }
}
