/*
 * Checks currencies, the wallet that holds them, a view bound to one of them and the shop that
 * charges them. For the shop cases the test class hands itself to the shop as handler, so a
 * purchase or sale runs through the shop and the purse and comes back as one text in `told`. Shop
 * and Offer close the generic base classes and fix the prices; Gold and Purse are plain samples
 * used by other tests too.
 */
using Engine.Widgets;
using Quillon.ShopSystem;

public class MoneyTests : EngineTest, IShopActionHandler<Gold>
{
    /// <summary>
    /// xUnit builds a new instance for each case, so the list starts empty and one message is the
    /// whole outcome.
    /// </summary>
    private readonly List<string> told = [];

    /// <summary>
    /// The hook hears the change that was asked for, not the one that took place: 990 + 50 stops at
    /// 1000, yet the purse tells +50. In the last row 5 + long.MaxValue does not fit into a long,
    /// and the balance must still end at 1000.
    /// </summary>
    [Theory]
    [InlineData(990, 50, 1000, "+50")]
    [InlineData(30, -50, 0, "-50")]
    [InlineData(5, long.MaxValue, 1000, "+9223372036854775807")]
    public void BalancesStopAtTheirLimits(long before, long change, long after, string hook)
    {
        var purse = new Purse();
        var notified = 0;
        var gold = Gold.Of("gold", before);
        gold.OnValueChanged = _ => notified++;
        // The null entry has to be passed over without harm to the currency after it.
        purse.Initialize([null, gold]);
        Assert.True(change > 0 ? purse.TryIncreaseCurrency("gold", change) : purse.TryDecreaseCurrency("gold", -change));
        Assert.Equal((after, 1), (gold.amount, notified));
        Assert.Equal([hook], purse.Told);
        Assert.False(purse.TrySetCurrency("silver", 1));
        Assert.True(purse.IsEnoughCurrency("silver", 1));
    }

    [Fact]
    public void AViewFollowsItsCurrencyUntilItIsGone()
    {
        var label = RectTransform.Make("Amount").Add<Label>();
        var view = new GameObject("View").Add<CurrencyView>();
        view.amountText = label;
        // The limit is raised because the usual 1000 of Gold.Of would cut these amounts.
        var gold = Gold.Of("gold", 150_000_000, long.MaxValue);
        view.UpdateDisplay(gold);
        // An amount of 100,000,000 is shown as 1 with four decimals, so the 123,550,000,000
        // reached below reads 1,235.5000.
        Assert.Equal("1.5000", label.Text);
        gold.Increase(123_400_000_000);
        Assert.Equal("1,235.5000", label.Text);
        label.GameObject.Destroy();
        gold.Set(0);
        Assert.Equal(0, gold.amount);
    }

    [Theory]
    [InlineData("sword", false, true, 0, "bought sword")]
    [InlineData("bow", false, false, 30, "Can't decreases or modifly currency <silver> on the user wallet")]
    [InlineData("spoon", false, false, 30, "Item id <spoon> not exist on this shop")]
    [InlineData(null, false, false, 30, "Item id <> not exist on this shop")]
    [InlineData("sword", true, true, 70, "sold sword")]
    [InlineData("spoon", true, false, 30, "Item id <spoon> not exist on this shop")]
    public void ShopsMoveMoneyAndTell(string? item, bool sells, bool succeeds, long left, string message)
    {
        var gold = Gold.Of("gold", 30);
        var purse = new Purse();
        purse.Initialize([gold]);
        var shop = new Shop();
        shop.Initialize(this, purse);
        Offer[] offers = [new("sword", "gold"), new("bow", "silver")];
        shop.SetItem(offers, null);
        // A null list leaves the one set before in place: both buying and selling work after these
        // two calls.
        shop.SetItem(null, offers);
        var request = new ShopItemActionInfo { itemId = item! };
        Assert.Equal(succeeds, sells ? shop.TrySell(request, ignoreExistation: true) : shop.TryBuy(request));
        Assert.Equal(left, gold.amount);
        Assert.Equal([message], told);
    }

    void IShopActionHandler<Gold>.OnBuyItemSuccess(BaseShopElementMasterData<Gold> masterData, ShopItemActionInfo buyInfo) =>
        told.Add($"bought {buyInfo.itemId}");

    void IShopActionHandler<Gold>.OnBuyItemFailed(string message) => told.Add(message);

    void IShopActionHandler<Gold>.OnSellItemSuccess(BaseShopElementMasterData<Gold> masterData, ShopItemActionInfo sellInfo) =>
        told.Add($"sold {sellInfo.itemId}");

    void IShopActionHandler<Gold>.OnSellItemFailed(string message) => told.Add(message);

    private sealed class Shop : BaseShopController<Purse, Gold>;

    private sealed class Offer : BaseShopElementMasterData<Gold>
    {
        public Offer(string item, string currency)
        {
            itemId = item;
            // A price is itself a Gold whose amount is the cost, so a sale lifts the purse from 30
            // to 70.
            buyCurrency = Gold.Of(currency, 100);
            sellCurrency = Gold.Of(currency, 40);
        }

        protected internal override Gold? buyCurrency { get; set; }

        protected internal override Gold? sellCurrency { get; set; }

        protected internal override string DisplayName => itemId;

        protected internal override string DisplayDescription => "";

        protected internal override string DisplayImageKey => "";
    }
}
