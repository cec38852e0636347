namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Lists that are left out stay as the other has them. Ids can be renewed for a second character.</summary>
    public static partial T? CloneTo<T>(
        this IPlayerCharacterData? from, T? to,
        bool withEquipWeapons = true, bool withAttributes = true, bool withSkills = true,
        bool withSkillUsages = true, bool withBuffs = true, bool withEquipItems = true,
        bool withNonEquipItems = true, bool withStorageItems = true, bool withSummons = true,
        bool withHotkeys = true, bool withQuests = true, bool withCurrencies = true,
        bool withServerCustomData = true, bool withPrivateCustomData = true,
        bool withPublicCustomData = true, bool generateNewIdForRelatesData = false)
        where T : class, IPlayerCharacterData;
}
