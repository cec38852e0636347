/*
 * Shows a bundle with its prices for the chosen amount, and checks the player's purse before it
 * asks the shop to buy. UpdateData writes everything when the record changes; ShowPrices alone
 * runs again when the amount or the purse does. Both ways to pay end in the private Buy, which
 * goes through uiCashShop, so whoever shows this entry has to set that first.
 */
using System.Globalization;
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>One bundle of the shop: a row, a detail, or alone in a popup.</summary>
public partial class UICashShopItem : UISelectionEntry<CashShopItem>
{
    private const int MostAtOnce = 99;

    public UILocaleKeySetting formatKeySellPriceCash = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UILocaleKeySetting formatKeySellPriceGold = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UILocaleKeySetting formatKeyReceiveGold = new(UIFormatKeys.UI_FORMAT_REWARD_GOLD);
    public UILocaleKeySetting formayKeySingleItemAmount = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UICashShop? uiCashShop;
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;
    public RawImage? rawImageExternalIcon;
    public TextWrapper? uiTextSellPriceCash;
    public TextWrapper? uiTextSellPriceGold;
    public TextWrapper? uiTextReceiveGold;
    public TextWrapper? uiTextSingleItemAmount;
    public UICurrencyAmounts? uiReceiveCurrencies;
    public UIItemAmounts? uiReceiveItems;
    public InputFieldWrapper? inputAmount;
    public GameObject[] cashObjects = [];
    public GameObject[] goldObjects = [];
    public GameObject? onSaleIcon;
    public TextWrapper? onSaleText;
    public TextWrapper? oldPrice;
    public Button? buttonInfo;

    /// <summary>
    /// The purse the prices were last written for. UpdateUI compares it with the present one and
    /// writes them again only if they differ.
    /// </summary>
    private (int? Cash, int? Gold) shownFor;

    /// <summary>
    /// Both parts are null without a character, which differs from owning 0, so the prices are
    /// written again once a character appears.
    /// </summary>
    private static (int? Cash, int? Gold) Purse => (GameInstance.PlayingCharacter?.UserCash, GameInstance.PlayingCharacter?.Gold);

    /// <summary>
    /// Without a field, or with text that is no whole number, it is 1. A negative number is
    /// returned as it stands, and Buy turns it away.
    /// </summary>
    public int BuyAmount => int.TryParse(inputAmount?.text, CultureInfo.InvariantCulture, out var amount) ? amount : 1;

    public void OnClickBuy() => BuyWithCash(Data, BuyAmount);

    /// <summary>
    /// Takes the bundle and amount as arguments instead of reading Data, so a confirmation can buy
    /// what it asked about even if this entry shows another bundle by then.
    /// </summary>
    internal void BuyWithCash(CashShopItem item, int amount) =>
        Buy(item, amount, CashShopItemCurrencyType.CASH, item.SellPriceCash, player => player.UserCash, CashQuestions.AskToTopUp);

    public void OnClickBuyWithGold() => Buy(
        Data, BuyAmount, CashShopItemCurrencyType.GOLD, Data.SellPriceGold, player => player.Gold, () =>
            UIManager.Instance?.AlertPopup("", "Your gold is not enough!", null));

    public void ValidateAmount(string text)
    {
        // Empty or unfinished text is left alone, so the player can clear the field and go on
        // typing.
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var amount))
            return;
        // 150 becomes 99 and 0 becomes 1. The text is set without notice, or the correction would
        // call this method again.
        if (amount != Math.Clamp(amount, 1, MostAtOnce))
            inputAmount!.SetTextWithoutNotify($"{Math.Clamp(amount, 1, MostAtOnce)}");
        // Comes after the correction, because the prices read the amount back from the field.
        ShowPrices();
    }

    public Task OpenPopupInfo() => ItemCashshopDetailPopup.Open(uiCashShop, Data);

    protected override void OnStarted()
    {
        buttonInfo?.onClick.Set(() => OpenPopupInfo().Forget());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (inputAmount is null)
            return;
        inputAmount.contentType = ContentType.IntegerNumber;
        // Each time the entry is enabled the amount starts at 1 again, so none is carried over
        // from before.
        inputAmount.text = "1";
        inputAmount.onValueChanged?.Set(ValidateAmount);
    }

    protected override void UpdateData()
    {
        var items = Data.ReceiveItems;
        // The translation under DefaultTitle goes first, and the record's own Title stands in
        // where there is none.
        var title = LocalizeManager.Instance.TryGetText(Data.DefaultTitle, out var text) ? text : Data.Title;
        uiTextTitle?.text = items.Length == 1 ? AmountText.Tell(title, items[0].amount) : title;
        uiTextDescription?.text = LocalizeManager.Instance.TryGetText($"{Data.DefaultDescription}_description", out var description) ? description : "";
        // The bundle's own icon is preferred, then that of its first item, then that of its first
        // currency.
        imageIcon.ShowIcon(Data.Icon ?? items.FirstOrDefault().item?.Icon ?? Data.ReceiveCurrencies.FirstOrDefault().currency?.Icon);
        ExternalIcon.Show(rawImageExternalIcon, Data.ExternalIconUrl);
        ShowPrices();
        uiTextReceiveGold?.Write(formatKeyReceiveGold, TextFormat.Number(Data.ReceiveGold, "N0"));
        // An amount makes sense only for a single kind of item; a mixed bundle hides this text.
        uiTextSingleItemAmount?.SetGameObjectActive(items.Length == 1);
        if (items.Length == 1)
            uiTextSingleItemAmount?.Write(formayKeySingleItemAmount, TextFormat.Number(items[0].amount, "N0"));
        uiReceiveCurrencies?.Data = GameDataHelpers.CombineCurrencies(Data.ReceiveCurrencies);
        uiReceiveItems?.Data = GameDataHelpers.CombineItems(items);
        cashObjects.SetActive(Data.SellPriceCash > 0 && CashShopPopup.IsCashOfUse);
        goldObjects.SetActive(Data.SellPriceGold > 0);
        ShowSale();
    }

    // Whoever has paid or topped up can pay less or more now.
    protected override void UpdateUI()
    {
        if (Data.Exists() && Purse != shownFor)
            ShowPrices();
    }

    private void ShowPrices()
    {
        var player = GameInstance.PlayingCharacter;
        // Remembered here, so that every way of writing the prices also updates what UpdateUI
        // compares with.
        shownFor = Purse;
        Show(uiTextSellPriceCash, formatKeySellPriceCash, CashShopItemCurrencyType.CASH, Data.SellPriceCash, player?.UserCash ?? 0);
        Show(uiTextSellPriceGold, formatKeySellPriceGold, CashShopItemCurrencyType.GOLD, Data.SellPriceGold, player?.Gold ?? 0);

        void Show(TextWrapper? text, in UILocaleKeySetting format, CashShopItemCurrencyType currency, int price, int owned)
        {
            // Widened to long before multiplying: 30,000,000 times 99 is 2,970,000,000, which an
            // int can't hold.
            PriceText.Write(text, format, currency, (long)price * BuyAmount, owned);
            // A price of 0 means the bundle isn't sold for that currency, so its text is hidden.
            text?.SetGameObjectActive(price > 0);
        }
    }

    private void ShowSale()
    {
        // The sale is shown only if all three widgets are there, since they belong together.
        if (onSaleIcon is null || onSaleText is null || oldPrice is null)
            return;
        onSaleIcon.SetActive(Data.OnSale >= 1);
        oldPrice.SetGameObjectActive(Data.OnSale >= 1);
        if (Data.OnSale < 1)
            return;
        onSaleText.text = $"{Data.OnSale}%";
        // Nobody can give away more than all of it.
        var part = 1 - Math.Min(Data.OnSale, 99) * 0.01f;
        // The selling price is already reduced, so the old one is worked out backwards: 80 at 20%
        // off is 80 / 0.8 = 100. From 99% on the part stays at 0.01, which avoids dividing by
        // zero, so 5 gives 500. It is the cash price of one bundle, whatever amount is entered.
        oldPrice.text = $"{(int)MathF.Round(Data.SellPriceCash / part, MidpointRounding.ToEven)}";
    }

    private void Buy(
        CashShopItem item, int amount, CashShopItemCurrencyType type, int price, Func<IPlayerCharacterData, int> owned, Action onTooLittle)
    {
        // An amount of 0 or less, or no character, ends it silently.
        if (amount <= 0 || GameInstance.PlayingCharacter is not { } player)
            return;
        // Owning exactly the total is enough: 200 pays for 2 at 100 each. The total is a long for
        // the same reason as in ShowPrices. Too little money is reported even where no shop is
        // set, but without a shop nothing is bought.
        if (owned(player) < (long)price * amount)
            onTooLittle();
        else if (uiCashShop.Exists())
            uiCashShop.Buy(item.DataId, type, amount);
    }
}
