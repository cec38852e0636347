/*
 * Checks the small records a character holds, namely hotkeys, buffs, skill usages and summons, and
 * the lookup helpers for lists of entries. Most tests create a record from a type and a data id,
 * then see whether its time or its source lets it stay. An id that leads to no fitting source must
 * end the record, not keep it alive.
 */
namespace Records;

public class EntryTests : RecordTest
{
    [Fact]
    public void A_hotkey_means_one_piece_of_equipment_but_any_potion()
    {
        var sword = CharacterItem.Create(Sword);
        Assert.Equal(sword.id, CharacterHotkey.Create("1", sword).relateId);
        Assert.Equal("Potion", CharacterHotkey.Create("1", CharacterItem.Create(Potion)).relateId);
        // The pattern "is var key" always matches; it just names the hotkey within the tuple, so
        // the 0 is never chosen.
        Assert.Equal((HotkeyType.Skill, "Roar"), (CharacterHotkey.Create("1", CharacterSkill.Create(Roar, 1)) is var key ? key.type : 0, key.relateId));
    }

    [Fact]
    public void A_buff_lasts_as_long_as_its_source_says()
    {
        // Duration is 3 plus 1 for each level above the first: 4 at level 2, of which 3.5 remain
        // after half a second, and 6 at level 4.
        Potion.buff = Potion.buff with { duration = new IncrementalFloat { baseAmount = 3, amountIncreaseEachLevel = 1 } };
        var buff = CharacterBuff.Create(BuffType.PotionBuff, Potion.DataId, 2);
        // Before Apply no time has been filled in, so the buff already counts as over.
        Assert.True(buff.ShouldRemove());
        buff.Apply(EntityInfo.Empty, null);
        buff.Update(0.5f);
        Assert.Equal((3.5f, 0.5f, $"PotionBuff_{Potion.DataId}"), (buff.buffRemainsDuration, buff.updateTimer, buff.GetKey()));
        buff.level = 4;
        Assert.Equal(6, buff.GetBuff().GetDuration());

        var unknown = CharacterBuff.Create(BuffType.PotionBuff, Stone.DataId);
        unknown.Apply(EntityInfo.Empty, null);
        Assert.True(unknown.ShouldRemove());
    }

    [Fact]
    public void A_cooldown_of_something_unknown_is_over_at_once()
    {
        var usage = CharacterSkillUsage.Create(SkillUsageType.Skill, 5);
        // The 9 is set by hand so that Use has something to overwrite.
        usage.coolDownRemainsDuration = 9;
        usage.Use(new CharacterData(), 1);
        Assert.True(usage.ShouldRemove());
    }

    [Fact]
    public void A_pet_stays_without_time_and_a_summoned_creature_goes()
    {
        Assert.False(CharacterSummon.Create(SummonType.PetItem, Pet.DataId).ShouldRemove());
        Assert.True(CharacterSummon.Create(SummonType.Skill, Roar.DataId).ShouldRemove());
    }

    [Fact]
    public void Lists_find_the_first_that_fits()
    {
        // Amount 0 makes index 2 an empty slot before the bare entry at 3, which alone has data id
        // 0.
        List<CharacterItem> items = [CharacterItem.Create(Sword), CharacterItem.Create(Potion), CharacterItem.Create(Potion, 1, 0), new()];
        Assert.Equal((1, 2, 3), (items.IndexOf(Potion.DataId), items.IndexOfEmptyItemSlot(), items.IndexOf(0)));
        Assert.Equal((1, -1), (items.IndexOf(items[1].id), items.IndexOf("")));
        List<CharacterDataInt32> values = [];
        values.SetValue(7, 1);
        values.SetValue(8, 2);
        // Setting key 7 again replaces its value, so two entries remain.
        values.SetValue(7, 3);
        Assert.Equal((3, -1, 2), (values.GetValue(7, 0), values.GetValue(9, -1), values.Count));
    }
}
