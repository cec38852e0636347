/*
 * Sums skill levels by skill from plain, levelled and monster lists. The first two kinds are
 * scaled by a rate and rounded up to whole levels before they are added, while monster levels are
 * taken as authored. Entries without a skill are skipped.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<BaseSkill, int> CombineSkills(Dictionary<BaseSkill, int>? resultDictionary, KeyValuePair<BaseSkill?, int> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static Dictionary<BaseSkill, int> CombineSkills(Dictionary<BaseSkill, int>? resultDictionary, Dictionary<BaseSkill, int>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    /// <summary>
    /// Rounds up, so level 3 at rate 0.5 is 1.5 and becomes 2. Rounding happens per entry: two
    /// entries of level 1 at rate 0.5 give 1 + 1 = 2, not 1.
    /// </summary>
    public static KeyValuePair<BaseSkill?, int> ToKeyValuePair(this SkillLevel source, float rate) =>
        source.skill.Exists() ? new(source.skill, Numbers.CeilToInt(source.level * rate)) : default;

    /// <summary>
    /// Only the final product is rounded, after both the level lookup and the rate.
    /// </summary>
    public static KeyValuePair<BaseSkill?, int> ToKeyValuePair(this SkillIncremental source, int level, float rate) =>
        source.skill.Exists() ? new(source.skill, Numbers.CeilToInt(source.level.GetAmount(level) * rate)) : default;

    public static KeyValuePair<BaseSkill?, int> ToKeyValuePair(this MonsterSkill source) =>
        source.skill.Exists() ? new(source.skill, source.level) : default;

    public static Dictionary<BaseSkill, int> CombineSkills(IEnumerable<SkillLevel>? source, Dictionary<BaseSkill, int>? resultDictionary, float rate)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineSkills(resultDictionary, entry.ToKeyValuePair(rate));
        return resultDictionary;
    }

    public static Dictionary<BaseSkill, int> CombineSkills(
        IEnumerable<SkillIncremental>? source, Dictionary<BaseSkill, int>? resultDictionary, int level, float rate)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineSkills(resultDictionary, entry.ToKeyValuePair(level, rate));
        return resultDictionary;
    }

    public static Dictionary<BaseSkill, int> CombineSkills(IEnumerable<MonsterSkill>? source, Dictionary<BaseSkill, int>? resultDictionary)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineSkills(resultDictionary, entry.ToKeyValuePair());
        return resultDictionary;
    }
}
