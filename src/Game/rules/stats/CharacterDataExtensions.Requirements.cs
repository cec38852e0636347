/*
 * Checks a character's attributes and skills against requirements and finds entries in its lists.
 * The HasEnough methods take totals from GetAllStats, which hands them over through a callback,
 * and compare them with the required amounts times a multiplier. They also return those totals, so
 * a caller can show what is held beside what is asked. The HasSkillLevel methods and GetSkillLevel
 * read only the character's own skill entries, without class or equipment. OrTell turns each
 * result that carries a message into the pair of bool and text key.
 */
namespace Torvane;

/// <summary>Whether a character's totals meet what something asks for. Buffs don't count.</summary>
public static partial class CharacterDataExtensions
{
    public static Type ClassType { get; set; } = typeof(CharacterDataExtensions);

    public static bool HasEnoughAttributeAmounts(
        this ICharacterData data,
        Dictionary<Attribute, float> requiredAttributeAmounts,
        bool sumWithEquipments,
        out UITextKeys gameMessage,
        out Dictionary<Attribute, float> currentAttributeAmounts,
        float multiplier = 1
    )
    {
        // A local takes the totals because a lambda can't capture an out parameter. It stays empty
        // if the callback is never called.
        Dictionary<Attribute, float> current = [];
        data.GetAllStats(sumWithEquipments, false, true, onGetAttributes: totals => current = totals);
        currentAttributeAmounts = current;
        // Required amounts are rounded up after the multiplier: 5 times 1.5 is 7.5, so 8 must be
        // held. An attribute missing from the totals fails even if 0 is asked for, while an empty
        // list of requirements passes.
        return requiredAttributeAmounts
            .All(required => current.TryGetValue(required.Key, out var held) && held >= Numbers.CeilToInt(required.Value * multiplier))
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_ATTRIBUTE_AMOUNTS, out gameMessage);
    }

    public static bool HasEnoughSkillLevels(
        this ICharacterData data,
        Dictionary<BaseSkill, int> requiredSkillLevels,
        bool sumWithEquipments,
        out UITextKeys gameMessage,
        out Dictionary<BaseSkill, int> currentSkillLevels,
        float multiplier = 1
    )
    {
        // The second variable is for the lambda below, which may not use the out parameter itself.
        var current = currentSkillLevels = data.GetTotalSkills(sumWithEquipments);
        return requiredSkillLevels.All(required => HasEnough(current, required.Key, required.Value, multiplier))
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, out gameMessage);
    }

    /// <summary>Any level of each skill will do.</summary>
    public static bool HasEnoughSkill(
        this ICharacterData data,
        Dictionary<BaseSkill, int> requiredSkillLevels,
        bool sumWithEquipments,
        out UITextKeys gameMessage,
        out Dictionary<BaseSkill, int> currentSkillLevels,
        float multiplier = 1
    )
    {
        var current = currentSkillLevels = data.GetTotalSkills(sumWithEquipments);
        // Amount and multiplier are both 1, so the required levels are not read: a skill passes
        // from level 1 on and fails at 0.
        return requiredSkillLevels.All(required => HasEnough(current, required.Key, 1, 1))
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, out gameMessage);
    }

    public static bool HasEnoughOneSkillLevels(
        this ICharacterData data,
        Dictionary<BaseSkill, int> requiredSkillLevels,
        bool sumWithEquipments,
        out UITextKeys gameMessage,
        out Dictionary<BaseSkill, int> currentSkillLevels,
        float multiplier = 1
    )
    {
        var current = currentSkillLevels = data.GetTotalSkills(sumWithEquipments);
        // One match is enough here. An empty list of requirements therefore fails, whereas the
        // methods that use All let it pass.
        return requiredSkillLevels.Any(required => HasEnough(current, required.Key, required.Value, multiplier))
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, out gameMessage);
    }

    /// <summary>The first learnt skill with this title decides.</summary>
    public static bool HasSkillLevel(this ICharacterData data, out UITextKeys gameMessage, string skillName, int skillLevel)
    {
        // Compares titles, not ids, and stops at the first match, so a later entry with the same
        // title and a higher level isn't considered.
        var entry = data.Skills.FirstOrDefault(known => known.GetSkill()?.DefaultTitle == skillName);
        // A skill that isn't in the list fails, even when skillLevel is 0.
        return (entry is not null && entry.level >= skillLevel)
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, out gameMessage);
    }

    /// <summary>
    /// Goes by the skill's Id instead of its title and gives no message. An absent skill fails at
    /// any skillLevel, though GetSkillLevel reports it as 0.
    /// </summary>
    public static bool HasSkillLevel(this ICharacterData data, string skillId, int skillLevel) =>
        data.FindSkill(skillId) is { } entry && entry.level >= skillLevel;

    public static int GetSkillLevel(this ICharacterData data, string skillId) => data.FindSkill(skillId)?.level ?? 0;

    /// <summary>The lowest level of all home skills, once every one of them is there.</summary>
    public static int GetOverallHomeSkillLevel(this ICharacterData data)
    {
        // Must match the number of home skills a character can learn: set too high, the result
        // stays 0 for good; set too low, it turns positive before all are learnt.
        const int HomeSkills = 13;
        // The start value lies above the levels expected, so the first home skill replaces it; it
        // also caps the result at 1000.
        var (count, lowest) = (0, 1000);
        foreach (var entry in data.Skills)
        {
            if (entry.GetSkill() is not HomeSkill)
                continue;
            count++;
            lowest = Math.Min(lowest, entry.level);
        }
        // With 12 home skills the answer is 0 whatever their levels. With 13, of which the weakest
        // is at level 3, it is 3.
        return count < HomeSkills ? 0 : lowest;
    }

    /// <summary>
    /// The index from this and the following lookups is a position in the list as it stands now;
    /// look it up again after entries were added or removed.
    /// </summary>
    public static int IndexOfAttribute(this ICharacterData data, int dataId) => data.Attributes.IndexOf(dataId);

    public static int IndexOfSkill(this ICharacterData data, int dataId) => data.Skills.IndexOf(dataId);

    public static int IndexOfSkillUsage(this ICharacterData data, SkillUsageType type, int dataId) =>
        data.SkillUsages.IndexOf(type, dataId);

    public static int IndexOfBuff(this ICharacterData data, BuffType type, int dataId) => data.Buffs.IndexOf(type, dataId);

    public static List<int> IndexesOfBuff(this ICharacterData data, BuffType type, int dataId) =>
        data.Buffs.IndexesOf(type, dataId);

    public static int IndexOfEquipItem(this ICharacterData data, int dataId) => data.EquipItems.IndexOf(dataId);

    public static int IndexOfNonEquipItem(this ICharacterData data, int dataId) => data.NonEquipItems.IndexOf(dataId);

    public static int IndexOfSummon(this ICharacterData data, uint objectId) => data.Summons.IndexOf(objectId);

    public static int IndexOfSummon(this ICharacterData data, SummonType type) => data.Summons.IndexOf(type);

    public static int IndexOfSummon(this ICharacterData data, SummonType type, int dataId) => data.Summons.IndexOf(type, dataId);

    /// <summary>
    /// Gathers skill totals for the three skill checks. The flags passed to GetAllStats must stay
    /// the same as in HasEnoughAttributeAmounts, or attributes and skills would be judged on
    /// different totals.
    /// </summary>
    private static Dictionary<BaseSkill, int> GetTotalSkills(this ICharacterData data, bool sumWithEquipments)
    {
        Dictionary<BaseSkill, int> current = [];
        data.GetAllStats(sumWithEquipments, false, true, onGetSkills: totals => current = totals);
        return current;
    }

    private static CharacterSkill? FindSkill(this ICharacterData data, string skillId) =>
        data.Skills.FirstOrDefault(entry => entry.GetSkill()?.Id == skillId);

    /// <summary>
    /// The key must be present and its level must reach the rounded-up product: level 3 times 1.5
    /// is 4.5, so 5 is needed.
    /// </summary>
    private static bool HasEnough<T>(Dictionary<T, int> current, T key, int amount, float multiplier) where T : notnull =>
        current.TryGetValue(key, out var held) && held >= Numbers.CeilToInt(amount * multiplier);

    /// <summary>
    /// Sets the message in both cases, to NONE on success, so that callers can assign their out
    /// parameter and return in one expression.
    /// </summary>
    private static bool OrTell(this bool isEnough, UITextKeys reason, out UITextKeys gameMessage)
    {
        gameMessage = isEnough ? UITextKeys.NONE : reason;
        return isEnough;
    }
}
