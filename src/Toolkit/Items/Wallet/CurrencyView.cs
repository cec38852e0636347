/*
 * Writes a currency's icon, name and amount into whichever widgets are present. UpdateDisplay
 * draws and then binds the view to the currency, which calls the same method again after each
 * change.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>Shows one currency and follows its changes. A currency drives the view that was bound last.</summary>
public class CurrencyView : Component
{
    public Image? imageIcon;
    public Label? nameText;
    public Label? amountText;

    private BaseCurrency? authorCurrency;

    public void UpdateDisplay(BaseCurrency? currency)
    {
        if (currency is null)
            return;
        if (imageIcon.Exists() && currency.displaySprite is { } sprite)
            imageIcon.Sprite = sprite;
        if (nameText.Exists())
            nameText.Text = currency.displayName;
        // With 8 decimal places and 4 shown, an amount of 150000000 is divided by 100000000 and
        // appears as 1.5 with four decimals.
        if (amountText.Exists())
            amountText.Text = ((float)currency.amount / currency.decimalPositionValue).ToString($"N{currency.decimalDisplay}");
        ListenToAuthor(currency);
    }

    /// <summary>
    /// Binds without drawing; the widgets change at the currency's next change.
    /// </summary>
    public void ListenToAuthor(BaseCurrency author)
    {
        if (authorCurrency == author)
            return;
        authorCurrency = author;
        author.OnValueChanged = UpdateDisplay;
    }
}
