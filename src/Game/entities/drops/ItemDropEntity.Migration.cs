namespace Torvane;

// What lies there was once said here instead of in the drop manager.
public partial class ItemDropEntity
{
    [Authored] private byte maxDropItems;
    [Authored] private ItemDrop[] randomItems = [];
    [Authored] private ItemDropTable? itemDropTable;

    /// <summary>True if anything moved.</summary>
    public bool MigrateItemDropData()
    {
        var hasMoved = maxDropItems > 0 || randomItems.Length > 0 || itemDropTable.Exists();
        if (maxDropItems > 0)
            itemDropManager.maxDropItems = maxDropItems;
        itemDropManager.randomItems = [.. itemDropManager.randomItems, .. randomItems];
        if (itemDropTable.Exists())
            itemDropManager.itemDropTables = [.. itemDropManager.itemDropTables, itemDropTable];
        (maxDropItems, randomItems, itemDropTable) = (0, [], null);
        return hasMoved;
    }
}
