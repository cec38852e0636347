/*
 * Measures how far a quest's tasks have come and records kills, harvests and crafts towards them.
 * The Add and TryAdd methods raise counters in ObjectiveCompleted, keyed by data id, and
 * GetProgress reads them back by the same key. Collected items aren't counted that way but looked
 * up in the inventory at each call. IsAllTasksDone asks GetProgress about each task, and handing
 * in adds the check of the right person.
 */
namespace Torvane;

public partial class CharacterQuest
{
    public int CountObjectives(int dataId) => ObjectiveCompleted.GetValueOrDefault(dataId);

    public int GetProgress(IPlayerCharacterData? character, int taskIndex, out bool isComplete) =>
        GetProgress(character, taskIndex, out _, out _, out isComplete);

    /// <summary>
    /// Without a quest, an existing character or a valid index, it returns 0 with an empty title
    /// and incomplete.
    /// </summary>
    public int GetProgress(IPlayerCharacterData? character, int taskIndex, out string targetTitle, out int targetProgress, out bool isComplete)
    {
        targetTitle = "";
        targetProgress = 0;
        isComplete = false;
        if (GetQuest() is not { } quest || !character.Exists())
            return 0;
        var tasks = quest.GetTasks(randomTasksIndex);
        if (taskIndex < 0 || taskIndex >= tasks.Length)
            return 0;

        var task = tasks[taskIndex];
        int progress;
        switch (task.taskType)
        {
            case QuestTaskType.KillMonster:
                var monster = task.monsterCharacterAmount.monster;
                targetTitle = monster?.Title ?? "";
                targetProgress = task.monsterCharacterAmount.amount;
                progress = monster is null ? 0 : CountObjectives(monster.DataId);
                break;
            case QuestTaskType.CollectItem:
                var item = task.itemAmount.item;
                targetTitle = item?.PlainTitle ?? "";
                targetProgress = task.itemAmount.amount;
                // Counts what the character holds now, so progress drops again when items leave
                // the inventory.
                progress = item is null ? 0 : character.CountNonEquipItems(item.DataId);
                break;
            case QuestTaskType.TalkToNpc:
                targetTitle = task.npcEntity?.Title ?? "";
                targetProgress = 1;
                // With completeAfterTalked the talk is itself the handing in, so the task counts
                // as done beforehand; IsAllTasksDoneAndIsCompletingTarget checks the person.
                progress = task.completeAfterTalked || CompletedTasks.Contains(taskIndex) ? 1 : 0;
                break;
            case QuestTaskType.Harvest:
                targetTitle = task.Harvestable?.Title ?? "";
                targetProgress = task.Value;
                // A task that names no harvestable reads key 0, the one under which
                // TryAddHarvestable counts any harvest.
                progress = CountObjectives(task.Harvestable?.DataId ?? 0);
                break;
            case QuestTaskType.Crafting:
                targetTitle = GetCraftTitle(quest, task.CraftItem);
                targetProgress = task.Value;
                progress = CountObjectives(task.CraftItem?.DataId ?? 0);
                break;
            case QuestTaskType.Custom when task.customQuestTask is { } custom:
                // Returns at once: a custom task decides its own completion, and owning something
                // doesn't change it.
                return custom.GetTaskProgress(character, quest, taskIndex, out targetTitle, out targetProgress, out isComplete);
            default:
                return 0;
        }
        // Owning a like item lifts progress to the target, 2 of 5 becoming 5, while a count
        // already above it stays.
        if (task.doneByOwning is { } thing && character.OwnsOneLike(thing))
            progress = Math.Max(progress, targetProgress);
        isComplete = progress >= targetProgress;
        return progress;
    }

    /// <summary>
    /// The out value covers just the tasks looked at before the first unfinished one, so it is
    /// complete only when the result is true. A quest with no tasks counts as done.
    /// </summary>
    public bool IsAllTasksDone(IPlayerCharacterData? character, out bool hasCompleteAfterTalkedTask)
    {
        hasCompleteAfterTalkedTask = false;
        if (GetQuest() is not { } quest || !character.Exists())
            return false;
        var tasks = quest.GetTasks(randomTasksIndex);
        for (var i = 0; i < tasks.Length; i++)
        {
            GetProgress(character, i, out var isTaskComplete);
            if (!isTaskComplete)
                return false;
            hasCompleteAfterTalkedTask |= tasks[i].EndsWithTalk;
        }
        return true;
    }

    /// <summary>Whether the quest can be handed in at this person.</summary>
    public bool IsAllTasksDoneAndIsCompletingTarget(IPlayerCharacterData? character, NpcEntity? npcEntity)
    {
        if (!IsAllTasksDone(character, out var hasCompleteAfterTalkedTask))
            return false;
        // With no task that ends in a talk, anyone will do, even no one at all.
        if (!hasCompleteAfterTalkedTask)
            return true;
        foreach (var task in GetQuest()!.GetTasks(randomTasksIndex))
        {
            if (task.EndsWithTalk && (!npcEntity.Exists() || npcEntity.EntityId != task.npcEntity?.EntityId))
                return false;
        }
        return true;
    }

    /// <summary>
    /// The kin is tried only if the monster itself wasn't counted, so one kill can't score under
    /// both ids.
    /// </summary>
    public bool AddKillMonster(BaseMonsterCharacterEntity monsterEntity, int killCount) =>
        AddKillMonster(monsterEntity.DataId, killCount)
        || monsterEntity.CharacterDatabase.countsAs is { } kin && AddKillMonster(kin.DataId, killCount);

    /// <summary>
    /// Returns whether the kill counted, which the overload above relies on.
    /// </summary>
    public bool AddKillMonster(int monsterDataId, int killCount) =>
        GetObjectives(QuestTaskType.KillMonster) is { } objectives && objectives.Contains(monsterDataId) && Count(monsterDataId, killCount);

    public bool TryAddHarvestable(int dataId, int count)
    {
        if (GetObjectives(QuestTaskType.Harvest) is not { Count: > 0 } objectives)
            return false;
        // Objective 0 stands for any harvestable, so the count goes under 0 whatever was
        // harvested.
        if (objectives.Contains(0))
            return Count(0, count);
        return objectives.Contains(dataId) && Count(dataId, count);
    }

    /// <summary>The currency is the one that the craft earned.</summary>
    public bool TryAddCraft(BaseItem baseItem, int count, string currencyId)
    {
        // The check for an empty set also protects First below, which would throw on one.
        if (GetObjectives(QuestTaskType.Crafting) is not { Count: > 0 } objectives)
            return false;
        var key = objectives.First();
        // Key 0 accepts any craft that earned the quest's first reward currency. Otherwise the
        // item must be an objective or have an Id containing the wanted one: "IronSword" counts
        // for "Sword".
        var fits = key == 0
            ? GetRewardCurrencyId(_cacheQuest!) is { } rewardId && rewardId == currencyId
            : objectives.Contains(baseItem.DataId)
                || GameInstance.Items.TryGetValue(key, out var wanted) && baseItem.Id.Contains(wanted.Id, StringComparison.Ordinal);
        // Counts under the objective's key, not the crafted item's id, because GetProgress looks
        // for the task's own item.
        return fits && Count(key, count);
    }

    // The quest's main task is only known once its objectives are.
    private HashSet<int>? GetObjectives(QuestTaskType mainTask)
    {
        var objectives = GetQuest()?.CacheObjectiveIds;
        return objectives is not null && _cacheQuest!.MainTask == mainTask ? objectives : null;
    }

    /// <summary>
    /// Returns true in all cases so that it can end a chain of conditions.
    /// </summary>
    private bool Count(int objective, int count)
    {
        ObjectiveCompleted[objective] = CountObjectives(objective).Increase(count);
        return true;
    }

    /// <summary>
    /// A task without a titled item is described by what its reward currency suggests, in line with
    /// the key 0 case of TryAddCraft.
    /// </summary>
    private static string GetCraftTitle(Quest quest, BaseItem? item)
    {
        if (!string.IsNullOrEmpty(item?.PlainTitle))
            return item.PlainTitle;
        return GetRewardCurrencyId(quest) switch
        {
            "CraftingPoint" => LanguageManager.Translate("any material"),
            "CookingPoint" or "HerbalismPoint" => LanguageManager.Translate("any food"),
            _ => "",
        };
    }

    /// <summary>
    /// Only the first reward currency matters; null means there is none.
    /// </summary>
    private static string? GetRewardCurrencyId(Quest quest) =>
        quest.rewardCurrencies.Length > 0 ? quest.rewardCurrencies[0].currency?.Id : null;
}
