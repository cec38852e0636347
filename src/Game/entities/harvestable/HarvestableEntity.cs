/*
 * Keeps a harvestable's settings and runs its cycle of hit points, destruction and return. OnSetup
 * fills the hit points on the server. DestroyAndRespawn empties them, raises the destroy event for
 * all, books the return through ComeBack and has the object removed after destroyDelay. Return
 * puts hit points and place back. _isDestroyed ties these steps together: it is set once for each
 * destruction and cleared in InitStats.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A tree, a rock, a herb: worked on with the right tool or skill until it gives something and is gone for a while.</summary>
public partial class HarvestableEntity : DamageableEntity
{
    private static readonly RemoteCall<HarvestableEntity> allOnHarvestableDestroy = new(CallTarget.All, entity => entity.AllOnHarvestableDestroy());

    [Authored] protected int maxHp = 100;
    public Harvestable harvestable = null!;

    /// <summary>Whoever lacks it can't work here.</summary>
    [Authored] protected SpecialAbility requireAbility;
    [Authored] protected int requireAbilityValue;
    [Authored] protected SpecialAbility abilityToIncreaseDamage;
    [Authored] protected SpecialAbility abilityToIncreaseDrop;
    [Authored] protected int earnGatheringPoint;
    [Authored] protected HarvestableCollectType collectType;

    /// <summary>So much room it needs around itself.</summary>
    public float colliderDetectionRadius = 2;

    [Authored] protected float dropDelay;
    [Authored] protected float destroyDelay = 2;
    [Authored] protected float destroyRespawnDelay = 5;
    public AuthoredEvent onHarvestableDestroy = new();
    private bool _isDestroyed;

    public GameSpawnArea<HarvestableEntity>? SpawnArea { get; protected set; }

    public HarvestableEntity? SpawnPrefab { get; protected set; }

    public int SpawnLevel { get; protected set; }

    public Vector3 SpawnPosition { get; protected set; }

    public Harvestable Harvestable => harvestable;

    public Harvestable GetHarvestable() => harvestable;

    public BaseGameEntity? GetTargetEntity() => Get<GameEntityModel>()?.CacheEntity;

    public int DataId => harvestable.DataId;

    public override int MaxHp => maxHp;

    public float ColliderDetectionRadius => colliderDetectionRadius;

    public float DropDelay => dropDelay;

    public float DestroyDelay => destroyDelay;

    public float DestroyRespawnDelay => destroyRespawnDelay;

    /// <summary>
    /// An empty or missing title from the base gives way to the harvestable's own, and to an empty
    /// text if there is no harvestable either.
    /// </summary>
    public override string EntityTitle =>
        base.EntityTitle is { Length: > 0 } title ? title : harvestable.Exists() ? harvestable.Title : "";

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddHarvestables([harvestable]);
    }

    public override bool SetAsTargetInOneClick() => true;

    /// <summary>It has no friends.</summary>
    public override bool CanReceiveDamageFrom(EntityInfo instigator) => true;

    public virtual void InitStats()
    {
        // Without this a returned entity would leave DestroyAndRespawn early at its next
        // destruction and would never be removed.
        _isDestroyed = false;
        CurrentHp = MaxHp;
    }

    public virtual void SetSpawnArea(GameSpawnArea<HarvestableEntity>? spawnArea, HarvestableEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        (SpawnArea, SpawnPrefab, SpawnLevel, SpawnPosition) = (spawnArea, spawnPrefab, spawnLevel, spawnPosition);

    public void CallAllOnHarvestableDestroy() => allOnHarvestableDestroy.Send(this);

    protected virtual void AllOnHarvestableDestroy() => onHarvestableDestroy.Invoke();

    protected virtual void DestroyAndRespawn()
    {
        if (!IsServer)
            return;
        CurrentHp = 0;
        // A second call before InitStats has run only sets the hit points to 0 again. It raises no
        // second event and books no second return.
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        CallAllOnHarvestableDestroy();
        // Both delays start now. With the defaults 2 and 5, ComeBack gets 7 and NetworkDestroy
        // gets 2, so destroyRespawnDelay in effect counts from the removal.
        ComeBack(SpawnArea, SpawnPrefab, SpawnLevel, destroyDelay + destroyRespawnDelay);
        NetworkDestroy(destroyDelay);
    }

    protected override void Return()
    {
        InitStats();
        EntityTransform.Position = SpawnPosition;
        base.Return();
    }

    protected override void EntityAwake()
    {
        isStaticHitBoxes = true;
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.harvestableTag;
        GameObject.Layer = CurrentGameInstance.harvestableLayer;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // Without an area, the place where it stands now is where Return will put it. With one,
        // the position given to SetSpawnArea stays.
        if (!SpawnArea.Exists())
            SpawnPosition = EntityTransform.Position;
        if (IsServer)
            InitStats();
    }
}
