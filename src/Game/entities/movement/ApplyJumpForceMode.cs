/*
 * Chooses when a jump's force sets in: immediately or after a wait.
 */
namespace Torvane;

public enum ApplyJumpForceMode
{
    ApplyImmediately = 0,
    ApplyAfterFixedDuration = 1,
    ApplyAfterJumpDuration = 2,
}
