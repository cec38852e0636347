/*
 * Shows a currency's icon, title and amount, and keeps the amount as a number beside the text.
 * Refresh runs on creation and looks up the player's own amount if isPlayingCharacter is set.
 * Other callers hand the values to a SetItem overload, and each of these passes through the one
 * that sets icon and title.
 */
using System.Globalization;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A currency and how much of it.</summary>
public partial class CurrencyItem : Component
{
    public Image? currencyIcon;
    public TextWrapper? currencyName;
    public TextWrapper? amountText;

    /// <summary>It looks up by itself how much the player has.</summary>
    public bool isPlayingCharacter;

    public Currency? currency;

    private int amount;

    public Currency? Currency => currency;

    public int DataId => currency?.DataId ?? 0;

    public new string Name => currency?.Title ?? "Unknown";

    public int Amount => amount;

    public virtual void Refresh()
    {
        if (!isPlayingCharacter || currency is null || GameInstance.PlayingCharacter is not { } player)
            return;
        var index = player.IndexOfCurrency(currency.DataId);
        // A negative index means that the player has no entry for this currency, which is shown as
        // 0.
        SetItem(currency, index >= 0 ? player.Currencies[index].amount : 0);
    }

    public void SetItem(Currency? currency)
    {
        this.currency = currency;
        currencyIcon?.Sprite = currency?.Icon;
        currencyName?.text = currency?.Title ?? "";
    }

    public virtual void SetItem(CurrencyAmount currencyAmount) => SetItem(currencyAmount.currency, currencyAmount.amount);

    public virtual void SetItem(Currency? currency, int amount)
    {
        SetItem(currency);
        amountText?.text = TextFormat.Number(amount, "N0");
        this.amount = amount;
    }

    public virtual void SetItem(Currency? currency, string amount)
    {
        SetItem(currency);
        amountText?.text = amount;
        // The text is shown as given, but only a plain whole number is kept: "25" gives 25,
        // "1,000" gives 0.
        this.amount = int.TryParse(amount, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public void SetAmount(int amount)
    {
        if (amountText is null)
            return;
        amountText.text = TextFormat.Number(amount, "N0");
        this.amount = amount;
    }

    protected override void OnCreated() => Refresh();
}
