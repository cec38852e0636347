/*
 * Combines directions and conditions as bits; all eight bits of the byte are taken, and the
 * messages send just that byte.
 */
namespace Torvane;

[Flags]
public enum MovementState : byte
{
    None = 0,
    Forward = 1,
    Backward = 2,
    Left = 4,
    Right = 8,
    IsGrounded = 16,
    IsUnderWater = 32,
    IsJump = 64,
    IsTeleport = 128,
}
