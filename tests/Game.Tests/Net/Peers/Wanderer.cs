/*
 * Gives an entity fixed speeds and two switches, isHeld and isExhausted, that forbid moving and
 * sprinting. Jumping and turning are allowed whatever the switches say.
 */
namespace Net;

/// <summary>Walks 5 m a second, sprints 9 and crawls 1.</summary>
public sealed class Wanderer : BaseGameEntity
{
    public bool isHeld;
    public bool isExhausted;

    public override EntityInfo GetInfo() => new(nameof(Wanderer), ObjectId, $"{ObjectId}", 0, 0, 0, 0, false);

    /// <summary>
    /// Only the extra state decides: sprinting gives 9 even when movementState is empty.
    /// </summary>
    public override float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState) =>
        extraMovementState switch
        {
            ExtraMovementState.IsSprinting => 9,
            ExtraMovementState.IsCrawling => 1,
            _ => 5,
        };

    protected override bool CanMove_Implementation() => !isHeld;

    /// <summary>
    /// Sprinting needs the grounded flag as well, so an entity in the air is refused even when it
    /// isn't exhausted.
    /// </summary>
    protected override bool CanSprint_Implementation() => !isExhausted && MovementState.Has(MovementState.IsGrounded);

    protected override bool CanJump_Implementation() => true;

    protected override bool CanTurn_Implementation() => true;
}
