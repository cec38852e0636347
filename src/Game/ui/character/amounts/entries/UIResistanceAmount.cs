/*
 * Shows one element's resistance as a percentage, alone and with the title; UIResistanceAmounts
 * fills it for each list entry.
 */
namespace Torvane;

public partial class UIResistanceAmount : UISelectionEntry<UIResistanceAmountData>
{
    public UILocaleKeySetting formatKeyAmountOnly = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyTitleWithAmount = new(UIFormatKeys.UI_FORMAT_RESISTANCE_AMOUNT);
    public UIGameDataElements uiGameDataElements = new();
    public TextWrapper? uiTextAmountOnly;
    public TextWrapper? uiTextTitleWithAmount;

    protected override void UpdateData()
    {
        var element = Data.damageElement;
        // Scaled and rounded as in UIResistanceAmounts, so that entry and text agree: 0.255 gives
        // 25.50.
        var percentage = TextFormat.Number(Data.amount * 100, "N2");
        uiGameDataElements.Update(element);
        uiTextAmountOnly?.Write(formatKeyAmountOnly, percentage);
        uiTextTitleWithAmount?.Write(formatKeyTitleWithAmount, element.Title, percentage);
    }
}
