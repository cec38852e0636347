/*
 * Shows one element's damage range, alone and with the title. UIDamageElementAmounts fills it per
 * list entry, and UIDamageSeparateElementAmount builds on its UpdateData.
 */
namespace Torvane;

public partial class UIDamageElementAmount : UISelectionEntry<UIDamageElementAmountData>
{
    public UILocaleKeySetting formatKeyAmountOnly = new(UIFormatKeys.UI_FORMAT_DAMAGE_AMOUNT);
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL);
    public UIGameDataElements uiGameDataElements = new();
    public TextWrapper? uiTextAmountOnly;
    public TextWrapper? uiTextTitleWithAmount;

    protected override void UpdateData()
    {
        var element = Data.damageElement;
        // Both ends are rounded to whole numbers, so 1.2 to 3.8 reads 1 and 4.
        var (min, max) = (TextFormat.Number(Data.amount.min, "N0"), TextFormat.Number(Data.amount.max, "N0"));
        uiGameDataElements.Update(element);
        uiTextAmountOnly?.Write(formatKeyAmountOnly, min, max);
        uiTextTitleWithAmount?.Write(formatKeyAmount, element.Title, min, max);
    }
}
