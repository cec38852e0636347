/*
 * Selects which fields of a QuestTask matter; a default task is KillMonster, without a monster.
 */
namespace Torvane;

public enum QuestTaskType : byte
{
    KillMonster = 0,
    CollectItem = 1,
    TalkToNpc = 2,
    Harvest = 3,
    Crafting = 4,
    Custom = 254,
}
