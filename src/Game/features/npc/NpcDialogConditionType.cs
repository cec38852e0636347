/*
 * Tells NpcDialogCondition.IsPass which test to make; the two custom kinds hand the question to
 * other code.
 */
namespace Torvane;

public enum NpcDialogConditionType : byte
{
    LevelMoreThanOrEqual = 0,
    LevelLessThanOrEqual = 1,
    QuestNotStarted = 2,
    QuestOngoing = 3,
    QuestTasksCompleted = 4,
    QuestCompleted = 5,
    FactionIs = 6,
    PlayerCharacterIs = 7,
    CustomByScriptableObject = 253,
    CustomByCallback = 254,
}
