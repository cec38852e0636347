using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// A card stands beside the panel that the player has open, and in its place if there is none. Where somebody serves him between two panels, it
/// lies over that one's: never over the hero.
/// </summary>
public sealed class BesideOwnPanel : PlacedByPanels
{
    private const float Alone = -20; // where those panels end

    protected override float FindPlace() =>
        PanelAccess.OwnPlace is null && !PanelAccess.IsMiddleTaken ? Alone
        : PanelAccess.OwnPlace is not null && PanelAccess.OthersPlace is { } others ? (others.Right - Screen.Width) / Canvas.ScreenScale
        : Usual;
}
