/*
 * Sums the increases of many sources into one set of totals. The caller says through the flags
 * which kinds it needs, passes the object to the GetBuffs methods, and reads the fields when all
 * sources have been added. Kinds that weren't asked for stay empty. Add doesn't recognise a source
 * it has seen, so one passed twice counts twice.
 */
namespace Torvane;

/// <summary>Collects the increases of every source of bonuses, as far as the totals in hand need them.</summary>
internal sealed class StatIncreases(
    bool needsStats, bool needsAttributes, bool needsResistances, bool needsArmors, bool needsDamages, bool needsSkills) : IIncreasesReceiver
{
    public readonly Dictionary<Attribute, float> attributes = [];
    /// <summary>
    /// Rates are summed apart from the flat amounts, which leaves it to the reader of the totals to
    /// apply them.
    /// </summary>
    public readonly Dictionary<Attribute, float> attributesRate = [];
    public readonly Dictionary<DamageElement, float> resistances = [];
    public readonly Dictionary<DamageElement, float> armors = [];
    public readonly Dictionary<DamageElement, float> armorsRate = [];
    public readonly Dictionary<DamageElement, MinMaxFloat> damages = [];
    public readonly Dictionary<DamageElement, MinMaxFloat> damagesRate = [];
    public readonly Dictionary<BaseSkill, int> skills = [];
    /// <summary>
    /// These two can't be readonly like the dictionaries, because += assigns the field anew.
    /// </summary>
    public CharacterStats stats;
    public CharacterStats statsRate;

    public void Add(CalculatedIncreases source)
    {
        if (needsStats)
        {
            stats += source.GetIncreaseStats();
            statsRate += source.GetIncreaseStatsRate();
        }
        if (needsAttributes)
        {
            // The collector's own dictionary goes first, as the one that is changed in place; the
            // source's table is only read.
            GameDataHelpers.CombineAttributes(attributes, source.GetIncreaseAttributes());
            GameDataHelpers.CombineAttributes(attributesRate, source.GetIncreaseAttributesRate());
        }
        if (needsResistances)
            GameDataHelpers.CombineResistances(resistances, source.GetIncreaseResistances());
        if (needsArmors)
        {
            GameDataHelpers.CombineArmors(armors, source.GetIncreaseArmors());
            GameDataHelpers.CombineArmors(armorsRate, source.GetIncreaseArmorsRate());
        }
        if (needsDamages)
        {
            GameDataHelpers.CombineDamages(damages, source.GetIncreaseDamages());
            GameDataHelpers.CombineDamages(damagesRate, source.GetIncreaseDamagesRate());
        }
        // A source may have no skills at all, in which case it returns null and there is nothing
        // to combine.
        if (needsSkills && source.GetIncreaseSkills() is { } taught)
            GameDataHelpers.CombineSkills(skills, taught);
    }
}
