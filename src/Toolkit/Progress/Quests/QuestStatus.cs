/*
 * Lists a quest's stages; Locked, being 0, is the default.
 */
namespace Toolkit;

public enum QuestStatus
{
    Locked = 0,
    Unlocked = 1,
    Active = 2,
    Completed = 3,
    Rewarded = 4,
}
