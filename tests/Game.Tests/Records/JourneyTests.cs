/*
 * Follows one character through creation, equipping, refining, crafting, saving, loading and a
 * trip over the wire, and expects the same content at the end. The steps build on each other: each
 * uses up items or gold the earlier ones left, and the copy sent over the wire is made from the
 * loaded character. Describe turns a character into comparable text.
 */
using Engine.Storage;

namespace Records;

public class JourneyTests : RecordTest
{
    [Fact]
    public void What_a_new_character_became_outlives_the_game_and_the_wire()
    {
        Game.noInventoryWeightLimit = true;
        Sword.itemRefine = Make<ItemRefine>("Normal");
        // Refining takes 1 Stone and 10 gold, so 50 gold becomes 40 and 5 stones become 4;
        // crafting the Vest then takes 2 more and leaves 2.
        Sword.itemRefine.levels = [new ItemRefineLevel(1, [new ItemAmount { item = Stone, amount = 1 }], null, 10, 0, false, null)];
        var knight = Make<PlayerCharacter>("Knight");
        knight.stats.baseStats.hp = 100;
        knight.startItems = [new ItemAmount { item = Sword, amount = 1 }, new ItemAmount { item = Stone, amount = 5 }];
        // The class must be registered first, because the character finds it by DataId.
        GameInstance.AddCharacters([knight]);
        Game.startGold = 50;

        var character = new PlayerCharacterData { Id = "hero" }.SetNewPlayerCharacterData("Ann", knight.DataId, 1, 0);
        // The Sword comes as a start item and is carried, so it has to be put in the hand before
        // the right hand can be refined.
        Assert.True(character.EquipWeapon(0, 0, false, out _));
        Assert.True(BaseItem.RefineRightHandItem(character, null, out _));
        new ItemCraft { craftingItem = Vest, requireItems = [new ItemAmount { item = Stone, amount = 2 }] }.CraftItem(character);
        Assert.Equal(("Sword", 2, 40), (character.EquipWeapons.GetRightHandItem()?.Name, character.EquipWeapons.rightHand.level, character.Gold));
        Assert.Equal(["Stone 2", "Vest 1"], character.NonEquipItems.Where(item => item.NotEmptySlot()).Select(item => $"{item.GetItem()!.Name} {item.amount}"));

        Save(() => character.SavePersistentCharacterData());
        var loaded = new PlayerCharacterData().LoadPersistentCharacterDataById("hero");
        var received = Wire.Copy(loaded);
        Assert.Equal(Describe(character), Describe(loaded));
        Assert.Equal(Describe(character), Describe(received));
        // Stats are worked out again on the received character, from the class's base health of
        // 100.
        Assert.Equal((100f, 100), (received.GetCaches()!.Stats.hp, received.CurrentHp));
    }

    // The time of the save is new, and a hand that was never used gets its id when it is loaded.
    private static string Describe(PlayerCharacterData character)
    {
        // The two fields are blanked on a copy, so describing a character does not alter it.
        var copy = character.CloneTo(new PlayerCharacterData())!;
        (copy.LastUpdate, copy.EquipWeapons.leftHand.id) = (0, "");
        return Json.ToDatabaseJson(copy);
    }
}
