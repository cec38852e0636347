/*
 * Builds up what an owner wants, one change at a time, and then tells whether the result is worth
 * sending. Each setter takes the pending input, or null to begin from where the entity is now, and
 * returns a changed copy; the input is a struct, so the caller must keep what comes back. Most
 * setters go through Begin, which takes back a stop. DifferInputEnoughToSend compares two inputs
 * and gives the flags that the input writers need.
 */
namespace Torvane;

/// <summary>
/// Changes a pending input, or begins one. Any change but a stop means that the entity goes on.
/// </summary>
public static partial class EntityMovementInputExtension
{
    /// <summary>
    /// Serves as the limit for both the distance and the angle. A difference has to be greater than
    /// this to count, so a shift of 0.005 isn't told.
    /// </summary>
    private const float LeastChange = 0.01f;

    /// <summary>
    /// Only the place and the rotation come from the entity. The movement state, gait and flat
    /// direction start at their defaults, not at what the entity is doing.
    /// </summary>
    public static EntityMovementInput InitInput(this IEntityMovement entityMovement) =>
        new() { Position = entityMovement.Entity.EntityTransform.Position, Rotation = entityMovement.Entity.EntityTransform.Rotation };

    /// <summary>
    /// Doesn't go through Begin, so a pending stop stays.
    /// </summary>
    public static EntityMovementInput SetInputIsKeyMovement(this IEntityMovement entityMovement, EntityMovementInput? input, bool isKeyMovement) =>
        (input ?? entityMovement.InitInput()) with { IsKeyMovement = isKeyMovement };

    /// <summary>A jump that was asked for stays.</summary>
    public static EntityMovementInput SetInputMovementState(this IEntityMovement entityMovement, EntityMovementInput? input, MovementState movementState)
    {
        var changed = Begin(entityMovement, input);
        // The old directions are replaced and only the jump is carried over: IsJump | Right (72)
        // set to Forward (1) gives 65.
        changed.MovementState = movementState | (changed.MovementState & MovementState.IsJump);
        // The gait was checked against the former directions, so it has to be checked again: a
        // sprint becomes None once no direction is left.
        changed.ExtraMovementState = entityMovement.ValidateExtraMovementState(changed.MovementState, changed.ExtraMovementState);
        return changed;
    }

    /// <summary>Nobody jumps in a flat game.</summary>
    public static EntityMovementInput SetInputMovementState2D(this IEntityMovement entityMovement, EntityMovementInput? input, MovementState movementState)
    {
        var changed = Begin(entityMovement, input);
        // Replaces all the bits, a pending jump included.
        changed.MovementState = movementState;
        changed.ExtraMovementState = entityMovement.ValidateExtraMovementState(changed.MovementState, changed.ExtraMovementState);
        return changed;
    }

    public static EntityMovementInput SetInputJump(this IEntityMovement entityMovement, EntityMovementInput? input)
    {
        var changed = Begin(entityMovement, input);
        changed.MovementState |= MovementState.IsJump;
        return changed;
    }

    public static EntityMovementInput ClearInputJump(this IEntityMovement entityMovement, EntityMovementInput? input)
    {
        var changed = Begin(entityMovement, input);
        changed.MovementState &= ~MovementState.IsJump;
        return changed;
    }

    public static EntityMovementInput SetInputExtraMovementState(
        this IEntityMovement entityMovement, EntityMovementInput? input, ExtraMovementState extraMovementState)
    {
        var changed = Begin(entityMovement, input);
        // Checks against the directions in the pending input, not those of the entity. Set the
        // movement state first: in a fresh input it is None, and sprinting or walking would come
        // out as None.
        changed.ExtraMovementState = entityMovement.ValidateExtraMovementState(changed.MovementState, extraMovementState);
        return changed;
    }

    public static EntityMovementInput SetInputPosition(this IEntityMovement entityMovement, EntityMovementInput? input, Vector3 position) =>
        Begin(entityMovement, input) with { Position = position };

    /// <summary>
    /// Keeps X and Z of the pending input, or of the entity if there is none.
    /// </summary>
    public static EntityMovementInput SetInputYPosition(this IEntityMovement entityMovement, EntityMovementInput? input, float yPosition)
    {
        var changed = Begin(entityMovement, input);
        changed.Position.Y = yPosition;
        return changed;
    }

    public static EntityMovementInput SetInputRotation(this IEntityMovement entityMovement, EntityMovementInput? input, Quaternion rotation) =>
        Begin(entityMovement, input) with { Rotation = rotation };

    public static EntityMovementInput SetInputDirection2D(this IEntityMovement entityMovement, EntityMovementInput? input, Vector2 direction) =>
        Begin(entityMovement, input) with { Direction2D = direction };

    /// <summary>
    /// Sets only the flag; the place, rotation and states already gathered stay. Any later setter
    /// that uses Begin takes the stop back.
    /// </summary>
    public static EntityMovementInput SetInputStop(this IEntityMovement entityMovement, EntityMovementInput? input) =>
        (input ?? entityMovement.InitInput()) with { IsStopped = true };

    /// <summary>A steered entity always has something to tell; one on its way to a place only if that changes.</summary>
    public static bool DifferInputEnoughToSend(
        this IEntityMovement entityMovement,
        EntityMovementInput? oldInput,
        EntityMovementInput? newInput,
        out EntityMovementInputState state
    )
    {
        state = EntityMovementInputState.None;
        if (newInput is not { } now)
            return false;
        if (now.IsKeyMovement)
            state |= EntityMovementInputState.IsKeyMovement;
        if (oldInput is not { } before)
        {
            // With nothing to compare to, place and rotation count as changed, so the first input
            // is sent even if the entity hasn't moved.
            state |= EntityMovementInputState.PositionChanged | EntityMovementInputState.RotationChanged;
            if (now.IsStopped)
                state |= EntityMovementInputState.IsStopped;
            return true;
        }
        // Only the change to a stop is told; a second stopped input in a row doesn't raise the
        // flag again.
        if (now.IsStopped && !before.IsStopped)
            state |= EntityMovementInputState.IsStopped;
        if (Vector3.Distance(now.Position, before.Position) > LeastChange)
            state |= EntityMovementInputState.PositionChanged;
        if (Angles.Between(now.Rotation, before.Rotation) > LeastChange)
            state |= EntityMovementInputState.RotationChanged;
        // A jump or teleport counts for as long as its bit is set, even if the former input had it
        // too. A gait counts only when it differs.
        if ((now.MovementState & (MovementState.IsJump | MovementState.IsTeleport)) != 0 || now.ExtraMovementState != before.ExtraMovementState)
            state |= EntityMovementInputState.Other;
        return state != EntityMovementInputState.None;
    }

    private static EntityMovementInput Begin(IEntityMovement entityMovement, EntityMovementInput? input) =>
        (input ?? entityMovement.InitInput()) with { IsStopped = false };
}
