/*
 * Crafts an item for a player in a single server call, without a queue. CraftItem looks the recipe
 * up in a cache keyed by the crafted item, checks it and then either crafts or sends the player
 * the reason for the refusal. PrepareRelatesData registers the items and currencies the recipes
 * use.
 */
namespace Torvane;

/// <summary>Makes things at once.</summary>
public partial class WorkbenchEntity : BuildingEntity
{
    public ItemCraft[] itemCrafts = [];
    private Dictionary<int, ItemCraft>? _cacheItemCrafts;

    /// <summary>By what is made.</summary>
    public Dictionary<int, ItemCraft> CacheItemCrafts
    {
        get
        {
            if (_cacheItemCrafts is not null)
                return _cacheItemCrafts;
            _cacheItemCrafts = [];
            foreach (var craft in itemCrafts)
            {
                // Recipes without an existing item are left out, as the item's id is the key. If
                // two recipes make the same item, the later one replaces the earlier.
                if (craft.CraftingItem.Exists())
                    _cacheItemCrafts[craft.CraftingItem.DataId] = craft;
            }
            return _cacheItemCrafts;
        }
    }

    public override bool CanActivate() => !this.IsDead();

    public override void OnActivate() => ClientCraftingActions.ActivateWorkbench(this);

    /// <summary>On the server.</summary>
    public void CraftItem(BasePlayerCharacterEntity playerCharacterEntity, int dataId)
    {
        // An id that isn't offered here ends the call without a message.
        if (!CacheItemCrafts.TryGetValue(dataId, out var craft))
            return;
        if (craft.CanCraft(playerCharacterEntity, out var message))
            craft.CraftItem(playerCharacterEntity);
        else
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(playerCharacterEntity.ConnectionId, message);
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        foreach (var craft in itemCrafts)
        {
            GameInstance.AddItems([craft.CraftingItem]);
            GameInstance.AddItems(craft.RequireItems);
            GameInstance.AddCurrencies(craft.RequireCurrencies);
        }
    }
}
