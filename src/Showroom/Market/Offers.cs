/*
 * Fits the shop classes to the market's goods and puts a check in front of each trade. An Offer
 * gives a Thing its two prices and its texts, and OfferRow shows its picture. ShopPanel takes each
 * request, asks Objection about it and then either shows the reason in Message or confirms the
 * trade.
 */
using Quillon.ShopSystem;

namespace Showroom;

internal sealed class Offer(Thing thing, double price) : BaseShopElementMasterData<Coins>
{
    public string Picture => thing.previewImageName;

    protected override Coins? buyCurrency { get; set; } = Coins.Of(price);

    /// <summary>
    /// Selling brings half the buying price, so a sword bought for 6 goes for 3.
    /// </summary>
    protected override Coins? sellCurrency { get; set; } = Coins.Of(price / 2);

    protected override string DisplayName => thing.displayName;

    protected override string DisplayDescription => "";

    protected override string DisplayImageKey => Picture;
}

internal sealed class Shop : BaseShopController<Purse, Coins>;

internal sealed class OfferRow : BaseShopElementView<Coins, Offer>
{
    /// <summary>
    /// Without master data the name is null, which clears the picture.
    /// </summary>
    public override void LoadPreviewImage() => Cells.SetPicture(itemImageContain, masterData?.Picture);
}

internal sealed class ShopPanel : BaseShopView<Purse, Coins, Offer, Shop>
{
    /// <summary>Why something can't be bought or sold, or nothing.</summary>
    public Func<ShopItemActionInfo, bool, string?> Objection = null!;

    /// <summary>
    /// Every request writes here, so the label must be set before the panel is used, as must
    /// Objection.
    /// </summary>
    public Label Message = null!;

    protected override void OnRequestBuy(ShopItemActionInfo buyInfo)
    {
        if (Objects(buyInfo, isSelling: false))
            return;
        OnBuyCompleteConfirmed(buyInfo);
    }

    protected override void OnRequestSell(ShopItemActionInfo sellInfo)
    {
        if (Objects(sellInfo, isSelling: true))
            return;
        OnSellCompleteConfirmed(sellInfo);
    }

    protected override void OnClientBuyFailed(string message) => Message.Text = message;

    protected override void OnClientSellFailed(string message) => Message.Text = message;

    private bool Objects(ShopItemActionInfo info, bool isSelling)
    {
        // Written even when there's no objection, which wipes the reason left by an earlier
        // request. An empty text lets the trade go on.
        Message.Text = Objection(info, isSelling) ?? "";
        return Message.Text.Length > 0;
    }
}
