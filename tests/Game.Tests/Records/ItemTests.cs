/*
 * Checks CharacterItem on its own: what Create fills in, when an item expires, how an entry
 * follows a changed data id, how it is cloned, sorted and written as socket text, and what counts
 * as empty. Tests adjust shared definitions such as Stone or Game.ExpTree before creating the
 * items that depend on them.
 */
namespace Records;

public class ItemTests : RecordTest
{
    [Fact]
    public void Equipment_begins_whole_locked_and_with_a_seed_of_its_own()
    {
        // Level 0 is raised to 1.
        var sword = CharacterItem.Create(Sword, 0);
        Assert.Equal((1, 40f, 3f, 1), (sword.level, sword.durability, sword.lockRemainsDuration, sword.version));
        Assert.NotEqual(CharacterItem.Create(Sword).randomSeed, sword.randomSeed);
        // A potion does not keep a seed, even one passed in.
        Assert.Equal(0, CharacterItem.Create(Potion, randomSeed: 77).randomSeed);
        Assert.Equal(21, sword.id.Length);
    }

    [Fact]
    public void What_expires_does_so_after_its_last_second()
    {
        // The duration is in hours: 2 gives 7200 seconds. The range allows for the clock moving on
        // by one second before the check.
        Stone.expireDuration = 2;
        var stone = CharacterItem.Create(Stone);
        Assert.InRange(stone.expireTime - Time.UnixSeconds, 7199, 7200);
        // At expireTime itself the item still stays; it goes one second later.
        Assert.Equal((false, true), (stone.ShouldRemove(stone.expireTime), stone.ShouldRemove(stone.expireTime + 1)));
        Assert.False(CharacterItem.Create(Potion).ShouldRemove(long.MaxValue));
    }

    [Fact]
    public void An_entry_notices_what_became_of_it()
    {
        var item = CharacterItem.Create(Sword);
        Assert.NotNull(item.GetWeaponItem());
        // The entry has already looked up its weapon, so a remembered result must be dropped when
        // the id changes.
        item.dataId = Potion.DataId;
        Assert.Equal((true, true), (item.GetWeaponItem() is null, item.GetPotionItem() == Potion));
        item.dataId = 5;
        Assert.Equal((true, 0, false, true), (item.IsEmptySlot(), item.GetMaxStack(), item.IsBroken(), item.IsAmmoFull()));
    }

    [Fact]
    public void A_copy_is_on_its_own()
    {
        var item = CharacterItem.Create(Sword);
        item.sockets.Add(12);
        // Clone keeps the id unless true is passed, but the socket list is separate either way.
        var (copy, second) = (item.Clone(), item.Clone(true));
        copy.sockets.Add(7);
        Assert.Equal((item.id, 1, 21), (copy.id, item.sockets.Count, second.id.Length));
        Assert.NotEqual(item.id, second.id);
    }

    [Fact]
    public void Sockets_as_text()
    {
        var item = new CharacterItem { sockets = [12, -7] };
        Assert.Equal("12;-7;", item.WriteSockets(';'));
        // The doubled separator yields no entry, just as the trailing one written above must not.
        Assert.Equal([12, 7], item.ReadSockets("12;;7", ';'));
        Assert.Empty(item.ReadSockets("", '|'));
    }

    [Fact]
    public void A_pet_knows_what_its_next_level_takes()
    {
        // Level 3 reads the third entry, 300. Level 4 is past the end and gives 0, as does an item
        // that is not a pet.
        Game.ExpTree = [100, 200, 300];
        Assert.Equal(
            (300, 0, 0),
            (CharacterItem.Create(Pet, 3).GetNextLevelExp(), CharacterItem.Create(Pet, 4).GetNextLevelExp(), CharacterItem.Create(Sword, 1).GetNextLevelExp()));
    }

    [Fact]
    public void Sorted_by_kind_then_by_level()
    {
        CharacterItem[] items =
        [
            CharacterItem.Create(Vest), CharacterItem.Create(Sword, 5), CharacterItem.Create(Potion), CharacterItem.CreateEmptySlot(),
            CharacterItem.Create(Sword, 2), CharacterItem.Create(Stone),
        ];
        // Empty slots come first, and equal items are ordered by rising level, so the Sword of
        // level 2 precedes that of level 5.
        Array.Sort(items, new CharacterItemSort());
        Assert.Equal([0, Stone.DataId, Potion.DataId, Sword.DataId, Sword.DataId, Vest.DataId], items.Select(item => item.dataId));
        Assert.Equal([2, 5], items.Where(item => item.dataId == Sword.DataId).Select(item => item.level));
    }

    [Fact]
    public void Empty_is_one_object_and_a_place_can_be_empty_in_more_ways()
    {
        // IsEmpty is true for the shared Empty object but not for a new blank item; use
        // IsEmptySlot to ask whether a place holds nothing.
        var bare = new CharacterItem();
        Assert.Equal((false, true, true), (bare.IsEmpty(), bare.IsEmptySlot(), CharacterItem.Empty.IsEmpty()));
        Assert.False(bare.IsDiffer(new CharacterItem()));
        // Comparing with null reports both hands as different, even though the set is new.
        Assert.True(new EquipWeapons().IsDiffer(null, out var right, out var left));
        Assert.Equal((true, true), (right, left));
    }
}
