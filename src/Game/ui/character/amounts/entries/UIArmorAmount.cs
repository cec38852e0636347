/*
 * Shows one element's armor as a whole number, alone and with the title; UIArmorAmounts fills it
 * for each list entry.
 */
namespace Torvane;

public partial class UIArmorAmount : UISelectionEntry<UIArmorAmountData>
{
    public UILocaleKeySetting formatKeyAmountOnly = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyTitleWithAmount = new(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT);
    public UIGameDataElements uiGameDataElements = new();
    public TextWrapper? uiTextAmountOnly;
    public TextWrapper? uiTextTitleWithAmount;

    protected override void UpdateData()
    {
        var element = Data.damageElement;
        var amount = TextFormat.Number(Data.amount, "N0");
        uiGameDataElements.Update(element);
        uiTextAmountOnly?.Write(formatKeyAmountOnly, amount);
        // Without this text the title isn't read at all, because ?. skips the arguments too.
        uiTextTitleWithAmount?.Write(formatKeyTitleWithAmount, element.Title, amount);
    }
}
