namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Lists that are left out stay as the other has them. Ids can be renewed for a second character.</summary>
    public static T? CloneTo<T>(
        this IPlayerCharacterData? from, T? to,
        bool withEquipWeapons = true, bool withAttributes = true, bool withSkills = true,
        bool withSkillUsages = true, bool withBuffs = true, bool withEquipItems = true,
        bool withNonEquipItems = true, bool withStorageItems = true, bool withSummons = true,
        bool withHotkeys = true, bool withQuests = true, bool withCurrencies = true,
        bool withServerCustomData = true, bool withPrivateCustomData = true,
        bool withPublicCustomData = true, bool generateNewIdForRelatesData = false)
        where T : class, IPlayerCharacterData
    {
        if (from is null || to is null)
        {
            Log.Error("PlayerCharacterDataExtensions clone character should not be null!");
            return null;
        }
        to.Id = from.Id;
        to.DataId = from.DataId;
        to.EntityId = from.EntityId;
        to.UserId = from.UserId;
        to.FactionId = from.FactionId;
        to.CharacterName = from.CharacterName;
        to.Level = from.Level;
        to.Exp = from.Exp;
        to.CurrentHp = from.CurrentHp;
        to.CurrentMp = from.CurrentMp;
        to.CurrentStamina = from.CurrentStamina;
        to.CurrentFood = from.CurrentFood;
        to.CurrentWater = from.CurrentWater;
        to.StatPoint = from.StatPoint;
        to.SkillPoint = from.SkillPoint;
        to.Gold = from.Gold;
        to.UserGold = from.UserGold;
        to.UserCash = from.UserCash;
        to.PartyId = from.PartyId;
        to.GuildId = from.GuildId;
        to.GuildRole = from.GuildRole;
        to.SharedGuildExp = from.SharedGuildExp;
        to.EquipWeaponSet = from.EquipWeaponSet;
        to.CurrentMapName = from.CurrentMapName;
        to.CurrentPosition = from.CurrentPosition;
        to.CurrentRotation = from.CurrentRotation;
        to.RespawnMapName = from.RespawnMapName;
        to.RespawnPosition = from.RespawnPosition;
        to.MountDataId = from.MountDataId;
        to.IconDataId = from.IconDataId;
        to.FrameDataId = from.FrameDataId;
        to.TitleDataId = from.TitleDataId;
        to.LastDeadTime = from.LastDeadTime;
        to.UnmuteTime = from.UnmuteTime;
        to.LastUpdate = from.LastUpdate;
        to.IsPkOn = from.IsPkOn;
        to.LastPkOnTime = from.LastPkOnTime;
        to.PkPoint = from.PkPoint;
        to.ConsecutivePkKills = from.ConsecutivePkKills;
        to.HighestPkPoint = from.HighestPkPoint;
        to.HighestConsecutivePkKills = from.HighestConsecutivePkKills;
        if (withEquipWeapons)
            to.SelectableWeaponSets = from.SelectableWeaponSets.Clone(generateNewIdForRelatesData);
        if (withAttributes)
            to.Attributes = from.Attributes.Clone();
        if (withSkills)
            to.Skills = from.Skills.Clone();
        if (withSkillUsages)
            to.SkillUsages = from.SkillUsages.Clone();
        if (withBuffs)
            to.Buffs = from.Buffs.Clone(generateNewIdForRelatesData);
        if (withEquipItems)
            to.EquipItems = from.EquipItems.Clone(generateNewIdForRelatesData);
        if (withNonEquipItems)
            to.NonEquipItems = from.NonEquipItems.Clone(generateNewIdForRelatesData);
        if (withStorageItems)
            to.StorageItems = from.StorageItems.Clone(generateNewIdForRelatesData);
        if (withSummons)
            to.Summons = from.Summons.Clone(generateNewIdForRelatesData);
        if (withHotkeys)
            to.Hotkeys = from.Hotkeys.Clone();
        if (withQuests)
            to.Quests = from.Quests.Clone();
        if (withCurrencies)
            to.Currencies = from.Currencies.Clone();
        if (withServerCustomData)
        {
            to.ServerBools = from.ServerBools.Clone();
            to.ServerInts = from.ServerInts.Clone();
            to.ServerFloats = from.ServerFloats.Clone();
        }
        if (withPrivateCustomData)
        {
            to.PrivateBools = from.PrivateBools.Clone();
            to.PrivateInts = from.PrivateInts.Clone();
            to.PrivateFloats = from.PrivateFloats.Clone();
        }
        if (withPublicCustomData)
        {
            to.PublicBools = from.PublicBools.Clone();
            to.PublicInts = from.PublicInts.Clone();
            to.PublicFloats = from.PublicFloats.Clone();
        }
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "CloneTo", from, to);
        return to;
    }
}
