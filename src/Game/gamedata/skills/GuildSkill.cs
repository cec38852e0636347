/*
 * Holds the figures of a guild skill and hands them out by level, each getter asking its own
 * incremental field for the amount. The level is passed on as it comes, not held to maxLevel.
 * Preparing the skill prepares its buff too.
 */
namespace Torvane;

/// <summary>A bonus that a guild buys for its members.</summary>
public partial class GuildSkill : BaseGameData
{
    /// <summary>
    /// CanLevelUp wants a level below this: with 1, a skill at level 0 can be raised once and then
    /// no more.
    /// </summary>
    public int maxLevel = 1;
    public GuildSkillType skillType = GuildSkillType.Active;
    public IncrementalFloat coolDownDuration;
    public IncrementalInt increaseMaxMember;
    public IncrementalFloat increaseExpGainPercentage;
    public IncrementalFloat increaseGoldGainPercentage;
    public IncrementalFloat increaseShareExpGainPercentage;
    public IncrementalFloat increaseShareGoldGainPercentage;
    public IncrementalFloat decreaseExpLostPercentage;

    /// <summary>What a member who casts an active one gives.</summary>
    public Buff buff;

    public bool IsActive => skillType == GuildSkillType.Active;

    public Buff Buff => buff;

    public GuildSkillType GetSkillType() => skillType;

    public int GetIncreaseMaxMember(int level) => increaseMaxMember.GetAmount(level);

    public float GetIncreaseExpGainPercentage(int level) => increaseExpGainPercentage.GetAmount(level);

    public float GetIncreaseGoldGainPercentage(int level) => increaseGoldGainPercentage.GetAmount(level);

    public float GetIncreaseShareExpGainPercentage(int level) => increaseShareExpGainPercentage.GetAmount(level);

    public float GetIncreaseShareGoldGainPercentage(int level) => increaseShareGoldGainPercentage.GetAmount(level);

    public float GetDecreaseExpLostPercentage(int level) => decreaseExpLostPercentage.GetAmount(level);

    /// <summary>
    /// Where the amount falls below 0, as it may if it shrinks with each level, this gives 0.
    /// </summary>
    public float GetCoolDownDuration(int level) => Math.Max(0, coolDownDuration.GetAmount(level));

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        buff.PrepareRelatesData();
    }
}
