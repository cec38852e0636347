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
            if (task is { taskType: QuestTaskType.CollectItem, doNotDecreaseItemsOnQuestComplete: false, itemAmount.item: { } item }
                && FindCounting(player, handedIn, item, player.CountNonEquipItems(item.DataId) - task.itemAmount.amount) is { } loser)
                return loser;
        }
        return null;
    }

    private static Quest? FindCounting(BasePlayerCharacterEntity player, Quest handedIn, BaseItem item, int left)
    {
        foreach (var entry in player.Quests)
        {
            if (entry.isComplete || entry.GetQuest() is not { } quest || quest == handedIn)
                continue;
            foreach (var task in quest.GetTasks(entry.randomTasksIndex))
            {
                if (task.taskType == QuestTaskType.CollectItem && task.itemAmount.item == item && task.itemAmount.amount > left)
                    return quest;
            }
        }
        return null;
    }
}
