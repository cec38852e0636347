/*
 * Plays the selling of several things, the taking apart of several things and the reading of a
 * merchant's wares the way a player would, by clicks on the open panels. A test enters the game,
 * sets the hero's gold, bag or level directly, talks to a merchant and then clicks; Step lets the
 * game go on between a click and the check that depends on it. What comes of it is read from the
 * hero and from the texts on the panels. Expected sums are worked out with Price from the item
 * data, so they follow a change of prices.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

/// <summary>Any number of things, chosen in the bag, go with one click.</summary>
public class BulkItemTests : ScreenTest
{
    private static UISelectionMode Mode => First<UINonEquipItems>().CacheSelectionManager.selectionMode;

    [Fact]
    public void SeveralThingsAreSoldAtOnce()
    {
        Enter();
        Hero.Gold = 0;
        // The empty entry gives the bag a free slot beside the three kinds of things.
        Hero.NonEquipItems = [Make("Hide", 3), Make("Log", 2), Make("WarAxe", 1), CharacterItem.Empty];
        TalkTo("Mira", "What do you sell?");
        Click("Sell several things");
        Step(5);
        var panel = First<UIBulkSellItems>();
        Click(Slot("Hide"));
        Click(Slot("WarAxe"));
        Step(3);
        // While several things are being chosen, a click on a slot may only mark it; the dialog of
        // a single item must stay closed.
        Assert.Null(ItemDialogPopup.Instance);
        // A chosen slot stands for its whole stack, so the hides count three times and the axe
        // once.
        var gold = 3 * Price("Hide") + Price("WarAxe");
        Assert.Equal($"+{gold}", panel.uiTextReturnGold!.text);
        // The bag changes after the choice was made. The sum must stay as it was, so neither the
        // new stone nor the refreshed slots may add to the choice or lose it.
        Hero.IncreaseItems(Make("Stone", 1)); // found meanwhile
        Hero.FillEmptySlots();
        Step(5);
        Assert.Equal($"+{gold}", panel.uiTextReturnGold.text);
        Click(First<Button>(button => button.GameObject.Name == "SellMany"));
        Step(5);
        Assert.Equal((gold, 0, 2, 0), (Hero.Gold, Hero.CountNonEquipItems("Hide"), Hero.CountNonEquipItems("Log"), Hero.CountNonEquipItems("WarAxe")));
        Assert.Equal("+0", panel.uiTextReturnGold.text);
        Click(Slot("Log"));
        // The button that opened the panel also ends it: the log chosen just before must not stay
        // marked, and the bag goes back to choosing one thing.
        Click("Sell several things");
        Step(3);
        Assert.Equal(UISelectionMode.SelectSingle, Mode);
        Assert.Empty(First<UINonEquipItems>().CacheSelectionManager.GetSelectedUIs());
    }

    [Fact]
    public void WhatIsWorthNothingIsntGivenAwayUnasked()
    {
        Enter();
        Hero.Gold = 0;
        Hero.NonEquipItems = [Make("Hide", 3), Make("Wheat", 2)];
        TalkTo("Mira", "What do you sell?");
        Click("Sell several things");
        Step(5);
        Click(Slot("Hide"));
        Click(Slot("Wheat"));
        Step(3);
        var question = UISceneGlobal.Singleton!.uiMessageDialog;
        // Both rounds work on the same choice. Cancelling comes first because it has to leave the
        // gold at 0 and both wheat in the bag; only then can the second round sell them. Wheat
        // adds nothing to the gold expected there.
        foreach (var (answer, gold, left) in new[] { (question.buttonCancel!, 0, 2), (question.buttonDanger!, 3 * Price("Hide"), 0) })
        {
            Click(First<Button>(button => button.GameObject.Name == "SellMany"));
            Step(5);
            Click(answer);
            Step(5);
            Assert.Equal((gold, left), (Hero.Gold, Hero.CountNonEquipItems("Wheat")));
        }
    }

    [Fact]
    public void WhatSomebodyIsAboutToAskForIsntSoldUnnoticed()
    {
        const string Line = "Mira asks for 4 of these.";
        Enter();
        (Hero.Gold, Hero.Level) = (0, 2);
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("FindForRhea"), isComplete = true }];
        Hero.NonEquipItems = [Make("Hide", 10), Make("Log", 3)];
        TalkTo("Mira", "What do you sell?");
        Slot("Hide").OnClickSell();
        Step(5);
        var amount = UISceneGlobal.Singleton!.uiInputDialog;
        // Selling 7 of 10 hides leaves 3, fewer than the 4 that Mira will ask for, so the line
        // appears. Selling 6 leaves just 4, and it doesn't.
        Assert.EndsWith(Line, amount.Describe!(7));
        Assert.DoesNotContain(Line, amount.Describe(6));
        amount.Hide();
        Click("Sell several things");
        Step(5);
        Click(Slot("Log"));
        Click(Slot("Hide"));
        Click(First<Button>(button => button.GameObject.Name == "SellMany"));
        Step(5);
        // Nothing is sold while the question is open, and it names the hides alone although the
        // logs are chosen too.
        Assert.Equal((0, $"Hides: {Line}"), (Hero.Gold, UISceneGlobal.Singleton.uiMessageDialog.Description));
        Click(UISceneGlobal.Singleton.uiMessageDialog.buttonDanger!);
        Step(5);
        Assert.Equal(10 * Price("Hide") + 3 * Price("Log"), Hero.Gold);
    }

    [Theory]
    [InlineData("Mira", "What do you sell?")]
    [InlineData("Brom", "What do you sell?")]
    [InlineData("Odo", "What's in the pot?")]
    public void WhateverIsLookedAtCanBeBought(string merchant, string question)
    {
        Enter();
        TalkTo(merchant, question);
        // The wares are copied into an array first, because the clicks in the loop may change
        // which rows are active while the query would still be running.
        foreach (var ware in First<UINpcDialog>().CacheSellItemList.Uis.Where(ware => ware.ActiveSelf).ToArray())
        {
            // From the second round on, the panel is opened while the ware of the round before has
            // already been chosen.
            Click("Sell several things");
            Step(3);
            AssertOnScreen("SellMany");
            ware.Get<UINpcSellItem>()!.OnClickSelect();
            Step(3);
            AssertOnScreen("Buy");
        }

        static void AssertOnScreen(string name) =>
            Assert.InRange(((RectTransform)First<Button>(button => button.GameObject.Name == name).Transform).WorldRect.Y, 8, 720);
    }

    /// <summary>
    /// The level is told before the gold: at level 1 without gold only the level is named. With
    /// enough gold the same lack becomes a warning, and at level 5 the gold is what's missing.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "Needs level 5")]
    [InlineData(1, 100000, "Only for later: needs level 5")]
    [InlineData(5, 0, "Not enough gold")]
    public void WhoCannotWearAWareYetReadsItBeforeBuying(int level, int gold, string told)
    {
        Enter();
        (Hero.Level, Hero.Gold) = (level, gold);
        TalkTo("Brom", "What do you sell?");
        var shop = First<UINpcDialog>();
        shop.Data = Assets.Load<NpcDialog>("Talk/Berit/Wares");
        Step(5);
        Click("Longbow");
        Step(5);
        Assert.Contains(shop.uiSellItemDialog!.GameObject.GetAllInChildren<Label>(), label => label.Text == told);
    }

    [Fact]
    public void SeveralThingsAreTakenApartAtOnce()
    {
        Enter();
        Hero.NonEquipItems = [Make("WarAxe", 1), Make("HuntingBow", 1), Make("WarAxe", 1)];
        TalkTo("Brom", "Take something apart", "Here it is");
        Click("Several at once");
        Step(5);
        // Slot would find just the first of the two axes, so the slots are gathered here by their
        // item. The bow lies between the axes and has to be left alone.
        foreach (var slot in First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().Where(slot => slot.Item?.Id == "WarAxe").ToArray())
            Click(slot);
        Step(3);
        Assert.Equal("Iron bar: 8", First<UIBulkDismantleItems>().uiReturnItems!.GetInChildren<UIRefineReq>()!.uiLine!.text);
        Click(First<Button>(button => button.GameObject.Name == "DoMany"));
        Step(5);
        Assert.Equal((0, 1, 8), (Hero.CountNonEquipItems("WarAxe"), Hero.CountNonEquipItems("HuntingBow"), Hero.CountNonEquipItems("IronBar")));
    }

    private static int Price(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)].sellPrice;

    /// <summary>
    /// Takes the first slot that holds the item and throws if there is none; slots without an item
    /// are passed over.
    /// </summary>
    private static UICharacterItem Slot(string id) =>
        First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == id);

    private static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);
}
