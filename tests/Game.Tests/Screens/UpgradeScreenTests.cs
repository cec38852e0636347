/*
 * Drives the benches that refine, reforge and repair, through the same panels a player uses. A
 * test calls Enter, replaces the hero's bag with known things, opens a panel by talking to Brom or
 * through Screen, and lets frames pass with Step before it reads what the panel says. The number
 * given to a Show method is a position in Hero.NonEquipItems, so the order in which a bag is
 * filled decides what lies on the bench. Texts are compared word for word, colour tags included.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Benches that make equipment better, and what they say beforehand.</summary>
public class UpgradeScreenTests : ScreenTest
{
    private static UISceneGameplay Screen => (UISceneGameplay)BaseUISceneGameplay.Singleton!;

    [Fact]
    public void TheBenchListsWhatCanBeRefinedAndAGaugeRunsOutFirst()
    {
        Enter();
        Hero.Gold = 500;
        Hero.NonEquipItems = [Make("Stone", 1), Make("WarAxe", 1)];
        Hero.SetHandItem(false, Make("HuntingBow", 1));
        TalkTo("Brom", "Make something better", "Here it is");
        var list = First<UINonEquipItems_WithRefine>();
        // The stone is left out since it can't be refined. The bow comes from the hand, and the
        // shield was not put there by this test, so it belongs to what the hero wears after Enter.
        Assert.Equal(["HuntingBow", "RoundShield", "WarAxe"], Listed(list));
        Hero.NonEquipItems = [Make("IronBar", 2), Make("WarAxe", 1), Make("IronHelmet", 1)];
        Step(3);
        // The list follows a change of the bag while it is open: worn things stay in front and the
        // helmet joins behind the axe, in the order of the bag.
        Assert.Equal(["HuntingBow", "RoundShield", "WarAxe", "IronHelmet"], Listed(list));
        Click(list.GameObject.GetInChildren<UICharacterItem>()!);
        Step(3);
        var panel = Screen.uiRefineItem!;
        // The first entry is the bow in the hand, and with two iron bars in the bag the button has
        // nothing to refuse.
        Assert.Equal(("HuntingBow", false), (panel.CharacterItem?.GetItem()?.Id, panel.workButton!.Refusal.Length > 0));
        Hero.NonEquipItems = [];
        Step(3);
        Assert.Equal("Not enough items", panel.workButton.Refusal);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Not enough items"); // the red 0 says so
        Hero.NonEquipItems = [Make("IronBar", 2)];
        Step(3);

        Click(First<Button>(button => button.GameObject.Name == "Do"));
        // Five steps of 0.1 reach 0.5, about the middle of the gauge, and no gold may be gone by
        // then. Twelve more reach 1.7, past its end, where the gauge is empty again and the price
        // is paid.
        Step(5, 0.1);
        var gauge = First<UIBeginRefine>().gauge;
        Assert.InRange(gauge.Fill, 0.3f, 0.7f);
        Assert.Equal(500, Hero.Gold);
        Step(12, 0.1);
        Assert.Equal(0, gauge.Fill);
        Assert.True(Hero.Gold < 500);
    }

    /// <summary>
    /// An item's level starts at 1 but the text counts from 0: level 8 is told as 7 of 10, in red
    /// because it falls short, and level 11 as 10 of 10.
    /// </summary>
    [Theory]
    [InlineData(8, "<color=red>7</color> / 10", "Physical Damage: 46~62 → <color=good>60~78</color>")]
    [InlineData(11, "10 / 10", "Physical Damage: 55~74 → <color=good>72~93</color>")]
    public void ReforgingSaysHowFarTheThingMustBeRefinedAndWhatItBrings(int level, string expected, string gain)
    {
        Enter();
        Hero.NonEquipItems = [Make("WatchmansBlade", 1, level), Make("WarAxe", 1)];
        Screen.ShowReforgeItemDialog(InventoryType.NonEquipItems, 0);
        Step(3);
        Assert.Equal(gain, Screen.uiReforgeItem!.uiTextGain!.text);
        var label = First<ReforgeRequireItemLevel>();
        Assert.Equal(expected, label.requireLevelText!.text);
        // Only the label is changed here, not the blade, so the line has to be put together again
        // from the label's text within one step.
        label.currentLevel!.text = "9";
        Step(1);
        Assert.Equal("<color=red>9</color> / 10", label.requireLevelText.text);
        Screen.ShowReforgeItemDialog(InventoryType.NonEquipItems, 1); // it becomes nothing else
        Step(3);
        Assert.Equal("", label.requireLevelText.text);
    }

    /// <summary>
    /// Level 4 is shown as +3, so a failure that costs one step leaves +2. At level 3 only the
    /// price is lost, and at level 1 nothing is said.
    /// </summary>
    [Theory]
    [InlineData("HuntingBow", 1, "Physical Damage: 10~15 → <color=good>12~18</color>", "")]
    [InlineData("HuntingBow", 3, "Physical Damage: 14~21 → <color=good>16~24</color>", "If this fails, you only lose the price.")]
    [InlineData("IronHelmet", 4, "Armor: 5 → <color=good>6</color>", "If this fails, the item drops to +2.")]
    public void RefiningSaysWhatItBringsAndWhatAFailureTakes(string id, int level, string gain, string failure)
    {
        Enter();
        // The log takes index 0, so index 1 below has to lead to the thing under test.
        Hero.NonEquipItems = [Make("Log", 1), Make(id, 1, level)];
        Screen.ShowRefineItemDialog(InventoryType.NonEquipItems, 1);
        // The mark is looked for in the bag too, so the bag has to be open before Marked is asked.
        Press(Key.I);
        Step(40);
        var panel = Screen.uiRefineItem!;
        // A hidden label counts as empty here, whatever text it still holds.
        Assert.Equal((gain, failure), (panel.uiTextGain!.text, panel.uiTextFailure!.GameObject.ActiveInHierarchy ? panel.uiTextFailure.text : ""));
        Assert.Equal([id], Marked());
        panel.Hide();
        Step(40);
        Assert.Empty(Marked());

        // An empty place that is marked gives "", so a mark too many or in the wrong place breaks
        // the comparison as well.
        static IEnumerable<string> Marked() =>
            Scenes.FindAll<UICharacterItem>().Where(place => place.objectSelected is { ActiveInHierarchy: true }).Select(place => place.Item?.Id ?? "");
    }

    [Fact]
    public void NobodyIsOfferedToRefineWhatStaysAsItIs()
    {
        Enter();
        Hero.NonEquipItems = [Make("WornSword", 1), Make("HuntingBow", 1)];
        Screen.ShowRefineItemDialog(InventoryType.NonEquipItems, 1);
        Press(Key.I);
        Step(40);
        var sword = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0];
        // The sword can't be refined, so the request must leave the bow on the bench instead of
        // replacing or clearing it.
        sword.OnClickSetRefineItem();
        Step(3);
        Assert.Equal("HuntingBow", Screen.uiRefineItem!.CharacterItem?.GetItem()?.Id);
        // Nothing waits for the card to open, so the test steps until its instance is there.
        sword.OpenPopup().Forget();
        StepUntil(() => ItemDialogPopup.Instance is not null, "no card");
        Step(10);
        Assert.Equal("Cannot refine the item", First<Button>(button => button.GameObject.Name == "Refine" && button.GameObject.ActiveInHierarchy).Refusal);
    }

    [Fact]
    public void WhatCanNotBeRefinedFurtherHasNoPrice()
    {
        Enter();
        var best = 1;
        // Climbs from level 1 until no further step is found, so the test follows the item's data
        // instead of a fixed highest level.
        while (GameInstance.Items[BaseGameData.MakeDataId("WarAxe")].TryGetItemRefineLevel(best, out _))
            best++;
        Hero.NonEquipItems = [Make("WarAxe", 1, best), Make("WarAxe", 1)];
        // The finished axe is read first and the fresh one after it, which also shows that a price
        // once hidden comes back.
        Assert.Equal(("", false), Read(0));
        Assert.Equal("Item reached max level", Screen.uiRefineItem!.workButton!.Refusal);
        var (chance, isPriced) = Read(1);
        Assert.StartsWith("Success Rate", chance, StringComparison.Ordinal);
        Assert.True(isPriced);

        static (string Chance, bool IsPriced) Read(int index)
        {
            Screen.ShowRefineItemDialog(InventoryType.NonEquipItems, index);
            Step(3);
            var panel = Screen.uiRefineItem!;
            return (panel.uiTextSuccessRate!.text, panel.uiTextRequireGold!.GameObject.ActiveInHierarchy);
        }
    }

    [Fact]
    public void AClickOnTheThingTellsMoreUntilAnotherLiesThere()
    {
        Enter();
        Hero.NonEquipItems = [Make("WarAxe", 1), Make("HuntingBow", 1)];
        Screen.ShowRepairItemDialog(InventoryType.NonEquipItems, 0);
        Step(3);
        var panel = Screen.uiRepairItem!;
        Click(panel.uiCharacterItem!);
        Assert.Equal("WarAxe", panel.uiAdvanceItem!.uiCharacterItem!.Item?.Id);
        Assert.True(panel.uiAdvanceItem.IsVisible());
        // No step lies between this call and the check: the closer look at the axe has to vanish
        // at once, or it would describe a thing that is gone from the bench.
        Screen.ShowRepairItemDialog(InventoryType.NonEquipItems, 1);
        Assert.False(panel.uiAdvanceItem.IsVisible());
    }

    [Fact]
    public void WhatTheNextStepHasNoUseForIsNotThrownIn()
    {
        Enter();
        Hero.Gold = 90_000;
        var blade = Make("WatchmansBlade", 1, 4);
        Hero.NonEquipItems = [blade, Make("Charcoal", 9), Make("Gatestone", 9), Make("IronBar", 99), Make("SteelBar", 99), Make("SkyIronBar", 99)];
        TalkTo("Brom", "Make something better", "Here it is"); // he has to be there
        Screen.ShowRefineItemDialog(InventoryType.NonEquipItems, 0);
        Step(3);
        var panel = Screen.uiRefineItem!;
        // The first toggle is the charcoal: one of nine is used up by the first attempt.
        panel.uiRefineItemProtectors!.itemToggles[0].IsOn = true;
        panel.OnClickRefine((_, _, _) => { });
        Step(5);
        Assert.Equal(8, Hero.CountNonEquipItems("Charcoal"));
        blade = Hero.NonEquipItems[0];
        // The first attempt may succeed or fail, so the level is set by hand to have a known step
        // ahead. The item is then put back into its place for the bag to carry the change.
        blade.level = 6;
        Hero.NonEquipItems[0] = blade;
        Step(5);
        panel.OnClickRefine((_, _, _) => { });
        Step(5);
        // The test never turns the toggle off, yet the second attempt takes no charcoal, and no
        // gatestone in its stead.
        Assert.Equal((8, 9), (Hero.CountNonEquipItems("Charcoal"), Hero.CountNonEquipItems("Gatestone")));
    }

    /// <summary>
    /// Gives the ids in the order of the entries on the screen, with null for an entry that holds
    /// nothing.
    /// </summary>
    private static IEnumerable<string?> Listed(UICharacterItems list) =>
        list.GameObject.GetAllInChildren<UICharacterItem>().Select(entry => entry.Item?.Id);

    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    /// <summary>
    /// Amount comes before level here, while CharacterItem.Create wants the level first.
    /// </summary>
    private static CharacterItem Make(string id, int amount, int level = 1) => CharacterItem.Create(Item(id), level, amount);
}
