using Engine.Net;

namespace Torvane;

// A whole character on the wire. What the flags leave out takes no space, so both sides must use the same ones.
public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Where the hooks of additions are looked for.</summary>
    public static Type ClassType = typeof(PlayerCharacterDataExtensions);

    public static partial void SerializeCharacterData<T>(
        this T characterData, NetWriter writer,
        bool withTransforms = true, bool withEquipWeapons = true, bool withAttributes = true,
        bool withSkills = true, bool withSkillUsages = true, bool withBuffs = true,
        bool withEquipItems = true, bool withNonEquipItems = true, bool withStorageItems = true,
        bool withSummons = true, bool withHotkeys = true, bool withQuests = true,
        bool withCurrencies = true, bool withServerCustomData = true,
        bool withPrivateCustomData = true, bool withPublicCustomData = true)
        where T : IPlayerCharacterData;

    /// <summary>Entries are added to those that the record has already.</summary>
    public static partial T DeserializeCharacterData<T>(
        this T characterData, NetReader reader,
        bool withTransforms = true, bool withEquipWeapons = true, bool withAttributes = true,
        bool withSkills = true, bool withSkillUsages = true, bool withBuffs = true,
        bool withEquipItems = true, bool withNonEquipItems = true, bool withStorageItems = true,
        bool withSummons = true, bool withHotkeys = true, bool withQuests = true,
        bool withCurrencies = true, bool withServerCustomData = true,
        bool withPrivateCustomData = true, bool withPublicCustomData = true)
        where T : IPlayerCharacterData;

    public static PlayerCharacterData DeserializeCharacterData(this NetReader reader) => new PlayerCharacterData().DeserializeCharacterData(reader);

    public static void DeserializeCharacterData(this NetReader reader, out PlayerCharacterData characterData) =>
        characterData = reader.DeserializeCharacterData();

    private static void AddFrom<T>(this IList<T> list, NetReader reader)
    {
        foreach (var entry in reader.ReadPackedList<T>())
            list.Add(entry);
    }
}
