using Engine.Net;

namespace Torvane;

/// <summary>What the player crafts without a station.</summary>
public partial class PlayerCharacterCraftingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>, ICraftingQueueSource
{
    [Authored] protected int maxQueueSize = 5;

    private BaseItemCraft? _askedCraft;
    private double _askedAt;
    private bool _canMake;
    private UITextKeys _refusal;

    protected readonly SyncListCraftingQueueItem queueItems = new() { Mode = SyncMode.ServerToOwnerClient };

    public SyncListCraftingQueueItem QueueItems => queueItems;

    public int MaxQueueSize => maxQueueSize;

    public float CraftingDistance => 0;

    public bool CanCraft => !Entity.IsDead();

    public float TimeCounter { get; set; }

    public int SourceId => 0;

    /// <summary>
    /// For every frame of a queue. Asking a recipe is work, so it's done when what is carried has changed, and once a second
    /// for all else.
    /// </summary>
    public bool CanMake(BaseItemCraft craft, out UITextKeys gameMessage)
    {
        if (craft != _askedCraft || Time.UnscaledNow - _askedAt >= 1)
        {
            (_askedCraft, _askedAt) = (craft, Time.UnscaledNow);
            _canMake = craft.CanCraft(Entity, out _refusal);
        }
        gameMessage = _refusal;
        return _canMake;
    }

    public override void EntityAwake()
    {
        base.EntityAwake();
        Entity.onNonEquipItemsOperation += ForgetAnswer;
    }

    public override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        Entity.onNonEquipItemsOperation -= ForgetAnswer;
    }

    public override void EntityUpdate()
    {
        if (Entity.IsServer)
            this.UpdateQueue();
    }

    public override void EntityOnDeath()
    {
        if (IsServer)
            queueItems.Clear();
    }

    private void ForgetAnswer(SyncListOperation operation, int index) => _askedCraft = null;
}
