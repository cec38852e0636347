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
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Top up");
        CashShopPopup.Instance!.Close();
        Step(10);

        // A page of the web sells them, too.
        string? page = null;
        Browser.Opened = address => page = address;
        WebServiceSetting.Current.hostApiPath = service.Address;
        service.Answer("/topup/login", 200, "\"/buy?once\"");
        AppController.OpenTopupProcess().Forget();
        StepUntil(() => page is not null, "no page opens");
        Assert.Equal(service.Address + "/buy?once", page);
        CashShopPopup.Instance!.Close();
        Step(10);

        service.Answer("/purchase/user/action", 200, "").Answer("/purchase/Google/create", 200, "");
        var store = new TestStore();
        IPurchaseStore.Current = store;
        IAPManager.Singleton!.RefreshForSendProduct();
        Open();
        Click(First<UICashPackagesGateway>());
        Step(5);
        Assert.Empty(Scenes.FindAll<UICashShop>());
        var shown = First<UICashPackages>();
        Hero.UserCash = 1234;
        Click(First<Button>(button => button.GameObject.Name == "Buy"));
        StepUntil(() => shown.uiTextCash!.text == "1,234 ◆", "nobody looks what has come");
        Assert.Equal("brevant.cash_49", Assert.Single(store.Confirmed));
        Click("Shop");
        Step(5);
        Assert.Empty(Scenes.FindAll<UICashPackages>());
    }

    private static void Open()
    {
        GenericLayoutPanel.Instance!.OpenCashShopPopup().Forget();
        StepUntil(() => CashShopPopup.Instance is not null, "the shop doesn't open");
        Step(10);
    }
}
