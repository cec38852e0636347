using Torvane;

namespace Brevant;

/// <summary>What the player had better keep: somebody has asked for it, or will as soon as they talk.</summary>
internal static class WantedThings
{
    /// <summary>How many of them, and a line that says so. None: 0.</summary>
    public static (int Amount, string Line) Find(BaseItem? item)
    {
        var (most, who) = (0, "");
        if (item is null || GameInstance.PlayingCharacter is not { } player)
            return (most, who);
        foreach (var quest in GameInstance.Quests.Values)
        {
            var index = player.IndexOfQuest(quest.DataId);
            var isTaken = index >= 0 && !player.Quests[index].isComplete;
            var amount = quest.GetTasks(isTaken ? player.Quests[index].randomTasksIndex : 0)
                .Sum(task => task.taskType == QuestTaskType.CollectItem && task.itemAmount.item == item ? task.itemAmount.amount : 0);
            // What can be had again every day would be named at each sale.
            if (amount > most && (isTaken || quest.repeatType == QuestRepeatType.None && quest.CanReceiveQuest(player)) && FindAsker(quest, isTaken) is { } asker)
                (most, who) = (amount, asker.ShortName);
        }
        return (most, most == 0 ? "" : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_WANTS_SOME"), who, most));
    }

    // Who lives elsewhere, or can't speak, is heard of when the player gets there.
    private static NpcEntity? FindAsker(Quest quest, bool isTaken)
    {
        if (QuestPlaces.FindGiver(quest)?.entityPrefab is not { } asker)
            return null;
        var here = GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") ?? [];
        return isTaken || !asker.isThing && here.Exists(person => person.entityPrefab == asker) ? asker : null;
    }
}
