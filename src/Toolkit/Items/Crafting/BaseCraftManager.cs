namespace Toolkit;

/// <summary>Takes a recipe's ingredients out of an inventory and announces what comes of them. It rolls no dice.</summary>
public abstract class BaseCraftManager<tBlueprint, tInventory, tMaster, tItem>
    where tBlueprint : BaseBlueprintData
    where tInventory : BaseInventoryController<tMaster, tItem>
    where tMaster : BaseItemMasterData
    where tItem : BaseItemData<tMaster>, new()
{
    /// <summary>Receives the item and how many of it, for each product.</summary>
    public CALLBACK<string, int>? OnReceiveReward;

    protected tInventory inventoryController = null!;
    protected Dictionary<uint, tBlueprint> blueprintDict = [];
    protected Dictionary<uint, List<tBlueprint>> blueprintDictByType = [];

    private tBlueprint[] blueprints = [];

    public tInventory InventoryController => inventoryController;

    public virtual void Init(tBlueprint[] data, tInventory inventoryController)
    {
        this.inventoryController = inventoryController;
        blueprints = data;
        blueprintDict = data.ToDictionary(blueprint => blueprint.id);
        blueprintDictByType = data.GroupBy(blueprint => blueprint.type).ToDictionary(group => group.Key, group => group.ToList());
    }

    /// <summary>Tells for each ingredient whether there is enough.</summary>
    public virtual bool IsFulfilled(uint id, int amount, out bool[]? fulfilled)
    {
        fulfilled = null;
        if (!blueprintDict.TryGetValue(id, out var blueprint))
        {
            Log.Error($"blueprint {inventoryController.Name} id {id} not found!");
            return false;
        }
        fulfilled = Array.ConvertAll(
            blueprint.mashes, mash => inventoryController.GetTotalAmount(mash.masterId) >= (long)amount * mash.amount);
        return Array.TrueForAll(fulfilled, isEnough => isEnough);
    }

    public virtual bool TryGetBlueprintsByType(uint type, out tBlueprint[]? blueprints)
    {
        blueprints = blueprintDictByType.TryGetValue(type, out var known) ? [.. known] : null;
        return blueprints is not null;
    }

    public bool TryCraft(uint id, int craftAmount, int successAmount)
    {
        if (blueprintDict.TryGetValue(id, out var blueprint))
            return TryCraft(blueprint, craftAmount, successAmount);
        Log.Error($"TryCraft Failed: id {id} not found.");
        return false;
    }

    public bool TryCraft(string craftId, int craftAmount, int successAmount) =>
        Array.Find(blueprints, blueprint => blueprint.craftId == craftId) is { } found && TryCraft(found, craftAmount, successAmount);

    /// <summary>Takes all ingredients or, if some are short, none.</summary>
    public virtual bool TryCraft(tBlueprint blueprint, int craftAmount, int successAmount)
    {
        if (craftAmount < 1 || !HasAll(blueprint, craftAmount))
            return false;
        foreach (var mash in blueprint.mashes)
        {
            if (!inventoryController.TryUse(mash.masterId, craftAmount * mash.amount, 0))
                return false;
        }
        if (successAmount <= 0)
            return true;
        foreach (var product in blueprint.products)
            OnReceiveReward?.Invoke(product.masterId, (int)Math.Min((long)successAmount * product.amount, int.MaxValue));
        return true;
    }

    // Two lines may ask for the same item.
    private bool HasAll(tBlueprint blueprint, int craftAmount)
    {
        var needs = new Dictionary<string, long>();
        foreach (var mash in blueprint.mashes)
        {
            var before = needs.GetValueOrDefault(mash.masterId);
            var need = (long)craftAmount * mash.amount;
            // Tools aren't used up, so the same one serves for both.
            need = inventoryController.GetMasterData(mash.masterId) is { consumable: false } ? Math.Max(before, need) : before + need;
            needs[mash.masterId] = need;
            // What takes none of an item still wants one to be there.
            if (mash.amount >= 0 && Math.Max(1, need) <= inventoryController.GetTotalAmount(mash.masterId))
                continue;
            Log.Error($"TryCraft Failed: {need} {mash.masterId} needed.");
            return false;
        }
        return true;
    }
}
