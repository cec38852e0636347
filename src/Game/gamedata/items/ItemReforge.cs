namespace Torvane;

/// <summary>What it takes to turn an item into its successor.</summary>
public partial class ItemReforge : BaseGameData
{
    public ItemReforgeData? reforge;

    public ItemReforgeData? Reforge => reforge;

    public bool CanReforge => reforge is not null;
}
