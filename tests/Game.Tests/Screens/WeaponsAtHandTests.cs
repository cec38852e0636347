/*
 * Checks where the old weapon goes when the hero takes up another: into the second weapon set if
 * that is free, or back into the bag. EnterWith leaves him with one set and the wanted weapon in
 * the bag, PutOn asks for the change, and the tests then step until the hand holds it. Weapons are
 * followed by the id of the single item, not by their kind.
 */
using Brevant;

namespace Screens;

/// <summary>Whoever takes up another weapon still has the last one within reach of a key.</summary>
public class WeaponsAtHandTests : ScreenTest
{
    public enum Way
    {
        Button,
        Hotkey,
        Drag,
    }

    [Theory]
    [InlineData(Way.Button, "HuntingBow", "HuntingKnife", true)]
    [InlineData(Way.Hotkey, "HuntingBow", "HuntingKnife", true)]
    [InlineData(Way.Drag, "HuntingBow", "HuntingKnife", true)]
    [InlineData(Way.Button, "WornSword", "IronSword", false)] // a better one takes its place for good
    public void AReplacedWeaponGoesToTheFreePlace(Way way, string held, string wanted, bool isKept)
    {
        var (before, now) = EnterWith(held, wanted);
        PutOn(way, now);
        StepUntil(() => Hero.SelectableWeaponSets[0].rightHand.id == now.id, "he doesn't take it");
        Step(20);
        Assert.Equal((byte)0, Hero.EquipWeaponSet);
        // The count is asked first because EnterWith leaves a single set, and index 1 doesn't
        // exist until something is put there.
        Assert.Equal(isKept, Hero.SelectableWeaponSets.Count > 1 && Hero.SelectableWeaponSets[1].rightHand.id == before.id);
        // The old weapon has to be in just one of the two places: a kept one must not lie in the
        // bag as well.
        Assert.Equal(!isKept, Hero.IndexOfNonEquipItem(before.id) >= 0);
    }

    [Fact]
    public void SwordAndShieldStayTogether()
    {
        var (sword, bow) = EnterWith("WornSword", "HuntingBow");
        var shield = Make("RoundShield");
        // The same sword is held again, now with a shield, so its id still matches the one
        // compared below.
        Hero.EquipWeapons = new() { rightHand = sword, leftHand = shield };
        Step(5);
        PutOn(Way.Button, bow);
        // Matches only when there are exactly two sets and the second holds both old things
        // together.
        StepUntil(() => Hero.SelectableWeaponSets is [_, var other] && (other.rightHand.id, other.leftHand.id) == (sword.id, shield.id), "they part");
    }

    /// <summary>Its key would take it off from there.</summary>
    [Fact]
    public void WhatHasAHotkeyStaysInTheBag()
    {
        var (bow, knife) = EnterWith("HuntingBow", "HuntingKnife");
        // The key is bound to the id of this very bow, which is also what UseHotkey is given
        // below.
        Hero.CallServerAssignHotkey("8", HotkeyType.Item, bow.id);
        Step(5);
        PutOn(Way.Button, knife);
        Step(30);
        Assert.Equal(knife.id, Hero.EquipWeapons.rightHand.id);
        Assert.True(Hero.IndexOfNonEquipItem(bow.id) >= 0);
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Item, bow.id, default);
        StepUntil(() => Hero.EquipWeapons.rightHand.id == bow.id, "its key doesn't bring it back");
    }

    private (CharacterItem Held, CharacterItem Wanted) EnterWith(string held, string wanted)
    {
        Enter();
        Hero.Level = 10;
        var (before, now) = (Make(held), Make(wanted));
        Hero.SelectableWeaponSets = [new() { rightHand = before }];
        Hero.IncreaseItems(now);
        Step(5);
        // The wanted weapon is read back from the bag by its kind, so that callers get the id of
        // the entry that really lies there.
        return (before, Hero.NonEquipItems.First(item => item.dataId == now.dataId));
    }

    /// <summary>
    /// The item has to be in the bag. Button and drag name it by its index, which is looked up anew
    /// since the bag may have changed, while the hotkey goes by id.
    /// </summary>
    private static void PutOn(Way way, CharacterItem item)
    {
        var index = Hero.IndexOfNonEquipItem(item.id);
        switch (way)
        {
            case Way.Button:
                GameInstance.ClientInventoryHandlers!.RequestEquipItem(Hero, index, Hero.EquipWeaponSet, null, null);
                break;
            case Way.Hotkey:
                BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Item, item.id, default);
                break;
            case Way.Drag:
                // A drag names the hand and set 0 outright, where the button passes the set that
                // is in use.
                GameInstance.ClientInventoryHandlers!.RequestEquipItem(index, InventoryType.EquipWeaponRight, 0, null, null);
                break;
        }
    }

    private static CharacterItem Make(string id) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)]);
}
