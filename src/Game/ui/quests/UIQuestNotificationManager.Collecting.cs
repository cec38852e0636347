/*
 * Follows the bag for open quests that collect items. OnNonEquipItemsOperation sorts an operation
 * into removal or not and hands each open quest that has a record to CompareCollected, which tells
 * a change or only notes the new count.
 */
using Engine.Net;

namespace Torvane;

// What is collected lies in the bag; the quest itself doesn't change.
public partial class UIQuestNotificationManager
{
    public void OnNonEquipItemsOperation(SyncListOperation operation, int index)
    {
        if (Player is not { } player)
            return;
        var isRemoval = operation is SyncListOperation.Clear or SyncListOperation.RemoveAt or SyncListOperation.RemoveFirst or SyncListOperation.RemoveLast;
        // Operations outside both groups are ignored.
        if (!isRemoval && operation is not (SyncListOperation.Add or SyncListOperation.Insert or SyncListOperation.Set or SyncListOperation.Dirty))
            return;
        for (var i = player.Quests.Count - 1; i >= 0; i--)
        {
            // Quest and record are paired by index; without a record there is nothing to compare.
            if (player.Quests[i] is { isComplete: false } entry && IsInComparingQuestLength(i))
                CompareCollected(player, entry, comparingQuests[i], isRemoval);
        }
    }

    private void CompareCollected(BasePlayerCharacterEntity player, CharacterQuest entry, QuestRecord record, bool isRemoval)
    {
        var tasks = entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? [];
        for (var i = tasks.Length - 1; i >= 0; i--)
        {
            if (tasks[i] is not { taskType: QuestTaskType.CollectItem, itemAmount: { item: { } item, amount: var amount } } || i >= record.tasks.Count)
                continue;
            if (!isRemoval)
            {
                TellProgress(entry, i, record.tasks[i], (formatKeyQuestTaskUpdateCollectItem, formatKeyQuestTaskUpdateCollectItemComplete));
                continue;
            }
            // Noted without a message. If 5 were kept here after falling to 3, a stack that brings
            // back 5 would look like no change.
            record.tasks[i].progress = player.CountNonEquipItems(item.DataId);
            record.tasks[i].isComplete = record.tasks[i].progress >= amount;
            return;
        }
    }
}
