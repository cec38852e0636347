namespace Torvane;

/// <summary>What somebody or something leaves behind.</summary>
public partial class ItemDropManager
{
    public ItemDrop[] randomItems = [];
    public ItemDropTable[] itemDropTables = [];
    public ItemRandomByWeightTable[] itemRandomByWeightTables = [];

    /// <summary>How many items the entries above may give at once. If they give fewer, each weighted table adds one.</summary>
    public byte maxDropItems = 5;

    private List<ItemDrop>? certainDropItems;
    private List<ItemDrop>? uncertainDropItems;
    private List<ItemRandomByWeightTable>? weightedTables;

    public virtual void RandomItems(Action<BaseItem, int> onRandomItem, float rate = 1)
    {
        var count = 0;
        InitCaches();
        // The rarest go first, or the common ones would use up the limit.
        foreach (var drop in uncertainDropItems!)
        {
            if (count < maxDropItems && SharedRandom.Unit <= drop.dropRate * rate && IsAllowed(drop))
                Give(drop);
        }
        foreach (var drop in certainDropItems!)
        {
            if (count < maxDropItems && IsAllowed(drop))
                Give(drop);
        }
        if (count >= maxDropItems)
            return;
        weightedTables!.Shuffle();
        foreach (var table in weightedTables!)
            table.RandomItem(onRandomItem);

        void Give(in ItemDrop drop)
        {
            onRandomItem(drop.item!, DrawAmount(drop.minAmount, drop.maxAmount));
            count++;
        }
    }

    public bool MayGive(BaseItem item) =>
        Array.Exists(randomItems, drop => drop.item == item)
        || Array.Exists(itemDropTables, table => Array.Exists(table.randomItems, drop => drop.item == item))
        || Array.Exists(itemRandomByWeightTables, table => Array.Exists(table.randomItems, drop => drop.item == item));

    /// <summary>Out of the same table, where all is worth about the same.</summary>
    public BaseItem? FindOtherGear(BaseItem gear, Predicate<BaseItem> isWanted)
    {
        var table = Array.Find(itemDropTables, table => Array.Exists(table.randomItems, drop => drop.item == gear));
        return table is null ? null : Array.Find(table.randomItems, drop => drop.item is IEquipmentItem && IsAllowed(drop) && isWanted(drop.item)).item;
    }

    /// <summary>What is always in it, and always as much. Whatever comes by the handful, or by luck, is none.</summary>
    public BaseItem? FindKeepsake() => Array.Find(randomItems, drop => drop is { dropRate: >= 1, minAmount: > 0 } && drop.minAmount == drop.maxAmount).item;

    public void PrepareRelatesData()
    {
        certainDropItems = null; // the tables go back into their order, too
        GameInstance.AddItems(randomItems);
        foreach (var table in itemDropTables)
            GameInstance.AddItems(table.randomItems);
        foreach (var table in itemRandomByWeightTables)
            GameInstance.AddItems(table.randomItems);
    }

    /// <summary>The upper end is never drawn, unless both are equal.</summary>
    internal static int DrawAmount(int min, int max) => min < 1 ? max : SharedRandom.Range(min, max);

    private void InitCaches()
    {
        if (certainDropItems is not null)
            return;
        var drops = randomItems.Concat(itemDropTables.Where(table => table.Exists()).SelectMany(table => table.randomItems))
            .Where(drop => drop.item.Exists() && drop.maxAmount > 0 && drop.dropRate > 0)
            .OrderBy(drop => drop.dropRate)
            .ToList();
        certainDropItems = drops.FindAll(drop => drop.dropRate >= 1);
        uncertainDropItems = drops.FindAll(drop => drop.dropRate < 1);
        weightedTables = [.. itemRandomByWeightTables.Where(table => table.Exists())];
    }

    private static bool IsAllowed(in ItemDrop drop) => BaseGameNetworkManager.CurrentMapInfo?.ExcludeItemFromDropping(drop.item) != true;
}
