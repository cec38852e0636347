namespace Toolkit;

/// <summary>
/// The quests that are running. It notices when all that is to be done for one is done; what follows, such as another status
/// or the reward, is up to the game.
/// </summary>
public abstract partial class BaseQuestController<tData, tMaster, tRequirement, tCondition, tReward>
    where tData : BaseQuestData
    where tMaster : BaseQuestMasterData<tRequirement, tCondition, tReward>
    where tRequirement : BaseQuestRequirement
    where tCondition : BaseQuestCondition
    where tReward : BaseReward
{
    private Dictionary<uint, tData> questDict = [];
    private Dictionary<uint, List<tData>> typeQuestDict = [];
    private Dictionary<uint, List<tCondition>> questConditionDict = [];
    private Dictionary<uint, tMaster> masterDict = [];

    public virtual void Init(Dictionary<uint, tMaster> masterDict)
    {
        questDict = [];
        typeQuestDict = [];
        questConditionDict = [];
        this.masterDict = masterDict;
    }

    public virtual void ProcessAll() => ProcessEach(questDict.Values);

    public virtual void ProcessByType(uint type)
    {
        if (typeQuestDict.TryGetValue(type, out var quests))
            ProcessEach(quests);
        else
            Log.Error($"quest type {type} no found.");
    }

    /// <summary>Checks everything that depends on one thing in the game.</summary>
    public virtual void ProcessByMechanic(uint mechanic)
    {
        if (!questConditionDict.TryGetValue(mechanic, out var conditions))
        {
            Log.Error($"quest mechanic {mechanic} no found.");
            return;
        }
        foreach (var condition in conditions.ToArray()) // one may end its quest, or another
        {
            if (conditions.Contains(condition))
                condition.Process();
        }
    }

    public virtual void Process(uint id)
    {
        if (questDict.TryGetValue(id, out var data))
            Process(data);
        else
            Log.Error($"Quest Controller process quest failed: quest {id} not found.");
    }

    public virtual void Process(tData data)
    {
        if (data.status == QuestStatus.Active && masterDict.TryGetValue(data.id, out var master) && IsFulFilled(master))
            OnFulFilled(data);
    }

    public bool IsFulFilled(tMaster master) => Array.TrueForAll(master.questConditions ?? [], condition => condition.IsFulFilled);

    public virtual void OnFulFilled(tData data) => Log.Info($"quest {data.questId} is done.");

    private void ProcessEach(ICollection<tData> quests)
    {
        foreach (var quest in quests.ToArray()) // one that is done may bring the next, or rule others out
        {
            if (questDict.ContainsKey(quest.id))
                Process(quest);
        }
    }
}
