/*
 * Tests the cash shop, the two ways to top up (a web page or a purchase store), the purchase of
 * chests and the pictures loaded from the web. A StudioServer owned by the test gives the answers
 * set for its paths. The store, the browser hook and the service address are static, so Dispose
 * has to put them back for the tests that follow.
 */
using Brevant;
using Engine.Web;
using Engine.Widgets;

namespace Screens;

/// <summary>Premium currency in the shop's window, with and without a store that sells it.</summary>
public sealed class TopUpTests : ScreenTest
{
    private readonly StudioServer service = new();

    public override void Dispose()
    {
        Browser.Opened = null;
        IPurchaseStore.Current = null;
        // Comes after the store is taken away, so that the refresh finds none.
        IAPManager.Singleton?.RefreshForSendProduct();
        WebServiceSetting.Current.hostApiPath = "";
        service.Dispose();
        base.Dispose();
    }

    [Fact]
    public void CoinsAreOfferedWhereAStoreSellsThem()
    {
        Enter();
        Open();
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text is "Top up" or "Chests"); // nobody is shown what he can't have
        // Without a way to get premium currency, the rows left are those that have a price in
        // gold.
        Assert.All(Scenes.FindAll<UICashShopItem>(), row => Assert.True(row.Data.SellPriceGold > 0));
        CashShopPopup.Instance!.Close();
        Step(10);

        // A page of the web sells them, too.
        string? page = null;
        Browser.Opened = address => page = address;
        WebServiceSetting.Current.hostApiPath = service.Address;
        // The answer is a quoted path, which is joined to the service's address before the browser
        // gets it.
        service.Answer("/topup/login", 200, "\"/buy?once\"");
        AppController.OpenTopupProcess().Forget();
        StepUntil(() => page is not null, "no page opens");
        Assert.Equal(service.Address + "/buy?once", page);
        CashShopPopup.Instance!.Close();
        Step(10);

        service.Answer("/purchase/user/action", 200, "").Answer("/purchase/Google/create", 200, "");
        var store = new TestStore();
        // The store has to stand before the refresh, and both before the shop opens, or the way to
        // the packages is missing.
        IPurchaseStore.Current = store;
        IAPManager.Singleton!.RefreshForSendProduct();
        Open();
        Click(First<UICashPackagesGateway>());
        Step(5);
        Assert.Empty(Scenes.FindAll<UICashShop>());
        var shown = First<UICashPackages>();
        // Set behind the window's back: the label shows the new sum only if the purchase makes it
        // look again.
        Hero.UserCash = 1234;
        Click(First<Button>(button => button.GameObject.Name == "Buy"));
        StepUntil(() => shown.uiTextCash!.text == "1,234 ◆", "nobody looks what has come");
        Assert.Equal("brevant.cash_49", Assert.Single(store.Confirmed));
        Click("Shop");
        Step(5);
        Assert.Empty(Scenes.FindAll<UICashPackages>());
    }

    [Fact]
    public void NobodyIsAskedToBuyWhatTheStudioHasSwitchedOff()
    {
        Enter();
        WebServiceSetting.Current.hostApiPath = service.Address;
        Assert.True(CashShopPopup.CanTopUp);
        Brevant.ServerApi.gameFeatures = new() { IAP_Google = false };
        try
        {
            Assert.False(CashShopPopup.CanTopUp);
        }
        finally
        {
            // The features are static too, so they are put back even if the assertion fails.
            Brevant.ServerApi.gameFeatures = new();
        }
    }

    [Fact]
    public void TheChestThatWasLookedAtIsTheOneThatIsBought()
    {
        Enter();
        Hero.UserCash = 50;
        Open();
        Click("Chests");
        StepUntil(() => Scenes.FindFirst<UIGacha>() is { Data: not null }, "no chests");
        var row = First<UIGacha>();
        row.OpenPopupDetailLootbox().Forget();
        StepUntil(() => Scenes.FindFirst<LootBoxDetailPopup>() is not null, "nothing is told about it");
        // With 50 in hand, a single chest is not refused but several are.
        Assert.Equal((false, true), (First<LootBoxDetailPopup>().buySingleButton.Refusal.Length > 0, First<LootBoxDetailPopup>().buyMultipleButton.Refusal.Length > 0));
        // The row now holds a chest for 40 while the popup still shows the first one. Ending at 40
        // means that 10 were paid; the new chest would have left 10.
        row.Data = new Gacha { singleModeOpenPrice = 40 }; // the list came anew
        Step(5);
        First<LootBoxDetailPopup>().buySingleButton.Press();
        Step(5);
        UISceneGlobal.Singleton!.uiMessageDialog.OnClickYes();
        StepUntil(() => Hero.UserCash != 50, "it isn't bought");
        Assert.Equal(40, Hero.UserCash);
        Hero.UserCash = 100;
        // The open popup has to notice the new sum by itself and lift its refusal.
        Step(3);
        Assert.Empty(First<LootBoxDetailPopup>().buyMultipleButton.Refusal);
    }

    [Fact]
    public void APictureOfTheWebGoesWithItsProduct()
    {
        var picture = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");
        service.Answer("/sword", 200, picture);
        var place = new GameObject("picture", Canvas.Make("shop").GameObject).Add<RawImage>();
        ExternalIcon.Show(place, service.Address + "/sword");
        Await(() => place.Texture is not null, "it never comes");
        // No answer was set for this path. The old picture must go all the same, or it would stand
        // beside the wrong product.
        ExternalIcon.Show(place, service.Address + "/lost");
        Step(10);
        Assert.Null(place.Texture);
    }

    private static void Open()
    {
        // Opening runs on its own after Forget, so the popup has to be awaited before anything in
        // it is clicked.
        GenericLayoutPanel.Instance!.OpenCashShopPopup().Forget();
        StepUntil(() => CashShopPopup.Instance is not null, "the shop doesn't open");
        Step(10);
    }
}
