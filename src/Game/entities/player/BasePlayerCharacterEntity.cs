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

    protected override void ExpectBlow(BaseCharacterEntity attacker) => Dueling.BreakOffFor(attacker);

    protected override float FindShareOfTime(in Buff buff, int level, EntityInfo applier) => Dueling.FindShareOfTime(buff, level, applier);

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
}
