/*
 * Fills one row of the chest shop from Data and starts the purchase of that chest. UpdateData
 * writes the texts, icons, prices, guarantee and sale marks. OnClickOpenSingle,
 * OnClickOpenMultiple and the buy callbacks of the detail popup end in Open, which checks the
 * price and the player's cash before it asks for confirmation. After a yes the purchase goes to
 * uiGachas, which UIGachas.Fill sets, so a row without it would confirm and then buy nothing.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A chest of chance: what it costs, and how far the certain prize is.</summary>
public partial class UIGacha : UISelectionEntry<Gacha>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyOpenPriceCash = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UIGachas? uiGachas;
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public TextWrapper? uiTextSingleModeOpenPrice;
    public TextWrapper? uiTextMultipleModeOpenPrice;
    public Image? imageIcon;
    public RawImage? rawImageExternalIcon;
    public RectTransform? uiGuarantee;
    public TextWrapper? uiGuaranteeCurrentAmount;
    public TextWrapper? uiGuaranteeTargetAmount;
    public UIGageValue? uiGuaranteeGage;
    public TextWrapper? uiGuaranteeItemTitle;
    public Image? uiGuaranteeItemIcon;
    public GameObject? onSaleIcon;
    public TextWrapper? onSaleText;
    public TextWrapper? oldPriceSingle;
    public TextWrapper? oldPriceMultiple;
    public Button? onOpenDetailButton;

    /// <summary>What may be in it.</summary>
    public UIList? prizes;

    public void OnClickOpenSingle() => Open(Data, GachaOpenMode.Single);

    public void OnClickOpenMultiple() => Open(Data, GachaOpenMode.Multiple);

    public async Task OpenPopupDetailLootbox()
    {
        // The row may show another by the time the player has read it.
        var shown = Data;
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<LootBoxDetailPopup>() is not { } popup)
            return;
        popup.SetData(shown);
        popup.SetCallbackOnClickBuySingle(() => Open(shown, GachaOpenMode.Single));
        popup.SetCallbackOnClickBuyMultiple(() => Open(shown, GachaOpenMode.Multiple));
    }

    protected override void OnStarted()
    {
        onOpenDetailButton?.onClick.Set(() => OpenPopupDetailLootbox().Forget());
    }

    protected override void UpdateData()
    {
        uiTextTitle?.text = Data is { Title.Length: > 0 } ? TextFormat.Format(formatKeyTitle.ToFormat(), Data.Title) : LanguageManager.GetUnknowTitle();
        uiTextDescription?.text =
            Data is { Description.Length: > 0 } ? TextFormat.Format(formatKeyDescription.ToFormat(), Data.Description) : LanguageManager.GetUnknowDescription();
        imageIcon.ShowIcon(Data?.Icon);
        ExternalIcon.Show(rawImageExternalIcon, Data?.ExternalIconUrl);
        ShowPrice(uiTextSingleModeOpenPrice, 1, Data?.SingleModeOpenPrice);
        // For a null Data the count falls to 0, but the price is null as well, so ShowPrice writes
        // the unknown text and the 0 isn't displayed.
        ShowPrice(uiTextMultipleModeOpenPrice, Data?.MultipleModeOpenCount ?? 0, Data?.MultipleModeOpenPrice);
        if (Data is not null && prizes is not null)
            LootBoxDetailPopup.ShowPrizes(prizes, Data);
        ShowGuarantee();
        ShowSale();
    }

    /// <summary>
    /// A null price means there is no chest to show, and the label gets the unknown text. Otherwise
    /// the player's cash goes along with the price, taken as 0 while no character is playing.
    /// </summary>
    private void ShowPrice(TextWrapper? text, int count, int? price)
    {
        if (price is { } known && text is not null)
            LootBoxDetailPopup.ShowPrice(text, formatKeyOpenPriceCash, count, known, GameInstance.PlayingCharacter?.UserCash ?? 0);
        else
            text?.text = LanguageManager.GetUnknowTitle();
    }

    /// <summary>
    /// The progress is what the character holds of the threshold's currency, set against
    /// threshold.amount: 30 held of 100 gives the texts 30 and 100, and the gauge the same pair.
    /// </summary>
    private void ShowGuarantee()
    {
        if (uiGuarantee is null)
            return;
        var hasGuarantee = Data is { HasGuarantee: true };
        uiGuarantee.GameObject.SetActive(hasGuarantee);
        if (!hasGuarantee)
            return;
        // Read after the HasGuarantee check, because the null-forgiving marks on item and currency
        // rely on a guaranteed chest having both.
        var (threshold, item) = (Data.GuaranteedThreshold, Data.GuaranteedItem.item!);
        var current = GameInstance.PlayingCharacter?.GetCurrencyAmount(threshold.currency!) ?? 0;
        uiGuaranteeCurrentAmount?.text = TextFormat.Number(current, "N0");
        uiGuaranteeTargetAmount?.text = TextFormat.Number(threshold.amount, "N0");
        uiGuaranteeItemTitle?.text = item.Title;
        uiGuaranteeItemIcon.ShowIcon(item.Icon);
        uiGuaranteeGage?.Update(current, threshold.amount);
    }

    private void ShowSale()
    {
        // One unassigned widget switches the whole sale display off, so a layout needs all four.
        if (onSaleIcon is null || onSaleText is null || oldPriceSingle is null || oldPriceMultiple is null)
            return;
        var isOnSale = Data is { OnSale: >= 1 };
        onSaleIcon.SetActive(isOnSale);
        oldPriceSingle.SetGameObjectActive(isOnSale);
        oldPriceMultiple.SetGameObjectActive(isOnSale);
        if (!isOnSale)
            return;
        // OnSale is a percentage, 20 reading "20%". The prices handed to OldPrice are the ones
        // Open compares with the player's cash, so the old price is for display and isn't what
        // gets checked.
        onSaleText.text = $"{Data.OnSale}%";
        oldPriceSingle.text = LootBoxDetailPopup.OldPrice(Data.SingleModeOpenPrice, Data.OnSale);
        oldPriceMultiple.text = LootBoxDetailPopup.OldPrice(Data.MultipleModeOpenPrice, Data.OnSale);
    }

    /// <summary>
    /// A price of 0 or less ends here, and so does a click without a playing character. Cash equal
    /// to the price is enough: at a price of 100, 99 leads to the top-up question and 100 to the
    /// confirmation.
    /// </summary>
    private void Open(Gacha chest, GachaOpenMode mode)
    {
        var price = mode == GachaOpenMode.Single ? chest.SingleModeOpenPrice : chest.MultipleModeOpenPrice;
        if (price <= 0 || GameInstance.PlayingCharacter is not { } player)
            return;
        if (player.UserCash < price)
            CashQuestions.AskToTopUp();
        else
            CashQuestions.ConfirmPurchase(() =>
            {
                // The shop list may be gone by the time the player says yes, so it is checked then
                // and not when the question is asked.
                if (uiGachas.Exists())
                    uiGachas.Buy(chest.DataId, mode);
            });
    }
}
