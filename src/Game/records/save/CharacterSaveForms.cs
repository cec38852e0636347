using Engine.Storage;

namespace Torvane;

/// <summary>How characters and their entries lie in save files. What came later is optional, so older files can still be read.</summary>
public static class CharacterSaveForms
{
    public static readonly SaveForms All = new SaveForms().AddEngineValues().AddAllCharacterRelatesDataSurrogate();

    public static SaveForms AddCharacter(this SaveForms forms) => forms.Add<PlayerCharacterData>("PlayerCharacterData", Write, Read);

    public static SaveForms AddBuff(this SaveForms forms) => forms.Add<CharacterBuff>(
        "CharacterBuff",
        (buff, to) => to
            .Add("id", buff.id)
            .Add("type", (byte)buff.type)
            .Add("dataId", buff.dataId)
            .Add("level", buff.level)
            .Add("buffRemainsDuration", buff.buffRemainsDuration),
        (buff, from) =>
        {
            buff.id = from.GetOr("id", null as string) ?? GenericUtils.GetUniqueId();
            buff.type = (BuffType)from.Get<byte>("type");
            buff.dataId = from.Get<int>("dataId");
            buff.level = from.Get<int>("level");
            buff.buffRemainsDuration = from.Get<float>("buffRemainsDuration");
            return buff;
        });

    public static SaveForms AddEntries(this SaveForms forms) => forms
        .Add<CharacterAttribute>(
            "CharacterAttribute",
            (entry, to) => to.Add("dataId", entry.dataId).Add("amount", entry.amount),
            (_, from) => CharacterAttribute.Create(from.Get<int>("dataId"), from.Get<int>("amount")))
        .AddBuff()
        .Add<CharacterHotkey>(
            "CharacterHotkey",
            (key, to) => to.Add("hotkeyId", key.hotkeyId).Add("type", (byte)key.type).Add("relateId", key.relateId),
            (key, from) =>
            {
                key.hotkeyId = from.Get<string>("hotkeyId") ?? "";
                key.type = (HotkeyType)from.Get<byte>("type");
                key.relateId = BaseItem.FindCurrent(from.GetOr("relateId", "") ?? "");
                return key;
            })
        .Add<CharacterItem>("CharacterItem", WriteItem, ReadItem)
        .Add<CharacterQuest>("CharacterQuest", WriteQuest, ReadQuest)
        .Add<CharacterCurrency>(
            "CharacterCurrency",
            (entry, to) => to.Add("dataId", entry.dataId).Add("amount", entry.amount),
            (_, from) => CharacterCurrency.Create(from.Get<int>("dataId"), from.Get<int>("amount")))
        .Add<CharacterSkill>(
            "CharacterSkill",
            (entry, to) => to.Add("dataId", entry.dataId).Add("level", entry.level),
            (_, from) => CharacterSkill.Create(from.Get<int>("dataId"), from.Get<int>("level")))
        .Add<CharacterSkillUsage>(
            "CharacterSkillUsage",
            (usage, to) => to
                .Add("type", (byte)usage.type)
                .Add("dataId", usage.dataId)
                .Add("coolDownRemainsDuration", usage.coolDownRemainsDuration),
            (usage, from) =>
            {
                usage.type = (SkillUsageType)from.Get<byte>("type");
                usage.dataId = from.Get<int>("dataId");
                usage.coolDownRemainsDuration = from.Get<float>("coolDownRemainsDuration");
                return usage;
            })
        .Add<CharacterSummon>("CharacterSummon", WriteSummon, ReadSummon)
        .Add<EquipWeapons>(
            "EquipWeapons",
            (weapons, to) => to.Add("rightHand", weapons.rightHand).Add("leftHand", weapons.leftHand),
            (weapons, from) =>
            {
                weapons.rightHand = from.Get<CharacterItem>("rightHand");
                weapons.leftHand = from.Get<CharacterItem>("leftHand");
                weapons.Validate();
                return weapons;
            })
        .Add<CharacterDataBoolean>(
            "CharacterDataBoolean",
            (data, to) => to.Add("hashedKey", data.hashedKey).Add("value", data.value),
            (_, from) => CharacterDataBoolean.Create(from.Get<int>("hashedKey"), from.Get<bool>("value")))
        .Add<CharacterDataInt32>(
            "CharacterDataInt32",
            (data, to) => to.Add("hashedKey", data.hashedKey).Add("value", data.value),
            (_, from) => CharacterDataInt32.Create(from.Get<int>("hashedKey"), from.Get<int>("value")))
        .Add<CharacterDataFloat32>(
            "CharacterDataFloat32",
            (data, to) => to.Add("hashedKey", data.hashedKey).Add("value", data.value),
            (_, from) => CharacterDataFloat32.Create(from.Get<int>("hashedKey"), from.Get<float>("value")));

    /// <summary>As items lie in storages, where they are worn in no place.</summary>
    public static void WriteStoredItem(CharacterItem item, SaveWriter to)
    {
        WriteKind(item, to);
        WriteState(item, to);
    }

    private static void WriteKind(CharacterItem item, SaveWriter to) => to
        .Add("id", item.id)
        .Add("dataId", item.dataId)
        .Add("level", item.level)
        .Add("amount", item.amount);

    private static void WriteState(CharacterItem item, SaveWriter to) => to
        .Add("durability", item.durability)
        .Add("exp", item.exp)
        .Add("lockRemainsDuration", item.lockRemainsDuration)
        .Add("expireTime", item.expireTime)
        .Add("randomSeed", item.randomSeed)
        .Add("ammo", item.ammo)
        .Add("sockets", item.Sockets)
        .Add("version", item.version);

    public static CharacterItem ReadStoredItem(CharacterItem item, SaveReader from)
    {
        item.dataId = BaseItem.FindCurrent(from.Get<int>("dataId"));
        item.level = from.Get<int>("level");
        item.amount = from.Get<int>("amount");
        item.durability = from.Get<float>("durability");
        item.exp = from.Get<int>("exp");
        item.lockRemainsDuration = from.Get<float>("lockRemainsDuration");
        item.ammo = from.Get<int>("ammo");
        item.sockets = from.Get<List<int>>("sockets") ?? [];
        item.id = from.GetOr("id", "");
        if (string.IsNullOrEmpty(item.id))
            item.id = GenericUtils.GetUniqueId();
        item.expireTime = from.GetOr("expireTime", 0L);
        item.randomSeed = from.GetOr("randomSeed", 0);
        item.version = from.GetOr("version", (byte)0);
        return item;
    }

    private static void WriteItem(CharacterItem item, SaveWriter to)
    {
        WriteKind(item, to);
        to.Add("equipSlotIndex", item.equipSlotIndex);
        WriteState(item, to);
    }

    private static CharacterItem ReadItem(CharacterItem item, SaveReader from)
    {
        item.equipSlotIndex = from.Get<byte>("equipSlotIndex");
        return ReadStoredItem(item, from);
    }

    private static void WriteQuest(CharacterQuest quest, SaveWriter to) => to
        .Add("dataId", quest.dataId)
        .Add("randomTasksIndex", quest.randomTasksIndex)
        .Add("isComplete", quest.isComplete)
        .Add("completeTime", quest.completeTime)
        .Add("isTracking", quest.isTracking)
        .Add("killedMonsters", quest.ObjectiveCompleted)
        .Add("completedTasks", quest.CompletedTasks);

    private static CharacterQuest ReadQuest(CharacterQuest quest, SaveReader from)
    {
        quest.dataId = from.Get<int>("dataId");
        quest.randomTasksIndex = from.GetOr("randomTasksIndex", (byte)0);
        quest.isComplete = from.Get<bool>("isComplete");
        quest.completeTime = from.GetOr("completeTime", 0L);
        quest.isTracking = from.GetOr("isTracking", false);
        quest.objectiveCompleted = from.Get<Dictionary<int, int>>("killedMonsters") ?? [];
        quest.completedTasks = from.GetOr("completedTasks", new List<int>()) ?? [];
        return quest;
    }

    private static void WriteSummon(CharacterSummon summon, SaveWriter to) => to
        .Add("type", (byte)summon.type)
        .Add("dataId", summon.dataId)
        .Add("summonRemainsDuration", summon.summonRemainsDuration)
        .Add("level", summon.Level)
        .Add("exp", summon.Exp)
        .Add("currentHp", summon.CurrentHp)
        .Add("currentMp", summon.CurrentMp);

    private static CharacterSummon ReadSummon(CharacterSummon summon, SaveReader from)
    {
        summon.type = (SummonType)from.Get<byte>("type");
        summon.dataId = from.Get<int>("dataId");
        summon.summonRemainsDuration = from.Get<float>("summonRemainsDuration");
        summon.level = from.Get<int>("level");
        summon.exp = from.Get<int>("exp");
        summon.currentHp = from.Get<int>("currentHp");
        summon.currentMp = from.Get<int>("currentMp");
        return summon;
    }

    private static void Write(PlayerCharacterData character, SaveWriter to)
    {
        to
            .Add("id", character.Id)
            .Add("dataId", character.DataId)
            .Add("entityId", character.EntityId)
            .Add("factionId", character.FactionId)
            .Add("characterName", character.CharacterName)
            .Add("level", character.Level)
            .Add("exp", character.Exp)
            .Add("currentHp", character.CurrentHp)
            .Add("currentMp", character.CurrentMp)
            .Add("currentStamina", character.CurrentStamina)
            .Add("currentFood", character.CurrentFood)
            .Add("currentWater", character.CurrentWater)
            .Add("equipWeaponSet", character.EquipWeaponSet)
            .AddList("selectableWeaponSets", character.SelectableWeaponSets)
            .AddList("attributes", character.Attributes)
            .AddList("skills", character.Skills)
            .AddList("skillUsages", character.SkillUsages)
            .AddList("buffs", character.Buffs)
            .AddList("equipItems", character.EquipItems)
            .AddList("nonEquipItems", character.NonEquipItems)
            .AddList("storageItems", character.StorageItems)
            .AddList("summons", character.Summons)
            .Add("statPoint", character.StatPoint)
            .Add("skillPoint", character.SkillPoint)
            .Add("gold", character.Gold)
            .Add("userGold", character.UserGold)
            .Add("userCash", character.UserCash)
            .Add("currentMapName", character.CurrentMapName)
            .Add<Vector3>("currentPosition", character.CurrentPosition)
            .Add<Vector3>("currentRotation", character.CurrentRotation)
            .Add("respawnMapName", character.RespawnMapName)
            .Add<Vector3>("respawnPosition", character.RespawnPosition)
            .Add("mountDataId", character.MountDataId)
            .Add("iconDataId", character.IconDataId)
            .Add("frameDataId", character.FrameDataId)
            .Add("titleDataId", character.TitleDataId)
            .Add("lastDeadTime", character.LastDeadTime)
            .Add("lastUpdate", character.LastUpdate)
            .Add("isPkOn", character.IsPkOn)
            .Add("lastPkOnTime", character.LastPkOnTime)
            .Add("pkPoint", character.PkPoint)
            .Add("consecutivePkKills", character.ConsecutivePkKills)
            .Add("highestPkPoint", character.HighestPkPoint)
            .Add("highestConsecutivePkKills", character.HighestConsecutivePkKills)
            .AddList("hotkeys", character.Hotkeys)
            .AddList("quests", character.Quests)
            .Add("equipWeapons", character.EquipWeapons)
            .AddList("currencies", character.Currencies)
            .AddList("serverBools", character.ServerBools)
            .AddList("serverInts", character.ServerInts)
            .AddList("serverFloats", character.ServerFloats)
            .AddList("privateBools", character.PrivateBools)
            .AddList("privateInts", character.PrivateInts)
            .AddList("privateFloats", character.PrivateFloats)
            .AddList("publicBools", character.PublicBools)
            .AddList("publicInts", character.PublicInts)
            .AddList("publicFloats", character.PublicFloats);
        DevExtUtils.InvokeStaticDevExtMethods(PlayerCharacterDataExtensions.ClassType, "GetObjectData", character, to);
    }

    private static PlayerCharacterData Read(PlayerCharacterData character, SaveReader from)
    {
        character.Id = from.Get<string>("id") ?? "";
        character.DataId = from.Get<int>("dataId");
        character.EntityId = from.Get<int>("entityId");
        character.FactionId = from.GetOr<int>("factionId", default);
        character.CharacterName = from.Get<string>("characterName") ?? "";
        character.Level = from.Get<int>("level");
        character.Exp = from.Get<int>("exp");
        character.CurrentHp = from.Get<int>("currentHp");
        character.CurrentMp = from.Get<int>("currentMp");
        character.CurrentStamina = from.Get<int>("currentStamina");
        character.CurrentFood = from.Get<int>("currentFood");
        character.CurrentWater = from.Get<int>("currentWater");
        from.Guard(() =>
        {
            character.EquipWeaponSet = from.Get<byte>("equipWeaponSet");
            character.SelectableWeaponSets = from.GetList<EquipWeapons>("selectableWeaponSets");
        });
        character.Attributes = from.GetList<CharacterAttribute>("attributes");
        character.Skills = from.GetList<CharacterSkill>("skills");
        character.SkillUsages = from.GetList<CharacterSkillUsage>("skillUsages");
        character.Buffs = from.GetList<CharacterBuff>("buffs");
        character.EquipItems = from.GetList<CharacterItem>("equipItems");
        character.NonEquipItems = from.GetList<CharacterItem>("nonEquipItems");
        character.StorageItems = from.GetList<CharacterItem>("storageItems");
        character.Summons = from.GetList<CharacterSummon>("summons");
        character.StatPoint = from.Get<float>("statPoint");
        character.SkillPoint = from.Get<float>("skillPoint");
        character.Gold = from.Get<int>("gold");
        from.Guard(() =>
        {
            character.UserGold = from.Get<int>("userGold");
            character.UserCash = from.Get<int>("userCash");
        });
        character.CurrentMapName = from.Get<string>("currentMapName") ?? "";
        character.CurrentPosition = from.Get<Vector3>("currentPosition");
        character.CurrentRotation = from.GetOr<Vector3>("currentRotation", default);
        character.RespawnMapName = from.Get<string>("respawnMapName") ?? "";
        character.RespawnPosition = from.Get<Vector3>("respawnPosition");
        character.MountDataId = from.GetOr<int>("mountDataId", default);
        character.IconDataId = from.GetOr<int>("iconDataId", default);
        character.FrameDataId = from.GetOr<int>("frameDataId", default);
        character.TitleDataId = from.GetOr<int>("titleDataId", default);
        character.LastDeadTime = from.GetOr<long>("lastDeadTime", default);
        character.LastUpdate = from.Get<long>("lastUpdate");
        character.IsPkOn = from.GetOr<bool>("isPkOn", default);
        character.LastPkOnTime = from.GetOr<long>("lastPkOnTime", default);
        character.PkPoint = from.GetOr<int>("pkPoint", default);
        character.ConsecutivePkKills = from.GetOr<int>("consecutivePkKills", default);
        character.HighestPkPoint = from.GetOr<int>("highestPkPoint", default);
        character.HighestConsecutivePkKills = from.GetOr<int>("highestConsecutivePkKills", default);
        character.Hotkeys = from.GetList<CharacterHotkey>("hotkeys");
        character.Quests = from.GetList<CharacterQuest>("quests");
        from.Guard(() => character.Currencies = from.GetList<CharacterCurrency>("currencies"));
        from.Guard(() => character.ServerBools = from.GetList<CharacterDataBoolean>("serverBools"));
        from.Guard(() => character.ServerInts = from.GetList<CharacterDataInt32>("serverInts"));
        from.Guard(() => character.ServerFloats = from.GetList<CharacterDataFloat32>("serverFloats"));
        from.Guard(() => character.PrivateBools = from.GetList<CharacterDataBoolean>("privateBools"));
        from.Guard(() => character.PrivateInts = from.GetList<CharacterDataInt32>("privateInts"));
        from.Guard(() => character.PrivateFloats = from.GetList<CharacterDataFloat32>("privateFloats"));
        from.Guard(() => character.PublicBools = from.GetList<CharacterDataBoolean>("publicBools"));
        from.Guard(() => character.PublicInts = from.GetList<CharacterDataInt32>("publicInts"));
        from.Guard(() => character.PublicFloats = from.GetList<CharacterDataFloat32>("publicFloats"));

        // Into the set that is in use, so after that is known.
        character.EquipWeapons = from.Get<EquipWeapons>("equipWeapons");
        DevExtUtils.InvokeStaticDevExtMethods(PlayerCharacterDataExtensions.ClassType, "SetObjectData", character, from);
        return character;
    }
}
