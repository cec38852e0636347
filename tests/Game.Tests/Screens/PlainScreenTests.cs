/*
 * Plays the game alone through its screen, by typing, clicks, keys and drags, and compares the
 * result with the hero's own data. Most tests begin with Enter, which starts a solo game with a
 * ready character; the first goes through the opening screens instead. Steps between input and
 * check give the game time to carry out what was asked.
 */
using Brevant;
using Engine.Devices;

namespace Screens;

public class PlainScreenTests : ScreenTest
{
    [Fact]
    public void WhoStartsAnewTypesANameAndPlays()
    {
        Step(5);
        Type("Ada");
        Click("Hunter");
        Click("Create");
        Click("Play alone");
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        Assert.Equal(("Ada", "Hunter"), (Hero.CharacterName, Hero.GetDatabase()!.Id));
    }

    [Fact]
    public void ADoubleClickWearsAndTakesOff()
    {
        Enter();
        var sword = Hero.EquipWeapons.rightHand.id;
        Press(Key.I);
        var axe = First<ItemSlot>(slot => slot.Item?.GetWeaponItem() is not null);
        // Kept now, because the slot may hold another item once the axe is worn.
        var axeId = axe.Item!.id;
        // Two clicks with no step of the test between them make the double click. The sword must
        // then lie among the items that aren't worn.
        Click(axe);
        Click(axe);
        Step(5);
        Assert.Equal(axeId, Hero.EquipWeapons.rightHand.id);
        Assert.Contains(Hero.NonEquipItems, item => item.id == sword);

        var hand = First<WornSlot>();
        Click(hand);
        Click(hand);
        Step(5);
        Assert.True(Hero.EquipWeapons.IsEmptyRightHandSlot());
    }

    [Fact]
    public void AnItemOnAHotkeyIsUsedByItsKey()
    {
        Enter();
        Press(Key.I);
        var potion = First<ItemSlot>(slot => slot.Item?.GetItem()!.Id == "HealthPotion");
        var amount = potion.Item!.amount;
        // Index 6 is the seventh slot, which answers to hotkey "7" and so to the key Digit7 below.
        Drag(potion, Scenes.FindAll<HotkeySlot>()[6]);
        Step(5);
        Assert.Contains(Hero.Hotkeys, hotkey => (hotkey.hotkeyId, hotkey.relateId) == ("7", "HealthPotion"));
        Press(Key.Digit7);
        Step(5);
        Assert.Equal(amount - 1, potion.Item!.amount);
    }

    [Fact]
    public void PointsRaiseAttributesAndSkills()
    {
        Enter();
        (Hero.StatPoint, Hero.SkillPoint) = (1, 1);
        Press(Key.K);
        Step(2);
        var attribute = First<AttributeRow>().Attribute;
        var before = Hero.CachedData.Attributes[attribute];
        // Finds the first such button, which belongs to the first attribute. It spends the only
        // point: the attribute rises by one and StatPoint falls from 1 to 0.
        Click("+");
        Step(5);
        Assert.Equal((before + 1, 0), (Hero.CachedData.Attributes[attribute], Hero.StatPoint));
        // The attributes have no buttons any more, so this is the first skill's.
        Click("+");
        Step(5);
        Assert.Equal((1, 0), (Hero.Skills[0].level, Hero.SkillPoint));
    }

    [Fact]
    public void TheDeadReturnByAButton()
    {
        Enter();
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(EntityInfo.Empty);
        Step(5);
        Click("Return to life");
        Step(10);
        Assert.False(Hero.IsDead());
    }

    [Fact]
    public void EscapeEndsOneThingAfterTheOther()
    {
        Enter("Hunter");
        var rain = Hero.Skills.First(skill => skill.GetSkill()!.Id == "ArrowRain");
        rain.level = 1;
        // The changed skill is put back at its own index, so that the hero's list holds it with
        // level 1 before the hotkey is used.
        Hero.Skills[Hero.IndexOfSkill(rain.dataId)] = rain;
        Hero.CallServerAssignHotkey("8", HotkeyType.Skill, "ArrowRain");
        Step(5);
        Press(Key.I);
        // Aiming starts while the bag is open, so Escape has two things to end.
        Press(Key.Digit8);
        Assert.True(PlainGameplay.Current!.SkillAim.IsAiming);

        Press(Key.Escape);
        Assert.False(PlainGameplay.Current.SkillAim.IsAiming);
        Assert.Single(Scenes.FindAll<BagPanel>());
        Press(Key.Escape);
        Assert.Empty(Scenes.FindAll<BagPanel>());
        Assert.Empty(Scenes.FindAll<PausePanel>());
        // With neither aim nor bag left, the third press opens the pause panel, which the second
        // must not have done.
        Press(Key.Escape);
        Assert.Single(Scenes.FindAll<PausePanel>());
    }

    /// <summary>
    /// The steps after the start let the world and its panels appear before a test looks for them.
    /// Only the test of ArrowRain asks for another class than the default.
    /// </summary>
    private void Enter(string className = "Guardian")
    {
        PlayAlone(NewCharacter(className, "Ada"));
        Step(20);
    }
}
