/*
 * Looks up how much of a currency one piece of an item gives, and adds that up over a set of
 * items. Both totals go through GetRate, which finds the currency's entry with TryGetData and
 * Find.
 */
namespace Torvane;

/// <summary>How much of what houses are built of each thing gives.</summary>
public partial class HomeSystemExchangeRate : Definition
{
    public ExchangeData[] exchanges = [];

    public bool TryGetData(Currency currency, out ItemAmount[] itemAmounts) => Find(entry => entry.currency?.Id == currency.Id, out itemAmounts);

    public bool TryGetData(int currencyDataId, out ItemAmount[] itemAmounts) => Find(entry => entry.currency?.DataId == currencyDataId, out itemAmounts);

    /// <summary>
    /// An entry whose item is missing adds 0; 10 pieces at a rate of 3 add 30.
    /// </summary>
    public int GetOutputAmount(Currency currency, IEnumerable<ItemAmount> itemAmounts) =>
        itemAmounts.Sum(given => given.item.Exists() ? given.amount * GetRate(currency.DataId, given.item.DataId) : 0);

    public int GetOutputAmount(int currencyDataId, ItemDataIdAmounts itemAmounts) =>
        itemAmounts.ItemAmounts.Sum(given => given.Amount * GetRate(currencyDataId, given.ItemDataId));

    /// <summary>For one of the item; 0 if it gives none.</summary>
    public int GetRate(int currencyDataId, int itemDataId) =>
        TryGetData(currencyDataId, out var rates) ? Array.Find(rates, rate => rate.item?.DataId == itemDataId).amount : 0;

    /// <summary>
    /// The first match wins, and without one the array is empty rather than null, so GetRate can
    /// search it.
    /// </summary>
    private bool Find(Predicate<ExchangeData> matches, out ItemAmount[] itemAmounts)
    {
        var found = Array.Find(exchanges, matches);
        itemAmounts = found?.itemAmounts ?? [];
        return found is not null;
    }
}
