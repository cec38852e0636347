/*
 * Works out what a character has from its class at its current level and, for attributes and
 * skills, adds the entries stored on the character itself. Every method looks the class up through
 * GetDatabase and returns an empty result for a missing character. When only the class is unknown,
 * attributes and skills still count the character's own entries.
 */
namespace Torvane;

/// <summary>What a character has from its class and its own points, before any bonus.</summary>
public static partial class CharacterDataExtensions
{
    public static CharacterStats GetCharacterStats(this ICharacterData? data) =>
        data.Exists() && data.GetDatabase() is { } database
            ? CharacterStats.Empty + database.GetCharacterStats(data.Level)
            : CharacterStats.Empty;

    public static Dictionary<Attribute, float> GetCharacterAttributes(this ICharacterData? data)
    {
        if (!data.Exists())
            return [];
        // The loop below writes into this dictionary, so the class must hand out one that nobody
        // else reads.
        var result = data.GetDatabase() is { } database
            ? database.GetCharacterAttributes(data.Level)
            : [];
        foreach (var entry in data.Attributes)
        {
            // Entries without a known attribute are skipped; a class value of 5 and an entry of 3
            // give 8.
            if (entry.GetAttribute() is { } attribute)
                result[attribute] = result.GetValueOrDefault(attribute) + entry.amount;
        }
        return result;
    }

    public static Dictionary<BaseSkill, int> GetCharacterSkills(this ICharacterData? data)
    {
        if (!data.Exists())
            return [];
        // Copied, because adding the character's levels to CacheSkillLevels itself would change
        // the class for everyone who has it.
        var result = data.GetDatabase() is { } database ? new Dictionary<BaseSkill, int>(database.CacheSkillLevels) : [];
        foreach (var entry in data.Skills)
        {
            if (entry.GetSkill() is { } skill)
                result[skill] = result.GetValueOrDefault(skill) + entry.level;
        }
        return result;
    }

    public static Dictionary<DamageElement, float> GetCharacterResistances(this ICharacterData? data) =>
        data.Exists() && data.GetDatabase() is { } database ? database.GetCharacterResistances(data.Level) : [];

    public static Dictionary<DamageElement, float> GetCharacterArmors(this ICharacterData? data) =>
        data.Exists() && data.GetDatabase() is { } database ? database.GetCharacterArmors(data.Level) : [];
}
