namespace Torvane;

public partial struct ItemDrop
{
    public BaseItem? item;
    public int minAmount;
    public int maxAmount;

    /// <summary>0 to 1; 1 always drops.</summary>
    public float dropRate;
}
