/*
 * Works out how quests compete for the same items in the player's bag. FindLoser looks ahead to a
 * hand-in, while FindShared and CountLeft split what is owned now, serving quests in the order of
 * player.Quests: whatever stands before an entry counts as older and takes its share first.
 * Nothing is stored or changed here, so each answer holds only for the bag and quest list at the
 * time of the call.
 */
namespace Torvane;

/// <summary>What is handed in for one quest may be what another counts.</summary>
internal static class SharedGoods
{
    /// <summary>The quest that would then count fewer than now.</summary>
    public static Quest? FindLoser(BasePlayerCharacterEntity player, Quest handedIn)
    {
        var index = player.IndexOfQuest(handedIn.DataId);
        if (index < 0 || player.Quests[index] is not { isComplete: false } entry || !entry.IsAllTasksDone(player, out _))
            return null;
        foreach (var task in handedIn.GetTasks(entry.randomTasksIndex))
        {
            // The last argument is what stays in the bag after the hand-in: with 10 owned and 6
            // taken, 4 are left, so another quest that wants 5 is returned and one that wants 4 is
            // not.
            if (FindTaken(task) is { } item
                && FindCounting(player, handedIn, item, player.CountNonEquipItems(item.DataId) - task.itemAmount.amount) is { } loser)
                return loser;
        }
        return null;
    }

    /// <summary>What this quest and an older one both take, as long as there isn't enough for both. Otherwise: null.</summary>
    public static (Quest Older, int Owned, int Wanted)? FindShared(BasePlayerCharacterEntity player, CharacterQuest entry)
    {
        if (entry.isComplete || entry.GetQuest() is not { } quest)
            return null;
        foreach (var task in quest.GetTasks(entry.randomTasksIndex))
        {
            if (FindTaken(task) is not { } item)
                continue;
            var (owned, wanted) = (player.CountNonEquipItems(item.DataId), task.itemAmount.amount);
            foreach (var older in player.Quests)
            {
                // Reaching the entry itself ends the search, since later quests have no claim
                // before it.
                if (older.dataId == entry.dataId)
                    break;
                if (CountTaken(older, item) is not (> 0 and var taken))
                    continue;
                wanted += taken;
                // The first older quest that takes the item decides: 5 wanted here and 4 there
                // give (older, 7, 9) with 7 owned, but null with 9.
                return wanted > owned ? (older.GetQuest()!, owned, wanted) : null;
            }
        }
        return null;
    }

    /// <summary>How much there is for a task once the older quests have theirs.</summary>
    public static int CountLeft(BasePlayerCharacterEntity player, CharacterQuest entry, in QuestTask task, int progress)
    {
        if (FindTaken(task) is not { } item)
            return progress;
        var left = player.CountNonEquipItems(item.DataId);
        foreach (var older in player.Quests)
        {
            if (older.dataId == entry.dataId)
                break;
            left -= CountTaken(older, item);
        }
        // Older claims can exceed what is owned, so 7 owned and 10 claimed gives 0 rather than -3.
        // The upper bound keeps the result from passing the task's own progress.
        return Math.Clamp(left, 0, progress);
    }

    private static int CountTaken(CharacterQuest entry, BaseItem item)
    {
        var count = 0;
        if (!entry.isComplete && entry.GetQuest() is { } quest)
        {
            // Adds up, because several tasks of one quest may take the same item.
            foreach (var task in quest.GetTasks(entry.randomTasksIndex))
                count += FindTaken(task) == item ? task.itemAmount.amount : 0;
        }
        return count;
    }

    /// <summary>
    /// Null for tasks that leave the bag as it is, which callers skip.
    /// </summary>
    private static BaseItem? FindTaken(in QuestTask task) =>
        task is { taskType: QuestTaskType.CollectItem, doNotDecreaseItemsOnQuestComplete: false } ? task.itemAmount.item : null;

    private static Quest? FindCounting(BasePlayerCharacterEntity player, Quest handedIn, BaseItem item, int left)
    {
        foreach (var entry in player.Quests)
        {
            if (entry.isComplete || entry.GetQuest() is not { } quest || quest == handedIn)
                continue;
            foreach (var task in quest.GetTasks(entry.randomTasksIndex))
            {
                // Unlike FindTaken, this includes tasks that don't use up their items, as they too
                // count what is in the bag.
                if (task.taskType == QuestTaskType.CollectItem && task.itemAmount.item == item && task.itemAmount.amount > left)
                    return quest;
            }
        }
        return null;
    }
}
