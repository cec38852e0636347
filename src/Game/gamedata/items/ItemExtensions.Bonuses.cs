/*
 * Works out the stats, attributes, resistances, armors, damages and skills that equipment gives,
 * with rates kept apart from plain amounts. The dictionary methods for equipment first add the
 * item's own values for the level, then the rolled ones, which GetRolls fetches from a cache when
 * asked. Seed and version identify the roll, so pass the same pair to each method for bonuses that
 * belong together. The two stats methods return a sum and fill no table.
 */
namespace Torvane;

// What a piece of equipment gives at a level, with what it rolled if asked. Added to the caller's table, which is never cleared.
public static partial class ItemExtensions
{
    /// <summary>
    /// A missing item, or one that isn't equipment, gives CharacterStats.Empty. The ?? puts Empty
    /// in place of an absent roll, so that the level's stats come out unchanged.
    /// </summary>
    public static CharacterStats GetIncreaseStats(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        bool withRandomBonus = false
    ) =>
        item.IsEquipment()
            ? item.IncreaseStats.GetCharacterStats(level)
                + (GetRolls(item, randomSeed, version, withRandomBonus)?.CharacterStats ?? CharacterStats.Empty)
            : CharacterStats.Empty;

    /// <summary>
    /// Works as GetIncreaseStats does, on the rates of the item and its roll. The result stays
    /// separate, and applying it to the plain stats is left to the caller.
    /// </summary>
    public static CharacterStats GetIncreaseStatsRate(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        bool withRandomBonus = false
    ) =>
        item.IsEquipment()
            ? item.IncreaseStatsRate.GetCharacterStats(level)
                + (GetRolls(item, randomSeed, version, withRandomBonus)?.CharacterStatsRate ?? CharacterStats.Empty)
            : CharacterStats.Empty;

    /// <summary>
    /// To sum over several items, pass the table from one call to the next: with 5 for an attribute
    /// already in it and 3 from this item, the attribute ends at 8. Without a table, a new one is
    /// made.
    /// </summary>
    public static Dictionary<Attribute, float> GetIncreaseAttributes(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<Attribute, float>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        // Guards the reads of the item's members. GetRolls makes the same check for itself, so a
        // missing item adds nothing in either step.
        if (item.IsEquipment())
            GameDataHelpers.CombineAttributes(item.IncreaseAttributes, result, level, 1);
        // The level isn't passed on here: a roll depends on the item, seed and version, and not on
        // how far the item has been raised.
        return GameDataHelpers.CombineAttributes(result, GetRolls(item, randomSeed, version, withRandomBonus)?.AttributeAmounts);
    }

    /// <summary>
    /// Needs another table than GetIncreaseAttributes. Both have the same type, so rates and
    /// amounts would be summed together without a compile error.
    /// </summary>
    public static Dictionary<Attribute, float> GetIncreaseAttributesRate(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<Attribute, float>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineAttributes(item.IncreaseAttributesRate, result, level, 1);
        return GameDataHelpers.CombineAttributes(result, GetRolls(item, randomSeed, version, withRandomBonus)?.AttributeAmountRates);
    }

    /// <summary>
    /// Shares its table type with the armor methods, so the compiler can't tell if a caller passes
    /// the wrong one.
    /// </summary>
    public static Dictionary<DamageElement, float> GetIncreaseResistances(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineResistances(item.IncreaseResistances, result, level, 1);
        return GameDataHelpers.CombineResistances(result, GetRolls(item, randomSeed, version, withRandomBonus)?.ResistanceAmounts);
    }

    /// <summary>
    /// Covers the bonus armors in IncreaseArmors. The ArmorAmount of armor and shields isn't read
    /// here, so a caller who wants the full defence has to add it.
    /// </summary>
    public static Dictionary<DamageElement, float> GetIncreaseArmors(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineArmors(item.IncreaseArmors, result, level, 1);
        return GameDataHelpers.CombineArmors(result, GetRolls(item, randomSeed, version, withRandomBonus)?.ArmorAmounts);
    }

    /// <summary>
    /// Rates per damage element, for a table apart from the one that GetIncreaseArmors fills.
    /// </summary>
    public static Dictionary<DamageElement, float> GetIncreaseArmorsRate(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineArmors(item.IncreaseArmorsRate, result, level, 1);
        return GameDataHelpers.CombineArmors(result, GetRolls(item, randomSeed, version, withRandomBonus)?.ArmorAmountRates);
    }

    /// <summary>
    /// Each value is a range and not a single number. A weapon's own DamageAmount isn't included,
    /// only what IncreaseDamages and the roll give.
    /// </summary>
    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, MinMaxFloat>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineDamages(item.IncreaseDamages, result, level, 1);
        return GameDataHelpers.CombineDamages(result, GetRolls(item, randomSeed, version, withRandomBonus)?.DamageAmounts);
    }

    /// <summary>
    /// Rates are ranges too, so this table has the same type as that of the plain damages and must
    /// be kept apart from it.
    /// </summary>
    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, MinMaxFloat>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineDamages(item.IncreaseDamagesRate, result, level, 1);
        return GameDataHelpers.CombineDamages(result, GetRolls(item, randomSeed, version, withRandomBonus)?.DamageAmountRates);
    }

    /// <summary>
    /// Values are whole skill levels: a skill at 2 in the table ends at 3 if the item adds 1.
    /// </summary>
    public static Dictionary<BaseSkill, int> GetIncreaseSkills(
        this IEquipmentItem? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<BaseSkill, int>? result = null,
        bool withRandomBonus = false
    )
    {
        result ??= [];
        if (item.IsEquipment())
            GameDataHelpers.CombineSkills(item.IncreaseSkills, result, level, 1);
        return GameDataHelpers.CombineSkills(result, GetRolls(item, randomSeed, version, withRandomBonus)?.SkillLevels);
    }

    /// <summary>
    /// Ammo takes no seed or version, as no rolls are added to it. It also accepts no table, so a
    /// caller has to combine the results of several calls. Anything that isn't ammo gives an empty
    /// table and not null.
    /// </summary>
    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(this IAmmoItem? ammoItem, int level) =>
        ammoItem.IsAmmo() ? GameDataHelpers.CombineDamages(ammoItem.IncreaseDamages, null, level, 1) : [];

    /// <summary>
    /// Null means that there is nothing to add, and the ?. in the callers passes it on. isWanted is
    /// tested first, so the cache isn't asked for rolls that nobody wants.
    /// </summary>
    private static ItemRandomBonusCache? GetRolls(IEquipmentItem? item, int randomSeed, byte version, bool isWanted) =>
        isWanted && item.IsEquipment() ? ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version) : null;
}
