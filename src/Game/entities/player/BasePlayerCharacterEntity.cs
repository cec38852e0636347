namespace Torvane;

/// <summary>A player's character in the world. All peers run it; the server owns its values.</summary>
public abstract partial class BasePlayerCharacterEntity : BaseCharacterEntity, IPlayerCharacterData, IActivatableEntity
{
    /// <summary>What a player of this look can be.</summary>
    public PlayerCharacter[] characterDatabases = [];
    public BasePlayerCharacterController? controllerTemplate;

    public PlayerCharacterBuildingComponent Building { get; private set; } = null!;

    public PlayerCharacterCraftingComponent Crafting { get; private set; } = null!;

    public PlayerCharacterDealingComponent Dealing { get; private set; } = null!;

    public PlayerCharacterDuelingComponent Dueling { get; private set; } = null!;

    public override float PaceOfLife => Dueling.PaceOfLife;

    public PlayerCharacterNpcActionComponent NpcAction { get; private set; } = null!;

    public PlayerCharacterPkComponent Pk { get; private set; } = null!;

    public PlayerCharacter[] CharacterDatabases => characterDatabases;

    public BasePlayerCharacterController? ControllerTemplate => controllerTemplate;

    public bool IsDealing => Dealing.DealingState != DealingState.None;

    /// <summary>Multiplies the damage that the player deals.</summary>
    public float DamageOutputRate { get; set; } = 1;

    /// <summary>Its player holds the attack of a bow, so it gathers no pace between two arrows. Only his own device knows.</summary>
    public bool ShootsOn { get; set; }

    /// <summary>He walked when his last arrow flew.</summary>
    public bool HasShotInHaste { get; set; }

    /// <summary>While the server changes the items, the player can't.</summary>
    public bool IsUpdatingItems { get; set; }

    /// <summary>While it's on its way to another map: returns what that has cost.</summary>
    public Action? GiveBackFare { get; set; }

    public override EntityInfo GetInfo() =>
        new(nameof(BasePlayerCharacterEntity), ObjectId, Id, DataId, FactionId, PartyId, GuildId, IsInSafeArea);

    public int IndexOfCharacterDatabase(int dataId) =>
        Array.FindIndex(characterDatabases, entry => entry.Exists() && entry.DataId == dataId);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCharacters(characterDatabases);
    }

    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        Building = GetOrAdd<PlayerCharacterBuildingComponent>();
        Crafting = GetOrAdd<PlayerCharacterCraftingComponent>();
        Dealing = GetOrAdd<PlayerCharacterDealingComponent>();
        Dueling = GetOrAdd<PlayerCharacterDuelingComponent>();
        NpcAction = GetOrAdd<PlayerCharacterNpcActionComponent>();
        Pk = GetOrAdd<PlayerCharacterPkComponent>();
        GetOrAdd<PlayerCharacterItemLockAndExpireComponent>();
    }

    // In seconds. A client could never say that it's ready, to stay out of danger.
    private float _longestArrival = 20;
    private bool _isReady;

    // He may stand among wolves, where he has left the game: he sees them before they bite.
    private const float LongestLookAround = 8;
    private const MovementState Steps = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;
    private float _looksAround = LongestLookAround;
    private bool _hasArrived;

    /// <summary>Whoever else decides about it isn't overruled when he has looked around.</summary>
    public override bool IsImmune
    {
        get => base.IsImmune;
        set => (_hasArrived, base.IsImmune) = (true, value);
    }

    /// <summary>Nobody can hurt a player who can't see the world yet.</summary>
    protected override void EntityAwake()
    {
        isImmune.Value = true;
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.playerTag;
        GameObject.Layer = CurrentGameInstance.playerLayer;
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (IsServer && !_hasArrived)
            Arrive();
        if (!this.IsDead())
            return;
        StopMove();
        SetTargetEntity(null);
    }

    // Nobody can hurt him until he moves or strikes, or has had time to look around.
    private void Arrive()
    {
        _hasArrived = _isReady
            ? (_looksAround -= Time.UnscaledDelta) < 0
                || IsPlayingActionAnimation()
                || (MovementState & Steps) != 0
            : (_longestArrival -= Time.UnscaledDelta) < 0;
        if (_hasArrived)
            isImmune.Value = false;
    }
}
