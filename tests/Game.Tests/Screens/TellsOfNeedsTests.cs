/*
 * Puts the hero through changes of load, hunger, thirst and gear and counts the messages that two
 * client events raise. AssertTold clears the shared list, makes one change, steps 60 frames and
 * wants exactly one message with the given word, or none. The order matters, since the checks
 * build on the state the earlier ones left. A second test fills the bag to its limit and reads the
 * cause in the refusal.
 */
using Brevant;

namespace Screens;

/// <summary>Nothing that a character wears or can do changes without a word.</summary>
public class TellsOfNeedsTests : ScreenTest
{
    [Fact]
    public void WhateverChangesByItselfIsToldOnce()
    {
        Enter();
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.Add(words[0]);
        ClientGenericActions.onNote += told.Add;
        var sword = Hero.EquipWeapons.rightHand;
        sword.durability = sword.GetMaxDurability();
        AssertTold(null, () => { });
        // Fills up to 95% of the limit: with a limit of 100 and 60 carried, 35 are left, and the
        // cast rounds the count of stones down. The warning has to come before he is overweight.
        var left = Hero.CachedData.LimitItemWeight * 0.95f - Hero.CachedData.TotalItemWeight;
        AssertTold("too heavy", () => Hero.IncreaseItems(CharacterItem.Create(Item("Stone"), 1, (int)(left / Item("Stone").Weight))));
        Assert.False(Hero.CachedData.IsOverweight);
        Hero.NonEquipItems = [CharacterItem.Create(Item("wooden_spear"))]; // or he would eat by himself
        Hero.FillEmptySlots();
        Hero.SelectableWeaponSets = [Hero.EquipWeapons, new() { rightHand = CharacterItem.Create(Item("WoodAxe")) }]; // or the shield would go there
        AssertTold("Hunger", () => Hero.CurrentFood = 20);
        AssertTold("Thirst", () => Hero.CurrentWater = 20);
        // Read now, because the next step takes the shield out of his hand.
        var shield = Hero.EquipWeapons.leftHand.GetItem()!.Title;
        AssertTold(shield, () => Assert.True(Hero.EquipWeapon(0, Hero.EquipWeaponSet, false, out _)));
        AssertTold(null, () => Hero.UnEquipWeapon(Hero.EquipWeaponSet, false, false, out _, out _)); // he asked for that himself
        Hero.EquipWeapons = new() { rightHand = Worn(0.05f), leftHand = CharacterItem.Empty };
        AssertTold("break soon", () => { });
        AssertTold("is broken", () => Hero.EquipWeapons.rightHand.durability = 0);

        void AssertTold(string? word, Action change)
        {
            told.Clear();
            change();
            Step(60);
            Assert.Equal(word is null ? 0 : 1, told.Count);
            if (word is not null)
                Assert.Contains(word, told[0], StringComparison.Ordinal);
        }
    }

    [Theory]
    [InlineData("Log", 600, "Cannot carry all items: too heavy")]
    [InlineData("LongbowPlan", 5000, "Cannot carry all items: the bag is full")]
    public void WhatCannotBeCarriedIsToldWithItsCause(string item, int amount, string told)
    {
        Enter();
        Hero.NonEquipItems = [];
        Hero.FillEmptySlots();
        // The amount only keeps the loop from running for ever; the assertion below proves that
        // the limit itself ended it.
        for (var i = 0; i < amount && !Hero.IncreasingItemsWillOverwhelming(Item(item).DataId, 1); i++)
            Hero.IncreaseItems(CharacterItem.Create(Item(item)));
        Step(5);
        Assert.True(Hero.IncreasingItemsWillOverwhelming(Item(item).DataId, 1));
        // Both cases pass the same key, so the differing cause has to come from the hero's state.
        Assert.Equal(told, Refusals.Tell(UITextKeys.UI_ERROR_WILL_OVERWHELMING));
    }

    private static CharacterItem Worn(float share)
    {
        var sword = CharacterItem.Create(Item("SteelSword"));
        sword.durability = sword.GetMaxDurability() * share;
        return sword;
    }

    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];
}
