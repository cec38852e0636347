namespace Play;

/// <summary>Takes whatever work is offered to its level, as if people stood at the wayside, and chooses what it lacks as thanks.</summary>
public sealed class AutomaticHelper
{
    /// <summary>Before that the curve of levels is planned without.</summary>
    private const int LeastLevel = 16;

    private double nextVisit;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    public int Done { get; private set; }

    public static bool IsWanted(BaseMonsterCharacterEntity monster) =>
        Hero.Quests.Any(entry => !entry.isComplete && entry.GetQuest()?.GetTasks(entry.randomTasksIndex)
            .Any(task => task.taskType == QuestTaskType.KillMonster && task.monsterCharacterAmount.monster?.DataId == monster.DataId) == true);

    public void Visit()
    {
        if (Time.UnscaledNow < nextVisit || Hero.Level < LeastLevel)
            return;
        nextVisit = Time.UnscaledNow + 30;
        foreach (var quest in GameInstance.Quests.Values)
        {
            if (Hero.IndexOfQuest(quest.DataId) is >= 0 and var index && !Hero.Quests[index].isComplete)
                Done += Hero.CompleteQuest(quest.DataId, Choose(quest)) ? 1 : 0;
            else if (quest.CanReceiveQuest(Hero))
                Hero.AcceptQuest(quest.DataId);
        }
    }

    private static byte Choose(Quest quest)
    {
        var offered = quest.selectableRewardItems ?? [];
        return (byte)Math.Max(0, Array.FindIndex(offered, reward => reward.item is IEquipmentItem equipment && AutomaticPlayer.IsBetter(equipment)));
    }
}
