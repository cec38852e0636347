namespace Torvane;

// A key of the weight tables, so two equal rows are one.
public partial record struct ItemDropForHarvestable
{
    public BaseItem? item;
    public int maxDrop;
    public int randomWeight;
}
