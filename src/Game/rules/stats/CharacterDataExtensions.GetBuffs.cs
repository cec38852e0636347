namespace Torvane;

/// <summary>
/// Hands the increases of one source to whoever asks for them. Receivers read the tables; they belong to the source.
/// </summary>
public static partial class CharacterDataExtensions
{
    public static void GetBuffs(
        this CharacterItem? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate,
        Action<Dictionary<BaseSkill, int>>? onIncreasingSkill
    )
    {
        if (data.IsEmptySlot() || data!.GetEquipmentItem() is null)
            return;
        var buff = data.GetBuff();
        onIncreasingStats?.Invoke(buff.GetIncreaseStats());
        onIncreasingStatsRate?.Invoke(buff.GetIncreaseStatsRate());
        onIncreasingAttributes?.Invoke(buff.GetIncreaseAttributes());
        onIncreasingAttributesRate?.Invoke(buff.GetIncreaseAttributesRate());
        onIncreasingResistances?.Invoke(buff.GetIncreaseResistances());
        onIncreasingArmors?.Invoke(buff.GetIncreaseArmors());
        onIncreasingArmorsRate?.Invoke(buff.GetIncreaseArmorsRate());
        onIncreasingDamages?.Invoke(buff.GetIncreaseDamages());
        onIncreasingDamagesRate?.Invoke(buff.GetIncreaseDamagesRate());
        onIncreasingSkill?.Invoke(buff.GetIncreaseSkills());
        foreach (var socket in data.Sockets)
        {
            if (GameInstance.Items.TryGetValue(socket, out var item) && item.IsSocketEnhancer())
                GetBuffs((ISocketEnhancerItem)item, onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
        }
    }

    public static void GetBuffs(
        this ISocketEnhancerItem? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate,
        Action<Dictionary<BaseSkill, int>>? onIncreasingSkill
    )
    {
        if (data.Exists())
            GetBuffs(data.SocketEnhanceEffect, onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
    }

    public static void GetBuffs(
        this EquipmentSet? data,
        int setAmount,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate,
        Action<Dictionary<BaseSkill, int>>? onIncreasingSkill
    )
    {
        if (!data.Exists() || setAmount < 1)
            return;
        var effects = data.Effects;
        for (var i = 0; i < setAmount && i < effects.Length; i++)
            GetBuffs(effects[i], onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
    }

    private static void GetBuffs(
        EquipmentBonus bonus,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate,
        Action<Dictionary<BaseSkill, int>>? onIncreasingSkill
    )
    {
        onIncreasingStats?.Invoke(bonus.stats);
        onIncreasingStatsRate?.Invoke(bonus.statsRate);
        onIncreasingAttributes?.Invoke(GameDataHelpers.CombineAttributes(bonus.attributes, null, 1));
        onIncreasingAttributesRate?.Invoke(GameDataHelpers.CombineAttributes(bonus.attributesRate, null, 1));
        onIncreasingResistances?.Invoke(GameDataHelpers.CombineResistances(bonus.resistances, null, 1));
        onIncreasingArmors?.Invoke(GameDataHelpers.CombineArmors(bonus.armors, null, 1));
        onIncreasingArmorsRate?.Invoke(GameDataHelpers.CombineArmors(bonus.armorsRate, null, 1));
        onIncreasingDamages?.Invoke(GameDataHelpers.CombineDamages(bonus.damages, null, 1));
        onIncreasingDamagesRate?.Invoke(GameDataHelpers.CombineDamages(bonus.damagesRate, null, 1));
        onIncreasingSkill?.Invoke(GameDataHelpers.CombineSkills(bonus.skills, null, 1));
    }

    public static void GetBuffs(
        this CharacterBuff? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (!data.IsEmpty())
            GetBuffs(data!.GetBuff(), onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
    }

    public static void GetBuffs(
        this CharacterSummon? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (!data.IsEmpty())
            GetBuffs(data!.GetBuff(), onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
    }

    public static void GetBuffs(
        this IVehicleEntity? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (data.Exists())
            GetBuffs(data.GetBuff(), onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
    }

    public static void GetBuffs(
        this PlayerTitle? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (data.Exists())
            GetBuffs(data.CacheBuff, onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
    }

    public static void GetBuffs(
        this Faction? data,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (data.Exists())
            GetBuffs(data.CacheBuff, onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
    }

    public static void GetBuffs(
        this BaseSkill? data,
        int level,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        if (!data.Exists() || level < 1 || !data.IsPassive)
            return;
        var buff = data.Buff;
        onIncreasingStats?.Invoke(buff.GetIncreaseStats(level));
        onIncreasingStatsRate?.Invoke(buff.GetIncreaseStatsRate(level));
        onIncreasingAttributes?.Invoke(buff.GetIncreaseAttributes(level));
        onIncreasingAttributesRate?.Invoke(buff.GetIncreaseAttributesRate(level));
        onIncreasingResistances?.Invoke(buff.GetIncreaseResistances(level));
        onIncreasingArmors?.Invoke(buff.GetIncreaseArmors(level));
        onIncreasingArmorsRate?.Invoke(buff.GetIncreaseArmorsRate(level));
        onIncreasingDamages?.Invoke(buff.GetIncreaseDamages(level));
        onIncreasingDamagesRate?.Invoke(buff.GetIncreaseDamagesRate(level));
    }

    private static void GetBuffs(
        CalculatedBuff buff,
        Action<CharacterStats>? onIncreasingStats,
        Action<CharacterStats>? onIncreasingStatsRate,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributes,
        Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate,
        Action<Dictionary<DamageElement, float>>? onIncreasingResistances,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmors,
        Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages,
        Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate
    )
    {
        onIncreasingStats?.Invoke(buff.GetIncreaseStats());
        onIncreasingStatsRate?.Invoke(buff.GetIncreaseStatsRate());
        onIncreasingAttributes?.Invoke(buff.GetIncreaseAttributes());
        onIncreasingAttributesRate?.Invoke(buff.GetIncreaseAttributesRate());
        onIncreasingResistances?.Invoke(buff.GetIncreaseResistances());
        onIncreasingArmors?.Invoke(buff.GetIncreaseArmors());
        onIncreasingArmorsRate?.Invoke(buff.GetIncreaseArmorsRate());
        onIncreasingDamages?.Invoke(buff.GetIncreaseDamages());
        onIncreasingDamagesRate?.Invoke(buff.GetIncreaseDamagesRate());
    }
}
