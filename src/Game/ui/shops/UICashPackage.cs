/*
 * Shows one package as a row and passes a click on to the list that owns it. UICashPackages.Fill
 * sets that owner; without one a click does nothing. The record's Id is what goes to the store as
 * the product id.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UICashPackage : UISelectionEntry<CashPackage>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeySellPrice = new(UIFormatKeys.UI_FORMAT_SELL_PRICE);
    public UILocaleKeySetting formatKeyCashAmount = new(UIFormatKeys.UI_FORMAT_REWARD_CASH);
    public UICashPackages? uiCashPackages;
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;
    public RawImage? rawImageExternalIcon;
    public TextWrapper? uiTextSellPrice;
    public TextWrapper? uiTextCashAmount;

    public void OnClickBuy()
    {
        if (uiCashPackages.Exists())
            uiCashPackages.Buy(Data.Id);
    }

    protected override void UpdateData()
    {
        UIGameDataElements.Write(Data, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        ExternalIcon.Show(rawImageExternalIcon, Data?.ExternalIconUrl);
        // A row without a record shows a price of 0 and an amount of 0 instead of failing. The
        // price is already text when it comes from GetSellPrice, so only the amount is formatted
        // as a number.
        uiTextSellPrice?.Write(formatKeySellPrice, Data?.GetSellPrice() ?? "0");
        uiTextCashAmount?.Write(formatKeyCashAmount, TextFormat.Number(Data?.CashAmount ?? 0, "N0"));
    }
}
