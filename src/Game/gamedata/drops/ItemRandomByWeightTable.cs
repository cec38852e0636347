/*
 * Draws one row by weight and hands its item and amount to a callback. The randomizer is built at
 * the first draw and kept, so randomItems has to be final by then.
 */
namespace Torvane;

public partial class ItemRandomByWeightTable : Definition
{
    public ItemRandomByWeight[] randomItems = [];
    private WeightedRandomizer<ItemRandomByWeight>? randomizer;

    public void RandomItem(Action<BaseItem, int> onRandomItem)
    {
        // Equal rows would be duplicate keys, on which ToDictionary throws; Distinct leaves one of
        // them, with its weight counted once.
        randomizer ??= WeightedRandomizer.From(randomItems.Where(entry => entry.randomWeight > 0)
            .Distinct().ToDictionary(entry => entry, entry => entry.randomWeight));
        var drawn = randomizer.TakeOne();
        // A row without an item or a positive maximum still takes part in the draw, and then gives
        // nothing.
        if (drawn.item.Exists() && drawn.maxAmount > 0)
            onRandomItem(drawn.item, ItemDropManager.DrawAmount(drawn.minAmount, drawn.maxAmount));
    }
}
