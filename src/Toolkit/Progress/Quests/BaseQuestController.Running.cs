/*
 * Keeps the running quests in three dictionaries: questDict by id, typeQuestDict by the type of
 * their definition, and questConditionDict with their conditions by condition type. Add fills all
 * three and Remove undoes it, both looking up the definition in masterDict, so Init must come
 * first. The Process methods read these dictionaries to find what to check, and the status queries
 * only filter them.
 */
namespace Toolkit;

// Which quests are running.
public abstract partial class BaseQuestController<tData, tMaster, tRequirement, tCondition, tReward>
{
    public virtual void Add(tData[]? questsData)
    {
        if (questsData is { Length: > 0 })
            Array.ForEach(questsData, Add);
        else
            Log.Error("Quest Controller AddQuest: quests data input is empty.");
    }

    public virtual void Add(tData newQuest)
    {
        // The first quest with an id wins; a second is reported and leaves the dictionaries as
        // they were.
        if (!questDict.TryAdd(newQuest.id, newQuest))
        {
            Log.Error($"Quest Controller AddQuest: duplicate quest id {newQuest.questId}");
            return;
        }
        if (!masterDict.TryGetValue(newQuest.id, out var master))
        {
            Log.Error($"Quest Controller AddQuest: master {newQuest.questId} not found.");
            return;
        }
        ListOf(typeQuestDict, master.type).Add(newQuest);
        // The lists hold the definition's own condition objects, not copies, so Remove can find
        // them again through the same definition.
        foreach (var condition in master.questConditions ?? [])
            ListOf(questConditionDict, condition.type).Add(condition);
    }

    public virtual void Remove(tData data) => Remove(data.id);

    public virtual void Remove(string questId)
    {
        if (GetDataByQuestId(questId) is { } data)
            Remove(data.id);
    }

    public virtual void Remove(uint id)
    {
        // An id that isn't running is no error and changes nothing.
        if (!questDict.Remove(id, out var data))
            return;
        if (!masterDict.TryGetValue(id, out var master))
        {
            Log.Error($"Quest Controller AddQuest: master {id} not found.");
            return;
        }
        // A list that becomes empty stays in its dictionary, so ProcessByType and
        // ProcessByMechanic don't report a type that has merely run out of quests.
        typeQuestDict.GetValueOrDefault(master.type)?.Remove(data);
        foreach (var condition in master.questConditions ?? [])
            questConditionDict.GetValueOrDefault(condition.type)?.Remove(condition);
    }

    public virtual tData? GetDataByQuestId(string questId) => questDict.Values.FirstOrDefault(data => data.questId == questId);

    /// <summary>
    /// Locked is also the answer for a quest that was never added or has been removed, whatever
    /// status its data holds.
    /// </summary>
    public virtual QuestStatus GetStatus(uint id) => questDict.GetValueOrDefault(id)?.status ?? QuestStatus.Locked;

    public virtual uint[] GetQuestIdByStatus(QuestStatus status) => Ids(questDict.Values, status);

    public virtual uint[] GetQuestIdByStatusType(uint type, QuestStatus status) => Ids(typeQuestDict.GetValueOrDefault(type) ?? [], status);

    private static uint[] Ids(IEnumerable<tData> quests, QuestStatus status) =>
        [.. quests.Where(data => data.status == status).Select(data => data.id)];

    private static List<T> ListOf<T>(Dictionary<uint, List<T>> lists, uint key)
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }
}
