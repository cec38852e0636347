/*
 * Asks about bits of a movement state: Has wants every bit of the flag, while HasDirectionMovement
 * is content with any one direction, so Forward | IsJump passes.
 */
namespace Torvane;

public static partial class MovementStateExtensions
{
    private const MovementState Directions = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;

    public static bool Has(this MovementState self, MovementState flag) => (self & flag) == flag;

    public static bool HasDirectionMovement(this MovementState self) => (self & Directions) != 0;
}
