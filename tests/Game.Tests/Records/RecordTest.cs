/*
 * Supplies the record tests with registered game data and with filled records. xUnit makes a new
 * instance for each test, so the constructor registers its items, attribute, currency and skill
 * before a test body runs. Subclasses use these through the properties, add further items with Add
 * and write to disk through Save. Fill gives a character distinct numbers so that a lost or
 * swapped member shows. Something builds a value for a type known only at run time, and calls Fill
 * when that type is a character.
 */
using Attribute = Torvane.Attribute;

namespace Records;

/// <summary>A little game data that records can name.</summary>
public abstract class RecordTest : GameTest
{
    protected RecordTest()
    {
        var blades = Make<WeaponType>("Blade");
        Sword = Add(new WeaponItem { Name = "Sword", weaponType = blades, maxDurability = 40, lockDuration = 3, maxStack = 1 });
        Vest = Add(new ArmorItem { Name = "Vest", maxDurability = 25, maxStack = 1 });
        Potion = Add(new PotionItem { Name = "Potion", maxStack = 10 });
        Pet = Add(new PetItem { Name = "Pet", maxStack = 1 });
        Stone = Add(new GeneralItem { Name = "Stone", maxStack = 10 });
        Strength = MakeAttribute("Strength");
        GameInstance.AddAttributes([Strength]);
        Coin = Make<Currency>("Coin");
        GameInstance.AddCurrencies([Coin]);
        Roar = Make<Skill>("Roar");
        GameInstance.AddSkills([Roar]);
    }

    protected WeaponItem Sword { get; }

    protected ArmorItem Vest { get; }

    protected PotionItem Potion { get; }

    protected PetItem Pet { get; }

    protected GeneralItem Stone { get; }

    protected Attribute Strength { get; }

    protected Currency Coin { get; }

    protected Skill Roar { get; }

    protected static T Add<T>(T item) where T : BaseItem
    {
        GameInstance.AddItems([item]);
        return item;
    }

    // What comes after the disk would wait for a step of the main loop.
    protected static void Save(Action save)
    {
        // An await inside save would capture the main loop's context; with none set, it continues
        // on the thread pool instead.
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        save();
        SynchronizationContext.SetSynchronizationContext(context);
    }

    /// <summary>Gives a character something of everything, and each number another value.</summary>
    protected void Fill(PlayerCharacterData character)
    {
        var number = 1;
        // SetValue throws on a property without a setter, so a computed int, long, float or Vec3
        // on PlayerCharacterData would stop this loop. Reflection promises no order, so don't rely
        // on which member gets which number.
        foreach (var property in typeof(PlayerCharacterData).GetProperties())
        {
            // Longs start beyond the int range, so cutting them to 32 bits shows. Quarters and
            // eighths are exact in binary, so such floats compare without tolerance. A Vec3 uses
            // up three numbers: from 10 it becomes (10, -11, 1.5) and 13 comes next.
            if (property.PropertyType == typeof(int))
                property.SetValue(character, number++);
            else if (property.PropertyType == typeof(long))
                property.SetValue(character, 5_000_000_000 + number++);
            else if (property.PropertyType == typeof(float))
                property.SetValue(character, number++ / 4f);
            else if (property.PropertyType == typeof(Vec3))
                property.SetValue(character, new Vec3(number++, -number++, number++ / 8f));
        }
        (character.IsPkOn, character.GuildRole, character.EquipWeaponSet) = (true, 3, 1);
        (character.CurrentMapName, character.RespawnMapName) = ("meadow", "grave");
        var sword = CharacterItem.Create(Sword);
        sword.sockets = [4, -8];
        sword.ammo = 6;
        // The braces after rightHand set the id on the item that a new EquipWeapons already holds.
        // EquipWeaponSet is 1, the index of the set with two real swords.
        character.SelectableWeaponSets =
        [
            new() { rightHand = { id = "right" }, leftHand = { id = "left" } },
            new() { rightHand = sword, leftHand = CharacterItem.Create(Sword) },
        ];
        character.Attributes = [CharacterAttribute.Create(Strength, 3)];
        character.Skills = [CharacterSkill.Create(Roar, 2)];
        character.SkillUsages = [new() { type = SkillUsageType.UsableItem, dataId = 3, coolDownRemainsDuration = 4.5f }];
        character.Buffs = [new() { id = "buff", type = BuffType.StatusEffect, dataId = 4, level = 5, buffRemainsDuration = 6.5f }];
        character.EquipItems = [CharacterItem.Create(Vest, 3)];
        character.NonEquipItems = [CharacterItem.Create(Pet), CharacterItem.Create(Potion, 1, 7)];
        character.StorageItems = [CharacterItem.Create(Stone, 1, 9)];
        character.Summons =
        [
            new() { id = "summon", type = SummonType.Skill, dataId = 1, summonRemainsDuration = 2.5f, level = 3, exp = 4, currentHp = 5, currentMp = 6 },
        ];
        character.Hotkeys = [CharacterHotkey.Create("1", sword)];
        character.Quests =
            [new() { dataId = 8, randomTasksIndex = 1, completeTime = 9, isTracking = true, objectiveCompleted = { [1] = 2 }, completedTasks = { 3 } }];
        character.Currencies = [CharacterCurrency.Create(Coin, 5)];
        character.ServerBools = [CharacterDataBoolean.Create(1, true)];
        character.PrivateInts = [CharacterDataInt32.Create(2, -3)];
        character.PublicFloats = [CharacterDataFloat32.Create(3, 0.5f)];
    }

    /// <summary>Any value of a type, records with something in every member that travels.</summary>
    protected object? Something(Type type)
    {
        if (type == typeof(string))
            return "some";
        if (type == typeof(int[]))
            return new[] { 5 };
        if (type == typeof(bool))
            return true;
        // Enum.ToObject takes 2 even where the enum has no such member. Enums need this branch
        // because IsPrimitive is false for them.
        if (type.IsEnum)
            return Enum.ToObject(type, 2);
        if (type.IsPrimitive)
            return Convert.ChangeType(7, type);
        // The amount mustn't be 0, or little more than the id would be sent.
        if (type == typeof(CharacterItem))
            return CharacterItem.Create(Stone, 1, 3);
        if (type == typeof(GuildListEntry))
            return new GuildListEntry { GuildName = "some" };
        if (type.IsArray || type.IsGenericType)
        {
            // Handles arrays and types with one argument and a constructor that takes a sequence,
            // such as a List. A dictionary would need a branch of its own.
            var element = type.GetElementType() ?? type.GetGenericArguments()[0];
            var list = Array.CreateInstance(element, 1);
            list.SetValue(Something(element), 0);
            return type.IsArray ? list : Activator.CreateInstance(type, list);
        }
        var made = Activator.CreateInstance(type);
        if (made is PlayerCharacterData character)
            Fill(character);
        // A Build request sends no item payload, so none has to be set up.
        if (made is GuildRequestHelpData help)
            help.GuildHelpType = GuildHelpType.Build;
        // Strings in a new struct may be null. SetValue writes into the box that made refers to,
        // so the values stay in what is returned.
        foreach (var text in type.GetFields().Where(field => type.IsValueType && field.FieldType == typeof(string)))
            text.SetValue(made, "some");
        return made;
    }
}
