/*
 * Sorts a player's quests by status and passes those that should run to the controller. Init goes
 * through the player's data first, then the definitions, and finally adds the running quests
 * without a notice. Later CheckAllRequirement goes through requirementDict and starts quests whose
 * requirements are met. ActiveQuest and InActiveQuest change only what the controller holds and
 * then tell the derived class; the status in the data is left to the game.
 */
namespace Toolkit;

/// <summary>Owns a player's quests and decides which are running.</summary>
public abstract class BaseQuestManager<tData, tMaster, tRequirement, tCondition, tReward>
    where tData : BaseQuestData
    where tMaster : BaseQuestMasterData<tRequirement, tCondition, tReward>
    where tRequirement : BaseQuestRequirement
    where tCondition : BaseQuestCondition
    where tReward : BaseReward
{
    protected Dictionary<uint, tData> dataDict = [];

    // As it was at the beginning.
    protected List<uint> activeQuestIndices = [];
    /// <summary>
    /// Holds the quests that were already Rewarded; those with the status Completed are in
    /// activeQuestIndices.
    /// </summary>
    protected List<uint> completedQuestIndices = [];
    protected List<uint> unlockQuestIndices = [];

    /// <summary>
    /// The controller is given this same dictionary, so a later change to it is seen there too.
    /// </summary>
    protected Dictionary<uint, tMaster> masterDict = [];

    /// <summary>Of quests that have any and weren't rewarded yet.</summary>
    protected Dictionary<uint, tRequirement[]> requirementDict = [];

    protected BaseQuestController<tData, tMaster, tRequirement, tCondition, tReward> controller = null!;

    public virtual void Init(
        BaseQuestController<tData, tMaster, tRequirement, tCondition, tReward> controller, tData[]? questsData, tMaster[]? mastersData)
    {
        this.controller = controller;
        (activeQuestIndices, completedQuestIndices, unlockQuestIndices) = ([], [], []);
        (dataDict, masterDict, requirementDict) = ([], [], []);
        // The data must be sorted before the definitions are registered, because Register looks
        // into the lists of active and rewarded quests.
        if (questsData is { Length: > 0 })
            Array.ForEach(questsData, Sort);
        else
            Log.Error("Quest Manager Init: quests data input is empty.");
        if (mastersData is not { Length: > 0 })
        {
            Log.Error("Quest Manager Init: masters data input is empty.");
            return;
        }
        Array.ForEach(mastersData, Register);
        // This empties the controller's dictionaries, so it has to happen before the first quest
        // is added below.
        controller.Init(masterDict);
        foreach (var id in activeQuestIndices)
            ActiveQuest(dataDict[id], withNotify: false);
    }

    /// <summary>Starts every quest whose requirements are met, and always tells.</summary>
    public virtual void CheckAllRequirement(bool withNotify)
    {
        foreach (var (id, requirements) in requirementDict)
        {
            // A definition for which the player has no data is passed over.
            if (CheckRequirements(requirements) && dataDict.TryGetValue(id, out var data))
                ActiveQuest(data, withNotify: true);
        }
    }

    /// <summary>
    /// An unknown id counts as not met, while a known quest without requirements counts as met.
    /// </summary>
    public virtual bool CheckRequirements(uint id, bool withNotify) => masterDict.TryGetValue(id, out var master) && CheckRequirements(master, true);

    public virtual bool CheckRequirements(tData data, bool withNotify) => CheckRequirements(data.id, true);

    public virtual bool CheckRequirements(tMaster master, bool withNotify) => CheckRequirements(master.requirements);

    public virtual bool CheckRequirements(tRequirement[]? requirements) => Array.TrueForAll(requirements ?? [], requirement => requirement.IsFulFilled);

    public virtual void ActiveQuest(tData data, bool withNotify)
    {
        controller.Add(data);
        // The controller already has the quest at this point, so OnActiveQuest can look it up
        // there.
        if (withNotify)
            OnActiveQuest(data.id);
    }

    public virtual void InActiveQuest(tData data, bool withNotify)
    {
        controller.Remove(data.id);
        if (withNotify)
            OnInActiveQuest(data.id);
    }

    protected abstract void OnActiveQuest(uint id);

    protected abstract void OnInActiveQuest(uint id);

    private void Sort(tData data)
    {
        // The first entry with an id is kept. A duplicate is left out of the lists too, so no
        // quest is added to the controller twice in Init.
        if (!dataDict.TryAdd(data.id, data))
        {
            Log.Error($"Quest Manager Init Error: duplicate quest id {data.id}");
            return;
        }
        // Completed quests still run because their reward is outstanding, though the controller
        // checks only Active ones. A Locked quest falls through and enters no list.
        if (data.status is QuestStatus.Active or QuestStatus.Completed)
            activeQuestIndices.Add(data.id);
        else if (data.status == QuestStatus.Unlocked)
            unlockQuestIndices.Add(data.id);
        else if (data.status == QuestStatus.Rewarded)
            completedQuestIndices.Add(data.id);
    }

    private void Register(tMaster master)
    {
        if (!masterDict.TryAdd(master.id, master))
        {
            Log.Error($"Quest Manager Init Error: duplicate quest id {master.id}");
            return;
        }
        // Leaving these out of requirementDict keeps CheckAllRequirement from starting a rewarded
        // quest again.
        if (master.requirements is not { Length: > 0 } || completedQuestIndices.Contains(master.id))
            return;
        requirementDict.Add(master.id, master.requirements);
        if (!activeQuestIndices.Contains(master.id) && CheckRequirements(master.requirements))
            unlockQuestIndices.Add(master.id);
    }
}
