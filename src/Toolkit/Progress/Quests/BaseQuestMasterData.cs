/*
 * Holds the definition of a quest, typed by the game's own requirements, conditions and rewards.
 */
namespace Toolkit;

/// <summary>What a quest is.</summary>
[Serializable]
public abstract class BaseQuestMasterData<tRequirement, tCondition, tReward>
    where tRequirement : BaseQuestRequirement
    where tCondition : BaseQuestCondition
    where tReward : BaseReward
{
    public uint id;
    public string questId = "";
    public string title = "";
    public string destription = "";
    /// <summary>
    /// BaseQuestController groups running quests by this.
    /// </summary>
    public uint type;
    public long duration;
    /// <summary>
    /// Null or empty means nothing stands in the way.
    /// </summary>
    public tRequirement[]? requirements;
    public tCondition[]? questConditions;
    public tReward[]? rewards;
}

[Serializable]
public class BaseQuestMasterData : BaseQuestMasterData<BaseQuestRequirement, BaseQuestCondition, BaseReward>;
