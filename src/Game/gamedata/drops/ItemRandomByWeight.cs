namespace Torvane;

// A key of the weight tables, so two equal rows are one.
public partial record struct ItemRandomByWeight
{
    public BaseItem? item;
    public int minAmount;
    public int maxAmount;
    public int randomWeight;

    public readonly bool CanBeDrawn => randomWeight > 0 && maxAmount > 0 && item.Exists();

    /// <summary>Without a least amount it's always the most.</summary>
    public readonly int DrawAmount() => minAmount <= 0 ? maxAmount : SharedRandom.Range(minAmount, maxAmount);
}
