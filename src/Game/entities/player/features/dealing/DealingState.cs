/*
 * Orders the steps of a trade, from none to confirmed.
 */
namespace Torvane;

public enum DealingState : byte
{
    None = 0,
    Dealing = 1,
    LockDealing = 2,
    ConfirmDealing = 3,
}
