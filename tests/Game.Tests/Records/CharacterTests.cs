/*
 * Exercises PlayerCharacterData: when changes mark its caches, how its lists and weapon sets act
 * on assignment, how it is copied, serialized and sorted, how stored data is checked against the
 * game's definitions, and how currency is counted. The tests start from the character field; the
 * larger ones load it through Fill, or register a class with MakeClass and point the character at
 * it by DataId. Whole records are compared as database JSON, single rules by exact values.
 */
using Engine.Storage;

namespace Records;

public class CharacterTests : RecordTest
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so what one test does to this
    /// character is not seen by the next.
    /// </summary>
    private readonly PlayerCharacterData character = new() { Id = "hero", CharacterName = "Ann" };

    [Fact]
    public void Only_what_stats_depend_on_marks_them()
    {
        // The returned object is kept and read again after later changes, so its IsRecaching has
        // to follow the character's present state, not the state at this call.
        var marks = character.MarkToMakeCaches()!;
        Assert.False(IsMarkedBy(() => character.Exp = character.CurrentHp = character.IconDataId = 1));
        Assert.False(IsMarkedBy(() => character.SkillUsages.Add(new())));
        Assert.False(IsMarkedBy(() => character.Quests.Add(new())));
        Assert.True(IsMarkedBy(() => character.Level = 1));
        Assert.True(IsMarkedBy(() => character.NonEquipItems.Add(new())));
        // The replacement and the removal below both need the entry that the line above added; in
        // another order index 0 would not exist.
        Assert.True(IsMarkedBy(() => character.NonEquipItems[0] = new()));
        Assert.True(IsMarkedBy(() => character.NonEquipItems.RemoveAt(0)));
        Assert.True(IsMarkedBy(() => character.EquipWeaponSet = 0));

        bool IsMarkedBy(Action change)
        {
            // Asking for the caches clears the mark left by the step before. Without it, a mark
            // once set would stay and the later checks would pass whatever the change did.
            character.GetCaches();
            change();
            return marks.IsRecaching;
        }
    }

    [Fact]
    public void A_list_given_to_itself_keeps_its_entries()
    {
        character.Skills.Add(CharacterSkill.Create(Roar, 1));
        var list = character.Skills;
        // Both sides are the same list object here. A setter that cleared its list before copying
        // the value in would lose the entry.
        character.Skills = character.Skills;
        character.Quests.Add(new());
        character.Quests = character.Quests;
        Assert.Same(list, character.Skills);
        Assert.Equal((1, 1), (character.Skills.Count, character.Quests.Count));
    }

    [Fact]
    public void Weapon_sets_appear_when_they_are_written()
    {
        // Choosing set 5 and reading it gives an empty hand but adds nothing to the list, so the
        // count stays 0.
        character.EquipWeaponSet = 5;
        Assert.Equal((true, 0), (character.EquipWeapons.IsEmptyRightHandSlot(), character.SelectableWeaponSets.Count));
        // Writing is what fills the list, up to the chosen index: set 5 needs entries 0 to 5,
        // hence 6. The variable holds the assigned object itself, not what the getter returns, so
        // the last check proves that the setter keeps that object.
        var weapons = character.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(Sword) };
        Assert.Equal(6, character.SelectableWeaponSets.Count);
        Assert.Same(weapons, character.EquipWeapons);
    }

    [Fact]
    public void The_last_saved_comes_first_and_what_is_missing_before_it()
    {
        PlayerCharacterData?[] list = [new() { LastUpdate = 100 }, null, new() { LastUpdate = 300 }];
        // Null has to come first in both directions, so the descending order cannot be the
        // ascending one simply reversed.
        Array.Sort(list, new PlayerCharacterDataLastUpdateComparer().Desc());
        Assert.Equal([null, 300L, 100L], list.Select(one => one?.LastUpdate));
        Array.Sort(list, new PlayerCharacterDataLastUpdateComparer().Asc());
        Assert.Equal([null, 100L, 300L], list.Select(one => one?.LastUpdate));
    }

    [Fact]
    public void A_whole_character_comes_back_from_the_wire()
    {
        Fill(character);
        // Comparing the JSON covers whatever the JSON writes in one check; a field it left out
        // would not be noticed here.
        Assert.Equal(Json.ToDatabaseJson(character), Json.ToDatabaseJson(Wire.Copy(character)));
    }

    [Fact]
    public void A_whole_character_comes_back_from_the_database()
    {
        Fill(character);
        var json = Json.ToDatabaseJson(character);
        // Writes, reads and writes again. A field missing from the first text is missing from the
        // second as well, so this proves reading, not that the text is complete.
        Assert.Equal(json, Json.ToDatabaseJson(Json.FromJson<PlayerCharacterData>(json)));
    }

    [Fact]
    public void What_the_flags_leave_out_stays_as_it_was()
    {
        Fill(character);
        // The flags are not taken from the bytes: reader and writer must be given the same ones.
        // An unbroken reader with nothing remaining shows that both agreed on the layout.
        var bytes = Wire.Write(writer => character.SerializeCharacterData(writer, withTransforms: false, withBuffs: false, withQuests: false));
        // The position 7 is there to be recognised afterwards: it survives because transforms are
        // neither written nor read.
        var other = new PlayerCharacterData { CurrentPosition = new Vec3(7, 7, 7) };
        var reader = new Engine.Net.NetReader(bytes);
        other.DeserializeCharacterData(reader, withTransforms: false, withBuffs: false, withQuests: false);
        Assert.Equal((false, 0, 7f, "grave"), (reader.IsBroken, reader.Remaining, other.CurrentPosition.x, other.RespawnMapName));
        Assert.Equal((0, 0, 2), (other.Buffs.Count, other.Quests.Count, other.NonEquipItems.Count));
    }

    [Fact]
    public void A_copy_shares_nothing_and_can_have_new_ids()
    {
        Fill(character);
        // The target brings a skill of its own, 5, which must still be there because skills are
        // left out of this copy.
        var copy = character.CloneTo(new PlayerCharacterData { Skills = [CharacterSkill.Create(5, 5)] }, withSkills: false)!;
        // Changing the copy's item must leave the source at level 1. Without new ids requested,
        // both items still carry the same id.
        copy.NonEquipItems[0].level = 9;
        Assert.Equal((1, 5, character.NonEquipItems[0].id), (character.NonEquipItems[0].level, copy.Skills[0].dataId, copy.NonEquipItems[0].id));
        var second = character.CloneTo(new PlayerCharacterData(), generateNewIdForRelatesData: true)!;
        Assert.Empty(Ids(second).Intersect(Ids(character)));

        // Gathers the ids of the right hand, carried items, buffs and summons. One id left
        // unchanged in any of them makes the intersection non-empty.
        static IEnumerable<string> Ids(PlayerCharacterData of) =>
            [of.EquipWeapons.rightHand.id, .. of.NonEquipItems.Select(item => item.id),
                .. of.Buffs.Select(buff => buff.id), .. of.Summons.Select(summon => summon.id)];
    }

    [Fact]
    public void A_stored_character_follows_the_game()
    {
        var hero = MakeClass();
        character.DataId = hero.DataId;
        // Strength appears twice and 5 is no known attribute. The later Strength entry, 4, stays;
        // the dropped 3 and 2 come back as 5 stat points.
        character.Attributes = [CharacterAttribute.Create(Strength, 3), CharacterAttribute.Create(5, 2), CharacterAttribute.Create(Strength, 4)];
        // No class lists what a book teaches.
        var (mowing, dancing) = (Make<Skill>("Mowing"), Make<Skill>("Dancing"));
        GameInstance.AddSkills([dancing]);
        Add(new SkillLearnItem { Name = "Book", usingSkill = mowing }).PrepareRelatesData();
        // Skill 77 is unknown and dancing is taught by neither class nor book, so their levels 6
        // and 2 return as 8 skill points. Mowing stays because of the book, and the class's Roar
        // is added at level 0.
        character.Skills = [CharacterSkill.Create(77, 6), CharacterSkill.Create(dancing, 2), CharacterSkill.Create(mowing, 1)];
        character.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(Stone) };
        // The expected results fit a walk from the end: the last Vest, level 1, stays on, then
        // Sword, the Vest of level 2 and Potion move to the carried items, behind the Stone taken
        // from the hand.
        character.EquipItems = [CharacterItem.Create(Potion), CharacterItem.Create(Vest, 2), CharacterItem.Create(Sword), CharacterItem.Create(Vest)];
        character.ValidateCharacterData();

        Assert.Equal((4, 5f, 8f), (Assert.Single(character.Attributes).amount, character.StatPoint, character.SkillPoint));
        Assert.Equal([(mowing.DataId, 1), (Roar.DataId, 0)], character.Skills.Select(skill => (skill.dataId, skill.level)));
        Assert.True(character.EquipWeapons.IsEmptyRightHandSlot());
        Assert.Equal((Vest.DataId, 1), (Assert.Single(character.EquipItems).dataId, character.EquipItems[0].level));
        Assert.Equal(
            [Stone.DataId, Sword.DataId, Vest.DataId, Potion.DataId], character.NonEquipItems.Where(item => item.NotEmptySlot()).Select(item => item.dataId));
    }

    [Fact]
    public void A_new_character_has_what_its_class_gives()
    {
        var hero = MakeClass();
        hero.rightHandEquipItem = Sword;
        // The null stands for an unfilled place in the class's armor, which must be passed over.
        hero.armorItems = [Vest, null];
        // The 25 potions do not fit one stack and arrive as 10, 10 and 5.
        hero.startItems = [new ItemAmount { item = Potion, amount = 25 }];
        Game.startGold = 50;
        character.SetNewPlayerCharacterData("Bo", hero.DataId, 7, 3);
        Assert.Equal(("Bo", 1, 50, 3), (character.CharacterName, character.Level, character.Gold, character.FactionId));
        Assert.Equal([10, 10, 5], character.NonEquipItems.Where(item => item.NotEmptySlot()).Select(item => item.amount));
        Assert.Equal((Sword.DataId, Vest.DataId), (character.EquipWeapons.rightHand.dataId, Assert.Single(character.EquipItems).dataId));
        Assert.Equal((Strength.DataId, Roar.DataId), (Assert.Single(character.Attributes).dataId, Assert.Single(character.Skills).dataId));
        // Current health starts at the calculated maximum, cut to a whole number.
        Assert.Equal((int)character.GetCaches()!.Stats.hp, character.CurrentHp);
    }

    [Fact]
    public void Purses_have_no_floor_but_a_ceiling()
    {
        // There is no Coin entry yet; taking 50 creates one at -50 instead of stopping at zero.
        character.DecreaseCurrency(Coin, 50);
        Assert.Equal(-50, character.GetCurrencyAmount(Coin));
        // Half of 3 is 1.5 and is counted as 2, so -50 becomes -48; cutting off the fraction would
        // give -49.
        character.IncreaseCurrencies([new CurrencyAmount { currency = Coin, amount = 3 }], 0.5f);
        Assert.Equal(-48, character.GetCurrencyAmount(Coin));
        character.ResetCurrency(Coin);
        character.IncreaseCurrency(Coin, int.MaxValue);
        // One more than int.MaxValue must stay at the maximum, not wrap round to a negative
        // amount.
        character.IncreaseCurrency(Coin, 1);
        Assert.Equal(int.MaxValue, Assert.Single(character.Currencies).amount);
        // The character has no Gem entry, and that alone counts as not enough, even though the
        // amount asked for is 0.
        Assert.False(character.HasEnoughCurrencyAmounts(new() { [Make<Currency>("Gem")] = 0 }, out var message, out _));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, message);
    }

    /// <summary>
    /// Registers the same object it returns, so a test can go on setting its fields afterwards and
    /// the lookup by DataId sees them.
    /// </summary>
    private PlayerCharacter MakeClass()
    {
        var hero = Make<PlayerCharacter>("Hero");
        hero.skillLevels = [new SkillLevel { skill = Roar, level = 1 }];
        GameInstance.PlayerCharacters.Add(hero.DataId, hero);
        return hero;
    }
}
