/*
 * Pairs an item with a count, for costs and for prizes.
 */
namespace Torvane;

public partial struct ItemAmount
{
    public BaseItem? item;
    public int amount;
}
