/*
 * Takes up and completes quests for the playing hero wherever he stands. Visit, held back by a
 * timer and a least level, goes through the game's quests: it tries to complete those he has open,
 * with a reward picked by Choose, and accepts others that the quest itself allows. The two
 * IsWanted overloads read the tasks of his open quests, so that hunting, selling and gem setting
 * can heed what a quest still asks for.
 */
namespace Play;

/// <summary>Takes whatever work is offered to its level, as if people stood at the wayside, and chooses what it lacks as thanks.</summary>
public sealed class AutomaticHelper
{
    /// <summary>Before that the curve of levels is planned without.</summary>
    private const int LeastLevel = 16;

    private double nextVisit;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    public int Done { get; private set; }

    /// <summary>
    /// Worked out anew at each read, so a quest that was just completed drops out at once; one
    /// without quest data gives no tasks.
    /// </summary>
    private static IEnumerable<QuestTask> Tasks =>
        Hero.Quests.Where(entry => !entry.isComplete).SelectMany(entry => entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? []);

    /// <summary>Itself, or what it leaves behind.</summary>
    public static bool IsWanted(BaseMonsterCharacterEntity monster) => Tasks.Any(task =>
        task.taskType == QuestTaskType.KillMonster && task.monsterCharacterAmount.monster?.DataId == monster.DataId
        || task.taskType == QuestTaskType.CollectItem && Hero.CountNonEquipItems(task.itemAmount.item!.DataId) < task.itemAmount.amount
            && (monster.CharacterDatabase as MonsterCharacter)?.ItemDropManager.randomItems.Any(drop => drop.item == task.itemAmount.item) == true);

    public static bool IsWanted(BaseItem item) => Tasks.Any(task => task.taskType == QuestTaskType.CollectItem && task.itemAmount.item == item);

    public void Visit()
    {
        if (Time.UnscaledNow < nextVisit || Hero.Level < LeastLevel)
            return;
        nextVisit = Time.UnscaledNow + 30;
        foreach (var quest in GameInstance.Quests.Values)
        {
            // A negative index means that he doesn't hold it. A held quest that is complete falls
            // through to CanReceiveQuest.
            if (Hero.IndexOfQuest(quest.DataId) is >= 0 and var index && !Hero.Quests[index].isComplete)
                Done += Hero.CompleteQuest(quest.DataId, Choose(quest)) ? 1 : 0;
            else if (quest.CanReceiveQuest(Hero))
                Hero.AcceptQuest(quest.DataId);
        }
    }

    private static byte Choose(Quest quest)
    {
        var offered = quest.selectableRewardItems ?? [];
        // FindIndex gives -1 when nothing offered is better, and Max turns that into 0, the first
        // reward.
        return (byte)Math.Max(0, Array.FindIndex(offered, reward => reward.item is IEquipmentItem equipment && AutomaticPlayer.IsBetter(equipment)));
    }
}
