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
        GetBuffs(data.GetBuff(), onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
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
            GetBuffs(data.CacheSocketEnhanceEffect, onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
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
        var effects = data.CacheEffects;
        for (var i = 0; i < setAmount && i < effects.Length; i++)
            GetBuffs(effects[i], onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate, onIncreasingSkill);
    }

    private static void GetBuffs(
        CalculatedItemBuff buff,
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
        GetBuffs(data.GetCacheBuff(level), onIncreasingStats, onIncreasingStatsRate, onIncreasingAttributes, onIncreasingAttributesRate, onIncreasingResistances, onIncreasingArmors, onIncreasingArmorsRate, onIncreasingDamages, onIncreasingDamagesRate);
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
