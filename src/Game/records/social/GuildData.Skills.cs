/*
 * Holds the levels of the guild's skills and adds up the bonuses they give. The totals are worked
 * out only when one is asked for: each property goes through Cached, which has MakeCaches sum up
 * all skills if a level has changed since. SetSkillLevel marks the totals as outdated, so levels
 * should be changed through it and not in the dictionary.
 */
namespace Torvane;

// What the guild has learned, and what that gives all its members.
public partial class GuildData
{
    public Dictionary<int, int> skillLevels = [];
    private bool isCached;
    /// <summary>
    /// These totals hold only after MakeCaches; read them through the properties.
    /// </summary>
    private int increaseMaxMember;
    private float increaseExpGainPercentage;
    private float increaseGoldGainPercentage;
    private float increaseShareExpGainPercentage;
    private float increaseShareGoldGainPercentage;
    private float decreaseExpLostPercentage;

    public int IncreaseMaxMember => Cached(ref increaseMaxMember);

    public float IncreaseExpGainPercentage => Cached(ref increaseExpGainPercentage);

    public float IncreaseGoldGainPercentage => Cached(ref increaseGoldGainPercentage);

    public float IncreaseShareExpGainPercentage => Cached(ref increaseShareExpGainPercentage);

    public float IncreaseShareGoldGainPercentage => Cached(ref increaseShareGoldGainPercentage);

    public float DecreaseExpLostPercentage => Cached(ref decreaseExpLostPercentage);

    public int MaxMember() => SystemSetting.MaxGuildMember + IncreaseMaxMember;

    public IEnumerable<KeyValuePair<int, int>> GetSkillLevels() => skillLevels;

    public bool TryGetSkillLevel(int dataId, out int level) => skillLevels.TryGetValue(dataId, out level);

    /// <summary>
    /// A skill not learned yet has level 0, so the first AddSkillLevel brings it to 1.
    /// </summary>
    public int GetSkillLevel(int dataId) => skillLevels.GetValueOrDefault(dataId);

    /// <summary>Takes a point, which the caller has looked for.</summary>
    public void AddSkillLevel(int dataId)
    {
        SetSkillLevel(dataId, GetSkillLevel(dataId) + 1);
        skillPoint--;
    }

    public void SetSkillLevel(int dataId, int level)
    {
        skillLevels[dataId] = level;
        isCached = false;
    }

    /// <summary>
    /// False for a skill that the game doesn't know or the guild has no entry for.
    /// </summary>
    public bool IsSkillReachedMaxLevel(int dataId) =>
        GameInstance.GuildSkills.TryGetValue(dataId, out var skill) && TryGetSkillLevel(dataId, out var level) && level >= skill.maxLevel;

    public void MakeCaches()
    {
        if (isCached)
            return;
        isCached = true;
        // The loop adds to these fields, so without the reset a second run would count the earlier
        // levels again.
        increaseMaxMember = 0;
        increaseExpGainPercentage = increaseGoldGainPercentage = 0;
        increaseShareExpGainPercentage = increaseShareGoldGainPercentage = decreaseExpLostPercentage = 0;
        foreach (var (dataId, skillLevel) in skillLevels)
        {
            // Skills that the game no longer has stay in the dictionary but give nothing. Bonuses
            // of different skills add up: 5 and 3 more members make 8.
            if (skillLevel <= 0 || !GameInstance.GuildSkills.TryGetValue(dataId, out var skill))
                continue;
            increaseMaxMember += skill.GetIncreaseMaxMember(skillLevel);
            increaseExpGainPercentage += skill.GetIncreaseExpGainPercentage(skillLevel);
            increaseGoldGainPercentage += skill.GetIncreaseGoldGainPercentage(skillLevel);
            increaseShareExpGainPercentage += skill.GetIncreaseShareExpGainPercentage(skillLevel);
            increaseShareGoldGainPercentage += skill.GetIncreaseShareGoldGainPercentage(skillLevel);
            decreaseExpLostPercentage += skill.GetDecreaseExpLostPercentage(skillLevel);
        }
    }

    /// <summary>
    /// The total comes by reference because MakeCaches may change it during the call; passed by
    /// value, it would be the number from before.
    /// </summary>
    private T Cached<T>(ref T total)
    {
        MakeCaches();
        return total;
    }
}
