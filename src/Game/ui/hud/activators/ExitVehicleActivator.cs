/*
 * Shows its objects while the player has a vehicle he rides in.
 */
namespace Torvane;

public partial class ExitVehicleActivator : ControlActivator
{
    protected override bool? IsPossible() => Player is { } player ? player.PassengingVehicleEntity is not null : null;
}
