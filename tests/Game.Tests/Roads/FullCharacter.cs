/*
 * Builds a test character whose marked properties are meant to hold something other than their
 * defaults. Make takes a new character from PlayTest, lets FillWithSense set what has to match the
 * game's data, then fills by reflection whatever is still empty. FindEmpty goes through the same
 * properties with the same test of emptiness, so a caller learns what couldn't be filled. The
 * tables of GameInstance must be loaded before Make is called.
 */
using System.Collections;
using System.Reflection;
using Play;

namespace Roads;

/// <summary>
/// A character with something in each of its values, so that nothing can be lost unnoticed. What is new in the record joins by itself,
/// unless only the game's data can say what makes sense there.
/// </summary>
public static class FullCharacter
{
    // Any number will do where no definition is meant.
    private const int Key = 4711;

    /// <summary>
    /// GetProperties on an interface leaves out what that interface inherits, so a marked property
    /// counts only if one of these two declares it itself.
    /// </summary>
    private static IEnumerable<PropertyInfo> Values =>
        typeof(ICharacterData).GetProperties().Concat(typeof(IPlayerCharacterData).GetProperties())
            .Where(value => value.IsDefined(typeof(CharacterValueAttribute)));

    public static PlayerCharacterData Make(string name)
    {
        var character = PlayTest.NewCharacter("Guardian", name);
        FillWithSense(character);
        // Runs on through all values and their fields, so that two mixed-up numbers show: if one
        // int gets 1, an entry with two number fields after it gets 2 and 3.
        var number = 1;
        foreach (var value in Values)
        {
            // What NewCharacter or FillWithSense has set stays, so sensible values must be set
            // before this loop.
            if (IsEmpty(value.GetValue(character)))
                value.SetValue(character, Something(value.PropertyType, ref number));
        }
        return character;
    }

    /// <summary>Values that would be equal whether they are kept or not.</summary>
    public static List<string> FindEmpty(PlayerCharacterData character) =>
        [.. Values.Where(value => IsEmpty(value.GetValue(character))).Select(value => value.Name)];

    private static void FillWithSense(PlayerCharacterData character)
    {
        (character.Level, character.Exp) = (25, 100);
        (character.StatPoint, character.SkillPoint) = (3, 2);
        character.IconDataId = GameInstance.PlayerIcons.Keys.Last();
        character.FrameDataId = GameInstance.PlayerFrames.Keys.Last();
        character.TitleDataId = GameInstance.PlayerTitles.Keys.Last();
        character.FactionId = GameInstance.Factions.Keys.Last();
        character.LastDeadTime = character.LastPkOnTime = Time.UnixSeconds - 100_000;
        // The place in the list makes the amounts differ: 1, 2, 3 for attributes, 5, 6, 7 for
        // currencies.
        character.Attributes = [.. GameInstance.Attributes.Values.Select((attribute, i) => CharacterAttribute.Create(attribute, i + 1))];
        character.Currencies = [.. GameInstance.Currencies.Values.Select((currency, i) => CharacterCurrency.Create(currency, i + 5))];
        // The remainder keeps levels from 1 to maxLevel: with a maxLevel of 3, the skills in turn
        // get 1, 2, 3, 1.
        character.Skills = [.. character.Skills.Select((skill, i) => CharacterSkill.Create(skill.dataId, 1 + i % skill.GetSkill()!.maxLevel))];
        // No class lists what books teach.
        foreach (var book in GameInstance.Items.Values.OfType<SkillLearnItem>())
            character.Skills.Add(CharacterSkill.Create(book.UsingSkill!, 1));
        // Reads the first skill, so it has to come after the skills are set.
        character.SkillUsages = [new() { type = SkillUsageType.Skill, dataId = character.Skills[0].dataId, coolDownRemainsDuration = 5000 }];
        character.Buffs = [new() { id = "potion", type = BuffType.PotionBuff, dataId = FirstItem<PotionItem>().DataId, level = 1, buffRemainsDuration = 5000 }];
        character.Summons = [new() { id = "pet", type = SummonType.Custom, dataId = Key, level = 3, exp = 4, currentHp = 50, currentMp = 5 }];
        character.MountDataId = GameInstance.VehicleEntities.Keys.Order().FirstOrDefault();
        // Of up to four quests the first is tracked, the first two are still open, and the others
        // were completed 1000 seconds ago.
        character.Quests =
        [
            .. Assets.LoadAll<Quest>("data/quests").Take(4).Select((quest, i) => new CharacterQuest
            {
                dataId = quest.DataId,
                isComplete = i > 1,
                completeTime = i > 1 ? Time.UnixSeconds - 1000 : 0,
                isTracking = i == 0,
                objectiveCompleted = { [0] = 1 },
                completedTasks = { 1 },
            }),
        ];
        // One of each kind, worn down and filled as far as it goes.
        character.NonEquipItems =
        [
            .. GameInstance.Items.Values.GroupBy(item => item.GetType())
                .Select(kind => Use(kind.OrderBy(item => item.Id, StringComparer.Ordinal).First())),
        ];
        character.EquipItems = [.. character.EquipItems.Select(item => Use(item.GetItem()!))];
        var weapons = character.SelectableWeaponSets[0];
        (weapons.rightHand, weapons.leftHand) = (Use(weapons.rightHand.GetItem()!), Use(FirstItem<ShieldItem>()));
        // The first set fills both hands, the second only the right one, with an item created
        // separately from the same definition.
        character.SelectableWeaponSets = [weapons, new() { rightHand = Use(weapons.rightHand.GetItem()!) }];
    }

    /// <summary>
    /// Ordering by id makes the choice the same in each run, whatever the order of the table. It
    /// throws if the data has no such item.
    /// </summary>
    private static T FirstItem<T>() where T : BaseItem => GameInstance.Items.Values.OfType<T>().OrderBy(item => item.Id, StringComparer.Ordinal).First();

    private static CharacterItem Use(BaseItem kind)
    {
        var item = CharacterItem.Create(kind, 1, kind.MaxStack > 1 ? 3 : 1, 7);
        // The cast cuts off the fraction, so 25 becomes 12.
        item.durability = (int)(item.durability / 2);
        if (kind is IWeaponItem)
            item.ammo = 4;
        if (kind is PetItem)
            item.exp = 5;
        // Without a socket enhancer in the game's data the sockets stay as Create left them.
        if (kind is IEquipmentItem && GameInstance.Items.Values.OfType<SocketEnhancerItem>().FirstOrDefault() is { } gem)
            item.sockets = [gem.DataId];
        return item;
    }

    /// <summary>
    /// Zero, false and structs equal to a newly created one count as empty, as do collections
    /// without entries. An object of another class is never empty, even if nothing in it is set.
    /// </summary>
    private static bool IsEmpty(object? value) => value switch
    {
        null or "" => true,
        IEnumerable and not string => !((IEnumerable)value).Cast<object>().Any(),
        ValueType => value.Equals(Activator.CreateInstance(value.GetType())),
        _ => false,
    };

    private static object Something(Type type, ref int number)
    {
        if (type == typeof(string))
            return $"{Key}";
        if (type == typeof(bool))
            return true;
        if (type == typeof(Vec3))
            return new Vec3(number++, 0, 0);
        if (type.IsPrimitive)
            return Convert.ChangeType(number++, type);
        // Generic types are taken for lists and get one entry, made by this same method. The
        // property must accept a List of its one type argument.
        if (type.IsGenericType)
        {
            var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type.GetGenericArguments()))!;
            list.Add(Something(type.GetGenericArguments()[0], ref number));
            return list;
        }
        var entry = Activator.CreateInstance(type)!;
        // Only public fields of primitive types are filled; strings and nested objects in an entry
        // keep their defaults. As entry is an object, a struct stays in its box and keeps what is
        // set.
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(field => field.FieldType.IsPrimitive))
            field.SetValue(entry, Something(field.FieldType, ref number));
        return entry;
    }
}
