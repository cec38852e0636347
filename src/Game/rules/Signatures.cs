/*
 * Declares the calls through which records reach character caches, item buffs, rule numbers and
 * the inventory. Most members throw NotImplementedException as soon as they are called or read, so
 * code that compiles against them can still fail when it runs. MarkToMakeCaches and RemoveCaches
 * are the exceptions and return quietly. BaseGameplayRule leaves its three members abstract, and
 * BrevantGameplayRule overrides them.
 */
namespace Torvane;

// What records ask of the rules, until those are here.

public static partial class CharacterDataCacheManager
{
    /// <summary>
    /// An extension method can be called on null data, so the nullable parameter is no error at the
    /// call; the body throws whatever it is given.
    /// </summary>
    public static CharacterDataCache? GetCaches(this ICharacterData? characterData) => throw new NotImplementedException();

    /// <summary>
    /// Gives null for any data instead of throwing, so a caller has to cope with getting no cache.
    /// </summary>
    public static CharacterDataCache? MarkToMakeCaches(this ICharacterData? characterData) => null;

    /// <summary>
    /// Does nothing, for null data too, so cleaning up works even where GetCaches would have
    /// thrown.
    /// </summary>
    public static void RemoveCaches(this ICharacterData? characterData) { }
}

public partial class CharacterDataCache
{
    public CharacterStats Stats => throw new NotImplementedException();
}

public partial class CalculatedItemBuff
{
    public void Build(IEquipmentItem? item, int level, int randomSeed, byte version) => throw new NotImplementedException();
}

public abstract partial class BaseGameplayRule
{
    /// <summary>
    /// Abstract, so a further rule class has to override it before it can be created.
    /// </summary>
    public abstract float GetEquipmentStatsRate(CharacterItem characterItem);

    public abstract Vector3 GetSummonPosition(BaseCharacterEntity character);

    public abstract Quaternion GetSummonRotation(BaseCharacterEntity character);
}

public partial class BrevantGameplayRule
{
    public override float GetEquipmentStatsRate(CharacterItem characterItem) => throw new NotImplementedException();

    public override Vector3 GetSummonPosition(BaseCharacterEntity character) => throw new NotImplementedException();

    public override Quaternion GetSummonRotation(BaseCharacterEntity character) => throw new NotImplementedException();
}

public static partial class CharacterDataExtensions
{
    public static void FillWeaponSetsIfNeeded(this ICharacterData data, byte equipWeaponSet) => throw new NotImplementedException();

    public static void FillEmptySlots(this ICharacterData data, bool recacheStats = false) => throw new NotImplementedException();

    public static void AddOrSetNonEquipItems(this ICharacterData data, CharacterItem characterItem, int expectedIndex = -1) => throw new NotImplementedException();

    public static bool IncreasingItemsWillOverwhelming(this ICharacterData data, int dataId, int amount) => throw new NotImplementedException();

    public static bool DecreaseItemsByIndex(this ICharacterData data, int index, int amount, bool adjustMaxAmount) => throw new NotImplementedException();

    public static int CountAmmos(this ICharacterData data, AmmoType? ammoType, int weaponTier) => throw new NotImplementedException();

    public static int CountNonEquipItems(this ICharacterData data, int dataId) => throw new NotImplementedException();
}
