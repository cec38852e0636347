/*
 * Shows one currency of a character: title, description and icon come from the currency's game
 * data, the amount from the row's own data.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UICharacterCurrency : UIDataForCharacter<UICharacterCurrencyData>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public TextWrapper? uiTextAmount;
    public Image? imageIcon;

    public CharacterCurrency? CharacterCurrency => Data.characterCurrency;

    /// <summary>
    /// Taken from targetAmount and not from the record, since the data can be made with an amount
    /// that differs from the record's.
    /// </summary>
    public float Amount => Data.targetAmount;

    public Currency? Currency => CharacterCurrency?.GetCurrency();

    protected override void UpdateData()
    {
        UIGameDataElements.Write(Currency, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        uiTextAmount?.Write(formatKeyAmount, TextFormat.Number(Amount, "N0"));
    }
}
