/*
 * Holds the prices, prize table and guarantee of a prize box, and draws rewards from it. The first
 * draw builds a weighted randomizer from the drawable entries and keeps it for later ones.
 * Charging and granting the guaranteed prize are left to the caller, which can ask HasPrizes and
 * HasGuarantee.
 */
namespace Torvane;

/// <summary>A box of prizes that are drawn for premium currency.</summary>
public partial class Gacha : BaseGameData
{
    public string externalIconUrl = "";
    public int singleModeOpenPrice = 10;
    public int multipleModeOpenPrice = 100;
    /// <summary>
    /// With these defaults, 11 draws cost 100, whereas ten single draws at 10 cost the same, so the
    /// eleventh is free.
    /// </summary>
    public int multipleModeOpenCount = 11;
    public ItemRandomByWeight[] randomItems = [];
    public int onSale;

    /// <summary>The amount of a currency at which the guaranteed prize is due.</summary>
    public CurrencyAmount guaranteedThreshold;

    public ItemAmount guaranteedItem;
    private WeightedRandomizer<ItemRandomByWeight>? prizes;

    public string ExternalIconUrl => externalIconUrl;

    public int SingleModeOpenPrice => singleModeOpenPrice;

    public int MultipleModeOpenPrice => multipleModeOpenPrice;

    public int MultipleModeOpenCount => multipleModeOpenCount;

    public ItemRandomByWeight[] RandomItems => randomItems;

    public int OnSale => onSale;

    public CurrencyAmount GuaranteedThreshold => guaranteedThreshold;

    public ItemAmount GuaranteedItem => guaranteedItem;

    /// <summary>
    /// A guarantee needs all three: a prize, a currency to count and an amount other than zero.
    /// </summary>
    public bool HasGuarantee => guaranteedItem.item.Exists() && guaranteedThreshold.currency.Exists() && guaranteedThreshold.amount != 0;

    /// <summary>Whoever charges for a draw asks this first.</summary>
    public bool HasPrizes => Array.Exists(randomItems, entry => entry.CanBeDrawn);

    public List<RewardedItem> GetRandomedItems(int count)
    {
        // Distinct is needed because ToDictionary throws on a repeated key; equal entries
        // therefore count once. The result is cached, so changes to randomItems after the first
        // draw have no effect on this instance.
        prizes ??= WeightedRandomizer.From(randomItems.Where(entry => entry.CanBeDrawn).Distinct().ToDictionary(entry => entry, entry => entry.randomWeight));
        var rewards = new List<RewardedItem>();
        // Each pass draws its own prize, amount and seed; a count of 0 or less gives an empty
        // list.
        for (var i = 0; i < count; i++)
        {
            var prize = prizes.TakeOne();
            rewards.Add(new RewardedItem
            {
                item = prize.item,
                level = 1,
                amount = prize.DrawAmount(),
                randomSeed = SharedRandom.Range(int.MinValue, int.MaxValue),
            });
        }
        return rewards;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCurrencies([guaranteedThreshold]);
    }
}
