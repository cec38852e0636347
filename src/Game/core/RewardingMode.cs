/*
 * Chooses whether rewards are given at once or dropped on the ground.
 */
namespace Torvane;

public enum RewardingMode
{
    Immediately = 0,
    DropOnGround = 1,
}
