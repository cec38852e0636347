namespace Torvane;

/// <summary>
/// The player's stall, and the stall of another that he looks at. Everybody sees that it is open; what it sells only its
/// customers know.
/// </summary>
public partial class PlayerCharacterVendingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    protected readonly SyncFieldVendingData data = new();

    private readonly HashSet<PlayerCharacterVendingComponent> _customers = [];
    private PlayerCharacterVendingComponent? _store;
    private VendingItems _items = [];

    public event Action<VendingItems>? onUpdateItems;
    public event Action<VendingData>? onVendingDataChange;

    public VendingData Data => data.Value;

    /// <summary>What is sold, as far as it is known here.</summary>
    public VendingItems Items => _items;

    /// <summary>What the stall sells that the player looks at.</summary>
    public VendingItems Visited => _store.Exists() ? _store._items : [];

    public bool DisableVending =>
        Entity.IsDead() || CurrentGameInstance.disableVending || BaseGameNetworkManager.CurrentMapInfo is { DisableVending: true };

    public override void EntityAwake() => data.Changed += OnDataChange;

    public override void EntityOnDestroy() => data.Changed -= OnDataChange;

    public override void EntityOnDeath()
    {
        if (IsServer)
            StopVending();
    }

    protected override void OnNetworkDestroy(byte reasons)
    {
        if (IsServer)
            ServerUnsubscribe();
    }

    private void OnDataChange(bool isInitial, VendingData value) => onVendingDataChange?.Invoke(value);
}
