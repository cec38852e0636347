namespace Torvane;

/// <summary>
/// The player's side of a trade with another. The server keeps the offers and tells both players of every change; their
/// clients remember the last of it, because a window that shows it may open later.
/// </summary>
public partial class PlayerCharacterDealingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    private DealingState _dealingState;
    private int _dealingGold;
    private DealingCharacterItems _dealingItems = [];
    private BasePlayerCharacterEntity? _dealingCharacter;

    public event Action<BasePlayerCharacterEntity>? onRequestDealing;
    public event Action<BasePlayerCharacterEntity>? onStartDealing;
    public event Action<DealingState>? onUpdateDealingState;
    public event Action<DealingState>? onUpdateAnotherDealingState;
    public event Action<int>? onUpdateDealingGold;
    public event Action<int>? onUpdateAnotherDealingGold;
    public event Action<DealingCharacterItems>? onUpdateDealingItems;
    public event Action<DealingCharacterItems>? onUpdateAnotherDealingItems;

    /// <summary>When the partner was set, in unscaled seconds.</summary>
    public double DealingRequestTime { get; set; }

    public DealingState DealingState
    {
        get => _dealingState;
        set
        {
            _dealingState = value;
            CallOwnerUpdateDealingState(value);
            Partner?.CallOwnerUpdateAnotherDealingState(value);
        }
    }

    public int DealingGold
    {
        get => _dealingGold;
        set
        {
            _dealingGold = value;
            CallOwnerUpdateDealingGold(value);
            Partner?.CallOwnerUpdateAnotherDealingGold(value);
        }
    }

    public DealingCharacterItems DealingItems
    {
        get => _dealingItems;
        set
        {
            _dealingItems = value;
            CallOwnerUpdateDealingItems(value);
            Partner?.CallOwnerUpdateAnotherDealingItems(value);
        }
    }

    /// <summary>With whom the player trades, or who has asked him to. A question is forgotten after a while.</summary>
    public BasePlayerCharacterEntity? DealingCharacter
    {
        get
        {
            if (_dealingState == DealingState.None && SecondsToAnswer <= 0)
                _dealingCharacter = null;
            return _dealingCharacter.Exists() ? _dealingCharacter : null;
        }
        set
        {
            _dealingCharacter = value;
            DealingRequestTime = Time.UnscaledNow;
        }
    }

    public bool DisableDealing =>
        Entity.IsDead() || CurrentGameInstance.disableDealing || BaseGameNetworkManager.CurrentMapInfo is { DisableDealing: true };

    private float SecondsToAnswer => (float)(DealingRequestTime + CurrentGameInstance.dealingRequestDuration - Time.UnscaledNow);

    private PlayerCharacterDealingComponent? Partner => DealingCharacter?.Dealing;

    public override void EntityUpdate()
    {
        if (_dealingState != DealingState.None && IsServer && !IsStillWithPartner())
            StopDealing();
    }

    protected override void OnNetworkDestroy(byte reasons)
    {
        if (IsServer)
            StopDealing();
    }

    public override void EntityOnDeath()
    {
        if (IsServer)
            StopDealing();
    }
}
