namespace Torvane;

public static partial class ItemExtensions
{
    public static CharacterStats GetIncreaseStats<T>(this T? item, int level, int randomSeed, byte version, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static CharacterStats GetIncreaseStatsRate<T>(this T? item, int level, int randomSeed, byte version, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<Attribute, float> GetIncreaseAttributes<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<Attribute, float>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<Attribute, float> GetIncreaseAttributesRate<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<Attribute, float>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, float> GetIncreaseResistances<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<DamageElement, float>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, float> GetIncreaseArmors<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<DamageElement, float>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, float> GetIncreaseArmorsRate<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<DamageElement, float>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<DamageElement, MinMaxFloat>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<DamageElement, MinMaxFloat>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<BaseSkill, int> GetIncreaseSkills<T>(
        this T? item, int level, int randomSeed, byte version, Dictionary<BaseSkill, int>? result = null, bool withRandomBonus = false)
        where T : class, IEquipmentItem => throw new NotImplementedException();

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(this IAmmoItem? ammoItem, int level) => throw new NotImplementedException();
}
