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

    public static bool Want(ItemDropEntity drop, BasePlayerCharacterEntity character) => Want(character, drop.itemDropManager, null);

    /// <summary>For itself, or for what it may leave.</summary>
    public static bool Want(BaseMonsterCharacterEntity beast, BasePlayerCharacterEntity character) =>
        Want(character, beast.CharacterDatabase.ItemDropManager, beast.CharacterDatabase);

    private static bool IsFor(in QuestTask task, ItemDropManager drops, MonsterCharacter? beast) => task.taskType switch
    {
        QuestTaskType.CollectItem => task.itemAmount.item is { } item && drops.MayGive(item),
        QuestTaskType.KillMonster => task.monsterCharacterAmount.monster is { } kind && beast?.CountsAs(kind) == true,
        _ => false,
    };

    private static bool Want(BasePlayerCharacterEntity character, ItemDropManager drops, MonsterCharacter? beast)
    {
        for (var i = 0; i < character.Quests.Count; i++)
        {
            if (character.Quests[i] is not { isComplete: false } entry || entry.GetQuest() is not { } quest)
                continue;
            var tasks = quest.GetTasks(entry.randomTasksIndex);
            for (var j = 0; j < tasks.Length; j++)
            {
                if (!IsFor(tasks[j], drops, beast))
                    continue;
                entry.GetProgress(character, j, out var isDone);
                if (!isDone)
                    return true;
            }
        }
        return false;
    }
}
