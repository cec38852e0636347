namespace Net;

/// <summary>Walks 5 m a second.</summary>
public sealed class Wanderer : BaseGameEntity
{
    public override EntityInfo GetInfo() => new(nameof(Wanderer), ObjectId, $"{ObjectId}", 0, 0, 0, 0, false);

    public override float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState) => 5;

    protected override bool CanMove_Implementation() => true;

    protected override bool CanJump_Implementation() => true;

    protected override bool CanTurn_Implementation() => true;
}
