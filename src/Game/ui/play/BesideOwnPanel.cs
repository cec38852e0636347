namespace Brevant;

/// <summary>
/// A card stands beside the panel that the player has open, and in its place if there is none. Where somebody serves him between two panels, it
/// hides neither of them: he works with both.
/// </summary>
public sealed class BesideOwnPanel : PlacedByPanels
{
    private const float Alone = -20; // where those panels end

    protected override float FindPlace() => PanelAccess.OwnPlace is null && !PanelAccess.IsMiddleTaken ? Alone : Usual;
}
