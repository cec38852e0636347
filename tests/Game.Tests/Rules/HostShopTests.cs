/*
 * Sends purchases to the shop and chest handlers of a host and checks the answer together with the
 * money and items the buyer then has. The constructor registers one bundle and one player on
 * connection 0, which the requests use. A refused purchase must leave cash, gold and iron just as
 * they were.
 */
namespace Rules;

/// <summary>What a purchase takes and gives on a host.</summary>
public sealed class HostShopTests : HostRequestTest
{
    private readonly CashShopItem bundle;
    private readonly LanRpgServerCashShopMessageHandlers shop;
    private readonly LanRpgServerGachaMessageHandlers chests;

    public HostShopTests()
    {
        (shop, chests) = (Host.Add<LanRpgServerCashShopMessageHandlers>(), Host.Add<LanRpgServerGachaMessageHandlers>());
        bundle = Make<CashShopItem>("Bundle");
        (bundle.sellPriceCash, bundle.sellPriceGold, bundle.receiveGold) = (10, 200, 100);
        bundle.receiveItems = [Of(Iron, 5)];
        GameInstance.CashShopItems[bundle.DataId] = bundle;
        (Hero.UserId, Hero.UserCash) = ("ann", 30);
        GameInstance.ServerUserHandlers!.AddPlayerCharacter(0, Hero);
    }

    public override void Dispose()
    {
        // These tables are static and would otherwise carry over into the next test.
        GameInstance.CashShopItems.Clear();
        GameInstance.Gachas.Clear();
        base.Dispose();
    }

    /// <summary>
    /// The hero starts with 1000 gold and 30 cash. Five bundles for gold cost 5 * 200 = 1000 and
    /// bring 5 * 100 back, which leaves 500 and 25 iron. At int.MaxValue the price no longer fits
    /// an int, yet the answer must be that the gold is lacking. An amount of 0 and an unknown
    /// currency are refused too.
    /// </summary>
    [Theory]
    [InlineData(CashShopItemCurrencyType.CASH, 3, UITextKeys.NONE, 0, 1300, 15)]
    [InlineData(CashShopItemCurrencyType.CASH, 4, UITextKeys.UI_ERROR_NOT_ENOUGH_CASH, 30, 1000, 0)]
    [InlineData(CashShopItemCurrencyType.GOLD, 5, UITextKeys.NONE, 30, 500, 25)]
    [InlineData(CashShopItemCurrencyType.GOLD, int.MaxValue, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD, 30, 1000, 0)]
    [InlineData(CashShopItemCurrencyType.GOLD, 0, UITextKeys.UI_ERROR_INVALID_DATA, 30, 1000, 0)]
    [InlineData((CashShopItemCurrencyType)7, 1, UITextKeys.UI_ERROR_INVALID_ITEM_DATA, 30, 1000, 0)]
    public void ABundleCostsItsPriceEachTime(CashShopItemCurrencyType currency, int amount, UITextKeys answer, int cash, int gold, int iron)
    {
        var response = Ask<RequestCashShopBuyMessage, ResponseCashShopBuyMessage>(
            0, shop.HandleRequestCashShopBuy, new() { dataId = bundle.DataId, currencyType = currency, amount = amount });
        Assert.Equal((answer, cash, gold, iron), (response.message, Hero.UserCash, Hero.Gold, Count(Iron)));
    }

    [Fact]
    public void MillionsOfBundlesArentEvenMade()
    {
        (Game.inventorySystem, Hero.Gold) = (InventorySystem.LimitSlots, int.MaxValue);
        // The hero can pay the 200 million, so it is the bag that stops this. Bounding the
        // allocated bytes shows that the refusal comes before the items of a million bundles are
        // made.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var response = Ask<RequestCashShopBuyMessage, ResponseCashShopBuyMessage>(
            0, shop.HandleRequestCashShopBuy, new() { dataId = bundle.DataId, currencyType = CashShopItemCurrencyType.GOLD, amount = 1_000_000 });
        Assert.Equal(UITextKeys.UI_ERROR_WILL_OVERWHELMING, response.message);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000_000);
    }

    [Fact]
    public void AChestIsPaidOnlyIfItsPrizesFitIn()
    {
        var chest = Make<Gacha>("Chest");
        (chest.singleModeOpenPrice, chest.multipleModeOpenPrice, chest.multipleModeOpenCount) = (10, 20, 4);
        // With a single prize of fixed amount the draw has only one outcome.
        chest.randomItems = [new() { item = Iron, minAmount = 2, maxAmount = 2, randomWeight = 1 }];
        GameInstance.Gachas[chest.DataId] = chest;
        // Four prizes of 2 iron for 20 cash leave 10 of the 30. That is too little for another
        // round of four but just enough for a single opening.
        Assert.Equal(UITextKeys.NONE, Open(GachaOpenMode.Multiple));
        Assert.Equal((10, 8), (Hero.UserCash, Count(Iron)));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_CASH, Open(GachaOpenMode.Multiple));
        Assert.Equal(UITextKeys.NONE, Open(GachaOpenMode.Single));
        Assert.Equal((0, 10), (Hero.UserCash, Count(Iron)));

        UITextKeys Open(GachaOpenMode mode) =>
            Ask<RequestOpenGachaMessage, ResponseOpenGachaMessage>(0, chests.HandleRequestOpenGacha, new() { dataId = chest.DataId, openMode = mode }).message;
    }
}
