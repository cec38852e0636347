namespace Torvane;

// What a piece of equipment gives at a level, with what it rolled if asked. Added to the caller's table, which is never cleared.
public static partial class ItemExtensions
{
    public static CharacterStats GetIncreaseStats<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        if (!item.IsEquipment())
            return CharacterStats.Empty;
        var result = item.IncreaseStats.GetCharacterStats(level);
        return withRandomBonus
            ? result + ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).CharacterStats
            : result;
    }

    public static CharacterStats GetIncreaseStatsRate<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        if (!item.IsEquipment())
            return CharacterStats.Empty;
        var result = item.IncreaseStatsRate.GetCharacterStats(level);
        return withRandomBonus
            ? result + ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).CharacterStatsRate
            : result;
    }

    public static Dictionary<Attribute, float> GetIncreaseAttributes<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<Attribute, float>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineAttributes(item.IncreaseAttributes, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomAttributeAmounts is { Length: > 0 })
            GameDataHelpers.CombineAttributes(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).AttributeAmounts
            );
        return result;
    }

    public static Dictionary<Attribute, float> GetIncreaseAttributesRate<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<Attribute, float>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineAttributes(item.IncreaseAttributesRate, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomAttributeAmountRates is { Length: > 0 })
            GameDataHelpers.CombineAttributes(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).AttributeAmountRates
            );
        return result;
    }

    public static Dictionary<DamageElement, float> GetIncreaseResistances<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineResistances(item.IncreaseResistances, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomResistanceAmounts is { Length: > 0 })
            GameDataHelpers.CombineResistances(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).ResistanceAmounts
            );
        return result;
    }

    public static Dictionary<DamageElement, float> GetIncreaseArmors<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineArmors(item.IncreaseArmors, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomArmorAmounts is { Length: > 0 })
            GameDataHelpers.CombineArmors(result, ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).ArmorAmounts);
        return result;
    }

    public static Dictionary<DamageElement, float> GetIncreaseArmorsRate<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, float>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineArmors(item.IncreaseArmorsRate, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomArmorAmountRates is { Length: > 0 })
            GameDataHelpers.CombineArmors(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).ArmorAmountRates
            );
        return result;
    }

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, MinMaxFloat>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineDamages(item.IncreaseDamages, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomDamageAmounts is { Length: > 0 })
            GameDataHelpers.CombineDamages(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).DamageAmounts
            );
        return result;
    }

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<DamageElement, MinMaxFloat>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineDamages(item.IncreaseDamagesRate, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomDamageAmountRates is { Length: > 0 })
            GameDataHelpers.CombineDamages(
                result,
                ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).DamageAmountRates
            );
        return result;
    }

    public static Dictionary<BaseSkill, int> GetIncreaseSkills<T>(
        this T? item,
        int level,
        int randomSeed,
        byte version,
        Dictionary<BaseSkill, int>? result = null,
        bool withRandomBonus = false
    )
        where T : class, IEquipmentItem
    {
        result ??= [];
        if (!item.IsEquipment())
            return result;
        GameDataHelpers.CombineSkills(item.IncreaseSkills, result, level, 1);
        if (withRandomBonus && item.RandomBonus.randomSkillLevels is { Length: > 0 })
            GameDataHelpers.CombineSkills(result, ItemRandomBonusCacheManager.GetCaches(item, randomSeed, version).SkillLevels);
        return result;
    }

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(this IAmmoItem? ammoItem, int level) =>
        ammoItem.IsAmmo() ? GameDataHelpers.CombineDamages(ammoItem.IncreaseDamages, null, level, 1) : [];
}
