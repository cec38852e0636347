using Engine.Net;

namespace Torvane;

// A whole character on the wire. What the flags leave out takes no space, so both sides must use the same ones.
public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Where the hooks of additions are looked for.</summary>
    public static Type ClassType = typeof(PlayerCharacterDataExtensions);

    public static void SerializeCharacterData<T>(
        this T characterData, NetWriter writer,
        bool withTransforms = true, bool withEquipWeapons = true, bool withAttributes = true,
        bool withSkills = true, bool withSkillUsages = true, bool withBuffs = true,
        bool withEquipItems = true, bool withNonEquipItems = true, bool withStorageItems = true,
        bool withSummons = true, bool withHotkeys = true, bool withQuests = true,
        bool withCurrencies = true, bool withServerCustomData = true,
        bool withPrivateCustomData = true, bool withPublicCustomData = true)
        where T : IPlayerCharacterData
    {
        writer.WriteString(characterData.Id);
        writer.WritePackedInt(characterData.DataId);
        writer.WritePackedInt(characterData.EntityId);
        writer.WriteString(characterData.UserId);
        writer.WritePackedInt(characterData.FactionId);
        writer.WriteString(characterData.CharacterName);
        writer.WritePackedInt(characterData.Level);
        writer.WritePackedInt(characterData.Exp);
        writer.WritePackedInt(characterData.CurrentHp);
        writer.WritePackedInt(characterData.CurrentMp);
        writer.WritePackedInt(characterData.CurrentStamina);
        writer.WritePackedInt(characterData.CurrentFood);
        writer.WritePackedInt(characterData.CurrentWater);
        writer.WriteFloat(characterData.StatPoint);
        writer.WriteFloat(characterData.SkillPoint);
        writer.WritePackedInt(characterData.Gold);
        writer.WritePackedInt(characterData.UserGold);
        writer.WritePackedInt(characterData.UserCash);
        writer.WritePackedInt(characterData.PartyId);
        writer.WritePackedInt(characterData.GuildId);
        writer.WriteByte(characterData.GuildRole);
        writer.WritePackedInt(characterData.SharedGuildExp);
        writer.WriteString(characterData.CurrentMapName);
        if (withTransforms)
        {
            characterData.CurrentPosition.Serialize(writer);
            characterData.CurrentRotation.Serialize(writer);
        }
        writer.WriteString(characterData.RespawnMapName);
        if (withTransforms)
            characterData.RespawnPosition.Serialize(writer);
        writer.WritePackedInt(characterData.MountDataId);
        writer.WritePackedInt(characterData.IconDataId);
        writer.WritePackedInt(characterData.FrameDataId);
        writer.WritePackedInt(characterData.TitleDataId);
        writer.WritePackedLong(characterData.LastDeadTime);
        writer.WritePackedLong(characterData.UnmuteTime);
        writer.WritePackedLong(characterData.LastUpdate);
        writer.WriteBool(characterData.IsPkOn);
        writer.WritePackedLong(characterData.LastPkOnTime);
        writer.WritePackedInt(characterData.PkPoint);
        writer.WritePackedInt(characterData.ConsecutivePkKills);
        writer.WritePackedInt(characterData.HighestPkPoint);
        writer.WritePackedInt(characterData.HighestConsecutivePkKills);
        if (withAttributes)
            writer.WritePackedList(characterData.Attributes);
        if (withBuffs)
            writer.WritePackedList(characterData.Buffs);
        if (withSkills)
            writer.WritePackedList(characterData.Skills);
        if (withSkillUsages)
            writer.WritePackedList(characterData.SkillUsages);
        if (withSummons)
            writer.WritePackedList(characterData.Summons);
        if (withEquipItems)
            writer.WritePackedList(characterData.EquipItems);
        if (withNonEquipItems)
            writer.WritePackedList(characterData.NonEquipItems);
        if (withStorageItems)
            writer.WritePackedList(characterData.StorageItems);
        if (withHotkeys)
            writer.WritePackedList(characterData.Hotkeys);
        if (withQuests)
            writer.WritePackedList(characterData.Quests);
        if (withCurrencies)
            writer.WritePackedList(characterData.Currencies);
        if (withServerCustomData)
        {
            writer.WritePackedList(characterData.ServerBools);
            writer.WritePackedList(characterData.ServerInts);
            writer.WritePackedList(characterData.ServerFloats);
        }
        if (withPrivateCustomData)
        {
            writer.WritePackedList(characterData.PrivateBools);
            writer.WritePackedList(characterData.PrivateInts);
            writer.WritePackedList(characterData.PrivateFloats);
        }
        if (withPublicCustomData)
        {
            writer.WritePackedList(characterData.PublicBools);
            writer.WritePackedList(characterData.PublicInts);
            writer.WritePackedList(characterData.PublicFloats);
        }
        writer.WriteByte(characterData.EquipWeaponSet);
        if (withEquipWeapons)
            writer.WritePackedList(characterData.SelectableWeaponSets);
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "SerializeCharacterData", characterData, writer);
    }

    /// <summary>Entries are added to those that the record has already.</summary>
    public static T DeserializeCharacterData<T>(
        this T characterData, NetReader reader,
        bool withTransforms = true, bool withEquipWeapons = true, bool withAttributes = true,
        bool withSkills = true, bool withSkillUsages = true, bool withBuffs = true,
        bool withEquipItems = true, bool withNonEquipItems = true, bool withStorageItems = true,
        bool withSummons = true, bool withHotkeys = true, bool withQuests = true,
        bool withCurrencies = true, bool withServerCustomData = true,
        bool withPrivateCustomData = true, bool withPublicCustomData = true)
        where T : IPlayerCharacterData
    {
        characterData.Id = reader.ReadString();
        characterData.DataId = reader.ReadPackedInt();
        characterData.EntityId = reader.ReadPackedInt();
        characterData.UserId = reader.ReadString();
        characterData.FactionId = reader.ReadPackedInt();
        characterData.CharacterName = reader.ReadString();
        characterData.Level = reader.ReadPackedInt();
        characterData.Exp = reader.ReadPackedInt();
        characterData.CurrentHp = reader.ReadPackedInt();
        characterData.CurrentMp = reader.ReadPackedInt();
        characterData.CurrentStamina = reader.ReadPackedInt();
        characterData.CurrentFood = reader.ReadPackedInt();
        characterData.CurrentWater = reader.ReadPackedInt();
        characterData.StatPoint = reader.ReadFloat();
        characterData.SkillPoint = reader.ReadFloat();
        characterData.Gold = reader.ReadPackedInt();
        characterData.UserGold = reader.ReadPackedInt();
        characterData.UserCash = reader.ReadPackedInt();
        characterData.PartyId = reader.ReadPackedInt();
        characterData.GuildId = reader.ReadPackedInt();
        characterData.GuildRole = reader.ReadByte();
        characterData.SharedGuildExp = reader.ReadPackedInt();
        characterData.CurrentMapName = reader.ReadString();
        if (withTransforms)
        {
            characterData.CurrentPosition = reader.ReadRecord<Vec3>();
            characterData.CurrentRotation = reader.ReadRecord<Vec3>();
        }
        characterData.RespawnMapName = reader.ReadString();
        if (withTransforms)
            characterData.RespawnPosition = reader.ReadRecord<Vec3>();
        characterData.MountDataId = reader.ReadPackedInt();
        characterData.IconDataId = reader.ReadPackedInt();
        characterData.FrameDataId = reader.ReadPackedInt();
        characterData.TitleDataId = reader.ReadPackedInt();
        characterData.LastDeadTime = reader.ReadPackedLong();
        characterData.UnmuteTime = reader.ReadPackedLong();
        characterData.LastUpdate = reader.ReadPackedLong();
        characterData.IsPkOn = reader.ReadBool();
        characterData.LastPkOnTime = reader.ReadPackedLong();
        characterData.PkPoint = reader.ReadPackedInt();
        characterData.ConsecutivePkKills = reader.ReadPackedInt();
        characterData.HighestPkPoint = reader.ReadPackedInt();
        characterData.HighestConsecutivePkKills = reader.ReadPackedInt();
        if (withAttributes)
            characterData.Attributes.AddFrom(reader);
        if (withBuffs)
            characterData.Buffs.AddFrom(reader);
        if (withSkills)
            characterData.Skills.AddFrom(reader);
        if (withSkillUsages)
            characterData.SkillUsages.AddFrom(reader);
        if (withSummons)
            characterData.Summons.AddFrom(reader);
        if (withEquipItems)
            characterData.EquipItems.AddFrom(reader);
        if (withNonEquipItems)
            characterData.NonEquipItems.AddFrom(reader);
        if (withStorageItems)
            characterData.StorageItems.AddFrom(reader);
        if (withHotkeys)
            characterData.Hotkeys.AddFrom(reader);
        if (withQuests)
            characterData.Quests.AddFrom(reader);
        if (withCurrencies)
            characterData.Currencies.AddFrom(reader);
        if (withServerCustomData)
        {
            characterData.ServerBools.AddFrom(reader);
            characterData.ServerInts.AddFrom(reader);
            characterData.ServerFloats.AddFrom(reader);
        }
        if (withPrivateCustomData)
        {
            characterData.PrivateBools.AddFrom(reader);
            characterData.PrivateInts.AddFrom(reader);
            characterData.PrivateFloats.AddFrom(reader);
        }
        if (withPublicCustomData)
        {
            characterData.PublicBools.AddFrom(reader);
            characterData.PublicInts.AddFrom(reader);
            characterData.PublicFloats.AddFrom(reader);
        }
        characterData.EquipWeaponSet = reader.ReadByte();
        if (withEquipWeapons)
            characterData.SelectableWeaponSets.AddFrom(reader);
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "DeserializeCharacterData", characterData, reader);
        return characterData;
    }

    public static PlayerCharacterData DeserializeCharacterData(this NetReader reader) => new PlayerCharacterData().DeserializeCharacterData(reader);

    public static void DeserializeCharacterData(this NetReader reader, out PlayerCharacterData characterData) =>
        characterData = reader.DeserializeCharacterData();

    private static void AddFrom<T>(this IList<T> list, NetReader reader)
    {
        foreach (var entry in reader.ReadPackedList<T>())
            list.Add(entry);
    }
}
