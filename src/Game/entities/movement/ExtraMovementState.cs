/*
 * Names one gait at a time: the values are consecutive numbers, not bits, so compare them whole
 * and don't combine them.
 */
namespace Torvane;

public enum ExtraMovementState : byte
{
    None = 0,
    IsSprinting = 1,
    IsWalking = 2,
    IsCrouching = 3,
    IsCrawling = 4,
}
