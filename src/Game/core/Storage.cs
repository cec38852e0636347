namespace Torvane;

/// <summary>What fits into a storage.</summary>
public partial struct Storage
{
    public int weightLimit;
    public int slotLimit;
}
