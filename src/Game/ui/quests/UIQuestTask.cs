/*
 * Shows one quest task as a line of text with its title, progress and target. UpdateData hands the
 * wanted thing to the StoryTip, if there is one, then picks a pair of formats, a title and a
 * target by task type. Write chooses the ongoing or the finished format, and
 * UpdateCustomDescription may then replace the result with the task's own wording. Custom tasks
 * skip those steps and supply their finished text themselves.
 */
using Brevant;

namespace Torvane;

/// <summary>A line that says what is to be done, and how much of it is.</summary>
public partial class UIQuestTask : UISelectionEntry<UIQuestTaskData>
{
    public UILocaleKeySetting formatKeyTaskKillMonster = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_KILL_MONSTER);
    public UILocaleKeySetting formatKeyTaskHarvest = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_HARVEST);
    public UILocaleKeySetting formatKeyTaskCraft = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_CRAFT);
    public UILocaleKeySetting formatKeyTaskKillMonsterComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_KILL_MONSTER_COMPLETE);
    public UILocaleKeySetting formatKeyTaskHarvestComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_HARVEST_COMPLETE);
    public UILocaleKeySetting formatKeyTaskCraftComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_CRAFT_COMPLETE);
    public UILocaleKeySetting formatKeyTaskCollectItem = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_COLLECT_ITEM);
    public UILocaleKeySetting formatKeyTaskCollectItemComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_COLLECT_ITEM_COMPLETE);
    public UILocaleKeySetting formatKeyTaskTalkToNpc = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_TALK_TO_NPC);
    public UILocaleKeySetting formatKeyTaskTalkToNpcComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_TALK_TO_NPC_COMPLETE);
    public TextWrapper? uiTextTaskDescription;

    public QuestTask QuestTask => Data.questTask;

    public int Progress => Data.progress;

    protected override void UpdateData()
    {
        // Without a label nothing happens, not even the tip. Write relies on this check when it
        // uses the label without testing it.
        if (uiTextTaskDescription is null)
            return;
        var (task, progress) = (QuestTask, Progress);
        Get<StoryTip>()?.Tell(FindWanted(task));
        switch (task.taskType)
        {
            case QuestTaskType.KillMonster:
                var (monster, kills) = (task.monsterCharacterAmount.monster, task.monsterCharacterAmount.amount);
                // Reaching the target is enough: with 10 wanted, 9 reads as ongoing, 10 and 12 as
                // complete.
                Write(formatKeyTaskKillMonster, formatKeyTaskKillMonsterComplete, progress >= kills, TitleOf(monster), kills);
                break;
            case QuestTaskType.CollectItem:
                var (item, amount) = (task.itemAmount.item, task.itemAmount.amount);
                Write(formatKeyTaskCollectItem, formatKeyTaskCollectItemComplete, progress >= amount, TitleOf(item), amount);
                break;
            case QuestTaskType.TalkToNpc:
                var title = task.npcEntity?.Title ?? LanguageManager.GetUnknowTitle();
                // With completeAfterTalked set, the line keeps its ongoing form even at progress
                // 1. The target is a fixed 1, since the task holds no amount for this type.
                Write(formatKeyTaskTalkToNpc, formatKeyTaskTalkToNpcComplete, progress > 0 && !task.completeAfterTalked, title, 1);
                break;
            case QuestTaskType.Harvest:
                Write(formatKeyTaskHarvest, formatKeyTaskHarvestComplete, progress >= task.Value, task.Harvestable?.Title ?? "", task.Value);
                break;
            case QuestTaskType.Crafting:
                Write(formatKeyTaskCraft, formatKeyTaskCraftComplete, progress >= task.Value, task.CraftItem?.PlainTitle ?? "", task.Value);
                break;
            // Without a playing character this case doesn't match, and the label keeps the text it
            // had.
            case QuestTaskType.Custom when GameInstance.PlayingCharacter is { } character:
                uiTextTaskDescription.text = task.customQuestTask?.GetTaskDescription(character, progress) ?? "";
                break;
        }
    }

    /// <summary>
    /// The first arm has to stay first: a riddle that wants an item would otherwise match the
    /// CollectItem arm, and the tip would be handed the very answer.
    /// </summary>
    private static BaseGameData? FindWanted(in QuestTask task) => task switch
    {
        { isRiddle: true } or { useCustomDescription: true } => null,
        { taskType: QuestTaskType.KillMonster } => task.monsterCharacterAmount.monster,
        { taskType: QuestTaskType.CollectItem } => task.itemAmount.item,
        { taskType: QuestTaskType.Crafting } => task.CraftItem,
        _ => null,
    };

    private static string TitleOf(BaseGameData? wanted) => wanted?.PlainTitle ?? LanguageManager.GetUnknowTitle();

    private void Write(in UILocaleKeySetting ongoing, in UILocaleKeySetting done, bool isDone, string title, int target)
    {
        uiTextTaskDescription!.text = Fill((isDone ? done : ongoing).ToFormat(), QuestTask.OwnName ?? title, target);
        // Has to follow the standard text, because it overwrites it. If the task has no wording
        // for this state, the standard text stays.
        UpdateCustomDescription(isDone, title, Progress, target);
    }

    /// <summary>Some tasks have words of their own.</summary>
    public void UpdateCustomDescription(bool isComplete, string objectTitle, int progress, int target)
    {
        if (isComplete && QuestTask.useCustomCompletedDescription)
            uiTextTaskDescription?.text = Fill(QuestTask.CustomCompletedDescription, objectTitle, target);
        else if (!isComplete && QuestTask.useCustomDescription)
            uiTextTaskDescription?.text = Fill(QuestTask.CustomDescription, objectTitle, target);
    }

    /// <summary>
    /// The arguments go in as title, progress, target, and custom descriptions have to count on the
    /// same order. Progress isn't capped: 12 of 10 is passed on as 12.
    /// </summary>
    private string Fill(string format, string title, int target) =>
        TextFormat.Format(format, title, TextFormat.Number(Progress, "N0"), TextFormat.Number(target, "N0"));
}
