namespace Torvane;

/// <summary>A box that holds drawn items.</summary>
public partial class GachaItem : UsableItem
{
    public ItemRandomByWeight[] randomItems = [];
    public byte maxGiveItems = 1;
}
