/*
 * Decides on the player's side whether a vehicle can be entered or attacked, and asks the server
 * for a seat.
 */
namespace Torvane;

/// <summary>A player who reaches it gets in.</summary>
public partial class VehicleEntity
{
    public virtual float GetActivatableDistance() => CurrentGameInstance.conversationDistance;

    public virtual bool ShouldClearTargetAfterActivated() => true;

    public virtual bool ShouldBeAttackTarget() => HasDriver && canBeAttacked && !this.IsDead();

    public virtual bool ShouldNotActivateAfterFollowed() => false;

    public virtual bool CanActivate() => !this.IsDead() && GameInstance.PlayingCharacterEntity is { PassengingVehicleEntity: null };

    public virtual void OnActivate()
    {
        // The first free seat is asked for, so the driver's goes before the others. Nothing is
        // sent when all are taken.
        if (GetAvailableSeat(out var seatIndex))
            GameInstance.PlayingCharacterEntity?.CallServerEnterVehicle(ObjectId, seatIndex);
    }
}
