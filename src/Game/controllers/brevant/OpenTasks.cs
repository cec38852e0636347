namespace Torvane;

/// <summary>What a character's quests still ask for.</summary>
internal static class OpenTasks
{
    public static bool Want(HarvestableEntity work, BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.Quests.Count; i++)
        {
            if (character.Quests[i] is { isComplete: false } entry
                && Brevant.QuestPlaces.Of(entry) is { Place: not null, IsWanted: { } isWanted }
                && isWanted(work))
                return true;
        }
        return false;
    }

    public static bool Want(ItemDropEntity drop, BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.Quests.Count; i++)
        {
            if (character.Quests[i] is not { isComplete: false } entry || entry.GetQuest() is not { } quest)
                continue;
            var tasks = quest.GetTasks(entry.randomTasksIndex);
            for (var j = 0; j < tasks.Length; j++)
            {
                if (tasks[j].taskType != QuestTaskType.CollectItem || tasks[j].itemAmount.item is not { } item || !drop.itemDropManager.MayGive(item))
                    continue;
                entry.GetProgress(character, j, out var isDone);
                if (!isDone)
                    return true;
            }
        }
        return false;
    }
}
