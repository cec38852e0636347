/*
 * Holds a synced queue of ordered pieces and the formulas that can be ordered. Activating the
 * bench opens the queue for the player, while the server advances it through UpdateQueue in
 * EntityUpdate. The queue, its limits and the time counter are exposed as properties for
 * ICraftingQueueSource.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Works off what players order, one piece after the other, while they stay near.</summary>
public partial class QueuedWorkbenchEntity : BuildingEntity, ICraftingQueueSource
{
    public ItemCraftFormula[] itemCraftFormulas = [];
    [Authored] protected int maxQueueSize = 5;
    [Authored] protected float craftingDistance = 5;
    protected readonly SyncListCraftingQueueItem queueItems = new() { Mode = SyncMode.ServerToClients };
    private Dictionary<int, ItemCraftFormula>? _cacheItemCraftFormulas;

    /// <summary>What is offered here.</summary>
    public Dictionary<int, ItemCraftFormula> CacheItemCraftFormulas
    {
        get
        {
            // Built at the first read and kept, so a later change to itemCraftFormulas doesn't
            // show here.
            if (_cacheItemCraftFormulas is not null)
                return _cacheItemCraftFormulas;
            _cacheItemCraftFormulas = [];
            foreach (var formula in itemCraftFormulas)
            {
                // A formula whose item doesn't exist is left out. The key is the formula's own id,
                // not that of the item; of two formulas with the same id the later one stays.
                if (formula.ItemCraft.CraftingItem.Exists())
                    _cacheItemCraftFormulas[formula.DataId] = formula;
            }
            return _cacheItemCraftFormulas;
        }
    }

    public SyncListCraftingQueueItem QueueItems => queueItems;

    public int MaxQueueSize => maxQueueSize;

    public float CraftingDistance => craftingDistance;

    public bool CanCraft => !this.IsDead();

    public float TimeCounter { get; set; }

    /// <summary>The same for all made from one template.</summary>
    public int SourceId => HashAssetId;

    public override bool CanActivate() => !this.IsDead();

    public override void OnActivate() => ClientCraftingActions.ActivateCraftingQueue(this);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // Registers the whole array, including formulas the cache leaves out. A bench without
        // formulas registers nothing under its SourceId.
        if (itemCraftFormulas.Length > 0)
            GameInstance.AddItemCraftFormulas(SourceId, itemCraftFormulas);
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (IsServer && !IsBuildMode)
            this.UpdateQueue();
    }
}
