/*
 * Holds the items, currencies and gold that a service takes and writes them into whichever widgets
 * a panel has; missing widgets are passed over. The instance methods use the held price, while the
 * static ones serve callers that have just a list or an amount of gold.
 */
namespace Torvane;

/// <summary>What a service takes, in the widgets that a panel has for it.</summary>
internal readonly struct ServicePrice(IEnumerable<ItemAmount>? items, IEnumerable<CurrencyAmount>? currencies, int gold)
{
    public void Show(UIItemAmounts? itemsView, UICurrencyAmounts? currenciesView)
    {
        Show(itemsView, items, UIItemAmounts.DisplayType.Requirement);
        Show(currenciesView, currencies, UICurrencyAmounts.DisplayType.Requirement);
    }

    /// <summary>
    /// Hides the view if the list is null or empty, and returns before its data is touched, so old
    /// data stays in the hidden view. The sequence is enumerated by Any and then handed on, so it
    /// must bear being read twice.
    /// </summary>
    public static void Show(UIItemAmounts? view, IEnumerable<ItemAmount>? items, UIItemAmounts.DisplayType displayType)
    {
        var isAny = items?.Any() == true;
        view?.SetVisible(isAny);
        if (!isAny)
            return;
        view?.displayType = displayType;
        view?.Data = GameDataHelpers.CombineItems(items!);
    }

    public static void Show(UICurrencyAmounts? view, IEnumerable<CurrencyAmount>? currencies, UICurrencyAmounts.DisplayType displayType)
    {
        var isAny = currencies?.Any() == true;
        view?.SetVisible(isAny);
        if (!isAny)
            return;
        view?.displayType = displayType;
        view?.Data = GameDataHelpers.CombineCurrencies(currencies!);
    }

    /// <param name="asked">What is really taken, after a discount.</param>
    public void WriteGold(TextWrapper? text, in UILocaleKeySetting enough, in UILocaleKeySetting notEnough, int? asked = null)
    {
        if (text is null)
            return;
        // Without a character the player counts as owning 0. Owning exactly the price is enough.
        var owned = GameInstance.PlayingCharacter?.Gold ?? 0;
        text.Write(owned < gold ? notEnough : enough, TextFormat.Number(owned, "N0"), TextFormat.Number(asked ?? gold, "N0"));
    }

    /// <summary>
    /// For a panel with nothing to price: both numbers, owned and asked, read 0.
    /// </summary>
    public static void WriteNoGold(TextWrapper? text, in UILocaleKeySetting format) => text?.Write(format, "0", "0");

    public static void WriteSimple(TextWrapper? text, in UILocaleKeySetting format, int gold) =>
        text?.Write(format, TextFormat.Number(gold, "N0"));
}
