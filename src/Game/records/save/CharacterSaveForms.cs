/*
 * Maps characters and their parts to named values in save files and back. AddCharacter and
 * AddEntries register a name, a writer and a reader for each type on a SaveForms, and All holds
 * one ready set. Writers and readers meet only through the key strings and value types, so a
 * change to either must be made on both sides and still suit files already saved. Items have two
 * layouts that share their code: one for worn or carried items with an equip slot, one for
 * storages without it.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>How characters and their entries lie in save files. What came later is optional, so older files can still be read.</summary>
public static partial class CharacterSaveForms
{
    /// <summary>
    /// Built once, when the class is initialised, and shared from then on. Other sets can be put
    /// together from the same extension methods.
    /// </summary>
    public static readonly SaveForms All = new SaveForms().AddEngineValues().AddAllCharacterRelatesDataSurrogate();

    /// <summary>
    /// Registers the whole character, handled by the partial Write and Read at the end of the
    /// class.
    /// </summary>
    public static SaveForms AddCharacter(this SaveForms forms) => forms.Add<PlayerCharacterData>("PlayerCharacterData", Write, Read);

    /// <summary>
    /// Kept apart from AddEntries, which calls it in its chain, so that buffs can also be
    /// registered alone.
    /// </summary>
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
            // A buff saved without an id, or with null, gets a fresh one. An empty id is kept,
            // unlike in ReadStoredItem.
            buff.id = from.GetOr("id", null as string) ?? GenericUtils.GetUniqueId();
            // Enums are saved as bytes, so they have to be read as bytes before the cast.
            buff.type = (BuffType)from.Get<byte>("type");
            buff.dataId = from.Get<int>("dataId");
            buff.level = from.Get<int>("level");
            buff.buffRemainsDuration = from.Get<float>("buffRemainsDuration");
            // A reader has to return the filled value; registrations that build theirs with Create
            // ignore the instance passed in.
            return buff;
        });

    /// <summary>
    /// Registers the entries a character is made of. Each registration returns the forms, which is
    /// what lets the next one follow in the chain.
    /// </summary>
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
                // A missing or null relateId becomes an empty string first, so FindCurrent isn't
                // handed null. Its result is kept instead of the saved text.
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
                // Both hands are read before this, so that the check sees the complete pair.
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

    /// <summary>
    /// First half of an item's values. The halves are separate so that WriteItem can put the equip
    /// slot between them, while WriteStoredItem joins them directly.
    /// </summary>
    private static void WriteKind(CharacterItem item, SaveWriter to) => to
        .Add("id", item.id)
        .Add("dataId", item.dataId)
        .Add("level", item.level)
        .Add("amount", item.amount);

    /// <summary>
    /// Second half of an item's values, the same for worn and stored items. A value added here
    /// reaches both layouts and needs its counterpart in ReadStoredItem.
    /// </summary>
    private static void WriteState(CharacterItem item, SaveWriter to) => to
        .Add("durability", item.durability)
        .Add("exp", item.exp)
        .Add("lockRemainsDuration", item.lockRemainsDuration)
        .Add("expireTime", item.expireTime)
        .Add("randomSeed", item.randomSeed)
        .Add("ammo", item.ammo)
        .Add("sockets", item.Sockets)
        .Add("version", item.version);

    /// <summary>
    /// Reads what both item layouts share. It leaves equipSlotIndex as it was, since stored items
    /// have no such key. Values are found by name, so the order here needn't follow the writers: id
    /// is written first but read after sockets.
    /// </summary>
    public static CharacterItem ReadStoredItem(CharacterItem item, SaveReader from)
    {
        // The saved id goes through FindCurrent, and its result is what the item keeps, so it may
        // differ from the number in the file.
        item.dataId = BaseItem.FindCurrent(from.Get<int>("dataId"));
        item.level = from.Get<int>("level");
        item.amount = from.Get<int>("amount");
        item.durability = from.Get<float>("durability");
        item.exp = from.Get<int>("exp");
        item.lockRemainsDuration = from.Get<float>("lockRemainsDuration");
        item.ammo = from.Get<int>("ammo");
        // Null sockets become an empty list, so the item always leaves here with one.
        item.sockets = from.Get<List<int>>("sockets") ?? [];
        // A missing id is read as empty, then replaced together with null or empty ones, so the
        // item doesn't stay without an id.
        item.id = from.GetOr("id", "");
        if (string.IsNullOrEmpty(item.id))
            item.id = GenericUtils.GetUniqueId();
        // These three may be absent from older files and fall back to 0. They need GetOr, where
        // the values above use Get.
        item.expireTime = from.GetOr("expireTime", 0L);
        item.randomSeed = from.GetOr("randomSeed", 0);
        item.version = from.GetOr("version", (byte)0);
        return item;
    }

    /// <summary>
    /// Used for items registered as CharacterItem, so the hands of EquipWeapons and other items of
    /// that type carry their slot too.
    /// </summary>
    private static void WriteItem(CharacterItem item, SaveWriter to)
    {
        WriteKind(item, to);
        to.Add("equipSlotIndex", item.equipSlotIndex);
        WriteState(item, to);
    }

    private static CharacterItem ReadItem(CharacterItem item, SaveReader from)
    {
        // Only the slot is particular to this layout; ReadStoredItem fills in the rest and returns
        // the item.
        item.equipSlotIndex = from.Get<byte>("equipSlotIndex");
        return ReadStoredItem(item, from);
    }

    /// <summary>
    /// Objective progress is saved under "killedMonsters", which doesn't match the property's name.
    /// Renaming the key would cut off the progress in existing files.
    /// </summary>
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
        // Four values may be absent: the task index falls back to 0, the completion time to 0,
        // tracking to false and the completed tasks to an empty list.
        quest.randomTasksIndex = from.GetOr("randomTasksIndex", (byte)0);
        quest.isComplete = from.Get<bool>("isComplete");
        quest.completeTime = from.GetOr("completeTime", 0L);
        quest.isTracking = from.GetOr("isTracking", false);
        // A null here becomes an empty dictionary, so later code can look up progress without a
        // null check.
        quest.objectiveCompleted = from.Get<Dictionary<int, int>>("killedMonsters") ?? [];
        quest.completedTasks = from.GetOr("completedTasks", new List<int>()) ?? [];
        return quest;
    }

    /// <summary>
    /// Takes level, experience, HP and MP from the summon's properties, while ReadSummon puts them
    /// back into the lower-case fields.
    /// </summary>
    private static void WriteSummon(CharacterSummon summon, SaveWriter to) => to
        .Add("type", (byte)summon.type)
        .Add("dataId", summon.dataId)
        .Add("summonRemainsDuration", summon.summonRemainsDuration)
        .Add("level", summon.Level)
        .Add("exp", summon.Exp)
        .Add("currentHp", summon.CurrentHp)
        .Add("currentMp", summon.CurrentMp);

    /// <summary>
    /// Each value is read with Get and no fallback, so a newly added one would need GetOr for older
    /// files to load.
    /// </summary>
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

    /// <summary>
    /// Writer that AddCharacter registers; the keys it uses must be the ones Read asks for.
    /// </summary>
    private static partial void Write(PlayerCharacterData character, SaveWriter to);

    /// <summary>
    /// Reader that AddCharacter registers; it returns the character, as the other readers return
    /// their entries.
    /// </summary>
    private static partial PlayerCharacterData Read(PlayerCharacterData character, SaveReader from);
}
