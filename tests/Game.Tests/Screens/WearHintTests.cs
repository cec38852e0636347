/*
 * Covers what a player is told about better gear, and what happens to a shield when weapons
 * change. The first tests put a cloak into the bag and watch the child of WearHint come and go.
 * The next ones compare BetterGear's verdict with what the hero holds and with the damage he
 * really does afterwards. The last swaps weapons through EquipWeapon. Hold sets both hands
 * directly, so what was held before does not land in the bag.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public class WearHintTests : ScreenTest
{
    [Fact]
    public void WhatABeginnerHasGotToWearIsNamedUntilItIsWorn()
    {
        PlayAlone(NewCharacter("Hunter", "Ada")); // who has her hood in the bag on purpose
        // Long enough for a hint to turn up, so its absence means something.
        Step(100);
        Assert.False(Hint.GameObject.ActiveSelf);
        var cloak = Make("WoolCloak");
        Hero.IncreaseItems(cloak);
        StepUntil(() => Hint.GameObject.ActiveSelf, "nobody says what it's for", 20);
        Assert.Equal("Open your bag and put this on: Wool cloak", Hint.Children.Single(child => child.GameObject.Name == "Text").GameObject.Get<Label>()!.Text);
        Hero.DecreaseItems(cloak.dataId, 1);
        // The cloak is put on by hand and a second one of its kind goes into the bag: a spare of
        // what is already worn needs no hint.
        Hero.EquipItems.Add(cloak);
        Hero.IncreaseItems(CharacterItem.Create(cloak.GetItem()!));
        Step(20);
        Assert.False(Hint.GameObject.ActiveSelf);
        // The spare goes first, so that the cloak he now takes off is the only one. It was added
        // last, hence the last index.
        Hero.DecreaseItems(cloak.dataId, 1);
        Assert.True(Hero.UnEquipArmor(Hero.EquipItems.Count - 1, true, out _, out _)); // on purpose
        Step(60);
        Assert.False(Hint.GameObject.ActiveSelf);
    }

    [Fact]
    public void WhoeverHasLookedIntoHisBagAndLeftItThereIsntAskedAgain()
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        Step(100);
        Hero.IncreaseItems(Make("WoolCloak"));
        StepUntil(() => Hint.GameObject.ActiveSelf, "nobody says what it's for", 20);
        // The first press opens the bag and the second closes it, with the cloak still inside.
        // Having seen it is enough to silence the hint.
        Press(Key.I);
        Step(30);
        Press(Key.I);
        Step(60);
        Assert.False(Hint.GameObject.ActiveSelf);
    }

    [Fact]
    public void NothingIsBetterThatTakesTheShieldOff()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
        // The shield is no gain because a Guardian already carries one.
        AssertBetter(("IronSword", true), ("wooden_spear", false), ("HuntingKnife", false), ("RoundShield", false));
        Hold("StoneKnife", "RoundShield"); // a second knife would go where the shield is
        AssertBetter(("HuntingKnife", false));
        Hold("StoneKnife", null);
        AssertBetter(("HuntingKnife", true));
        // Beside a spear the shield is no gain even though the left hand is empty; beside a sword,
        // further down, it is.
        Hold("wooden_spear", null);
        AssertBetter(("RoundShield", false));
        Hold("WornSword", null);
        AssertBetter(("RoundShield", true));
    }

    /// <summary>Strength is worth more to a sword than to a knife, and a spear takes the shield off.</summary>
    [Theory]
    [InlineData("HuntingKnife", false)]
    [InlineData("wooden_spear", true)]
    [InlineData("WatchmansBlade", true)]
    public void AWeaponBringsWhatItsCardSays(string weapon, bool isGain)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.Level = 30;
        Step(5);
        Hero.IncreaseItems(Make(weapon));
        var index = Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId(weapon));
        // Both values depend on what is held now, so they are taken before the weapon changes
        // hands.
        var (gain, before) = (BetterGear.FindGainInDamage(Hero, Hero.NonEquipItems[index]), FindBlow());
        Assert.True(Hero.EquipWeapon(index, 0, false, out _));
        Step(10);
        // The gain is a fraction of the old blow: one that grows from 50 to 60 has to be foretold
        // as 0.2, give or take 0.01.
        Assert.Equal(FindBlow() / before - 1, gain, 0.01f);
        Assert.Equal(isGain, gain > 0);

        // The middle between the least and the greatest damage of the right hand, with its kinds
        // added up.
        static float FindBlow()
        {
            var sum = GameDataHelpers.GetSumDamages(ToldDamage.Of(Hero, Hero.GetCaches()!.RightHandDamages)!);
            return (sum.min + sum.max) / 2;
        }
    }

    [Fact]
    public void TheShieldComesBackWithTheSwordThatASpearTookAway()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
        Hero.SelectableWeaponSets = [Hero.EquipWeapons, new() { rightHand = Make("StoneAxe") }]; // else they would wait in the free place
        Hero.IncreaseItems(Make("wooden_spear"));
        var shield = Hero.EquipWeapons.leftHand.id;
        Take("wooden_spear");
        Assert.True(Hero.EquipWeapons.leftHand.IsEmptySlot());
        Take("WornSword");
        Assert.Equal(shield, Hero.EquipWeapons.leftHand.id);
        Take("wooden_spear");
        // The shield leaves the bag while the spear is held, so the sword has to come back alone
        // and the left hand stays empty.
        Hero.DecreaseItems(BaseGameData.MakeDataId("RoundShield"), 1); // sold
        Take("WornSword");
        Assert.True(Hero.EquipWeapons.leftHand.IsEmptySlot());

        // The weapon must be in the bag. The one it replaces goes back there, which is why the
        // sword can be taken again later.
        static void Take(string weapon)
        {
            Assert.True(Hero.EquipWeapon(Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId(weapon)), 0, false, out _));
            Step(10);
        }
    }

    private static void Hold(string right, string? left) =>
        Hero.EquipWeapons = new() { rightHand = Make(right), leftHand = left is null ? CharacterItem.Empty : Make(left) };

    /// <summary>
    /// Whole pairs are compared in order, so a failure names the thing that was judged wrongly.
    /// </summary>
    private static void AssertBetter(params (string Thing, bool IsBetter)[] cases) =>
        Assert.Equal(cases, cases.Select(one => (one.Thing, BetterGear.IsBetter(Make(one.Thing), Hero))));

    private static CharacterItem Make(string id) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)]);

    /// <summary>
    /// Looked up anew at each use. The child is found even while it is switched off, which the
    /// tests need to read ActiveSelf.
    /// </summary>
    private static Transform Hint => First<WearHint>().Transform.Children.Single(child => child.GameObject.Name == "Wear");
}
