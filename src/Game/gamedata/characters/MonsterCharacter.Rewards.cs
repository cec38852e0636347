/*
 * Draws what killing a monster yields. Experience and gold depend on the level and use the shifted
 * ranges, items come from itemDropManager, and currencies ignore the level. The list of currencies
 * is put together on first use and kept, so later changes to its sources don't show.
 */
namespace Torvane;

public partial class MonsterCharacter
{
    private List<CurrencyRandomAmount>? cacheRandomCurrencies;

    public List<CurrencyRandomAmount> CacheRandomCurrencies =>
        cacheRandomCurrencies ??=
        [
            .. randomCurrencies
                .Concat(itemDropTables.Where(table => table.Exists()).SelectMany(table => table.randomCurrencies))
                .Where(entry => entry.currency.Exists() && entry.maxAmount > 0)
        ];

    /// <summary>The upper end is never drawn, here and below.</summary>
    public virtual int RandomExp(int level) => AdjustedRandomExp.GetAmount(level).Random();

    public virtual int RandomGold(int level) => AdjustedRandomGold.GetAmount(level).Random();

    public virtual void RandomItems(Action<BaseItem, int> onRandomItem, float rate = 1) => itemDropManager.RandomItems(onRandomItem, rate);

    public virtual CurrencyAmount[] RandomCurrencies()
    {
        var amounts = new CurrencyAmount[CacheRandomCurrencies.Count];
        for (var i = 0; i < amounts.Length; i++)
        {
            var entry = CacheRandomCurrencies[i];
            // Each entry gives one amount, at its own index, and entries for the same currency are
            // not merged. A range of 1 to 4 gives 1, 2 or 3.
            amounts[i] = new CurrencyAmount { currency = entry.currency, amount = SharedRandom.Range(entry.minAmount, entry.maxAmount) };
        }
        return amounts;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        damageInfo.PrepareRelatesData();
        itemDropManager.PrepareRelatesData();
        // The empty list makes RandomSkill fill it again in authored order.
        tempRandomSkills.Clear(); // each game begins in the same order, whatever was drawn in the one before
    }
}
