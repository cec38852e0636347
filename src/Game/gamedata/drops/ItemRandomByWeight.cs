namespace Torvane;

// A key of the weight tables, so two equal rows are one.
public partial record struct ItemRandomByWeight
{
    public BaseItem? item;
    public int minAmount;
    public int maxAmount;
    public int randomWeight;
}
