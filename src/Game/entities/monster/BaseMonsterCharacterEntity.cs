/*
 * Keeps a monster's home, its bond to a summoner and its starting stats. Whoever spawns it calls
 * SetSpawnArea or Summon; OnSetup then adds the shared extras on clients, settles the home and, on
 * the server, sets the Id and fills the stats. From then on EntityUpdate decides whether the body
 * gives way and, on the server, keeps a summoned monster near its summoner. The server alone
 * writes the summoner's object id, from which clients find the summoner by themselves.
 */
using System.Globalization;
using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Monsters, bosses and summoned creatures. What they do is up to their activity component.</summary>
public abstract partial class BaseMonsterCharacterEntity : BaseCharacterEntity
{
    /// <summary>
    /// Seconds, and the comparison includes the limit, so the next teleport comes only after more
    /// than 5.
    /// </summary>
    public const float TELEPORT_TO_SUMMONER_DELAY = 5;

    public MonsterCharacter? characterDatabase;
    public bool isOverrideCharacteristic;
    public MonsterCharacteristic overrideCharacteristic;
    public Faction? faction;
    [Authored] protected float destroyDelay = 2;
    [Authored] protected float destroyRespawnDelay = 5;

    /// <summary>Its death is announced, and its items are never picked up by themselves.</summary>
    public bool IsBoss;
    public bool IsImmuneToMaxHpDamage;

    /// <summary>
    /// 0 stands for nobody. The Summoner getter doesn't look anything up then.
    /// </summary>
    protected readonly SyncField<uint> summonerObjectId = new();
    protected readonly SyncField<SummonType> summonType = new();
    private readonly SyncField<float> dynamicMovespeedRate = new(1);
    private BaseCharacterEntity? summoner;
    private Collider? _body;
    private bool _isDestroyed;
    /// <summary>
    /// Negative infinity makes the time since the last teleport infinite, so the first one doesn't
    /// have to wait.
    /// </summary>
    private double _lastTeleportToSummonerTime = double.NegativeInfinity;

    public GameSpawnArea<BaseMonsterCharacterEntity>? SpawnArea { get; protected set; }

    public BaseMonsterCharacterEntity? SpawnPrefab { get; protected set; }

    public int SpawnLevel { get; protected set; }

    /// <summary>Its home.</summary>
    public Vector3 SpawnPosition { get; protected set; }

    public MonsterCharacter CharacterDatabase => characterDatabase!;

    public Faction? Faction => faction;

    public bool IsOverrideCharacteristic { get => isOverrideCharacteristic; set => isOverrideCharacteristic = value; }

    public MonsterCharacteristic OverrideCharacteristic { get => overrideCharacteristic; set => overrideCharacteristic = value; }

    /// <summary>
    /// The override counts only while its flag is set; its value alone changes nothing.
    /// </summary>
    public MonsterCharacteristic Characteristic => isOverrideCharacteristic ? overrideCharacteristic : CharacterDatabase.Characteristic;

    /// <summary>Of its walking speed.</summary>
    public float DynamicMovespeedRate { get => dynamicMovespeedRate.Value; set => dynamicMovespeedRate.Value = value; }

    /// <summary>
    /// The number comes from the authored data, so whatever is assigned is ignored. Without data it
    /// is 0.
    /// </summary>
    public override int DataId { get => characterDatabase.Exists() ? characterDatabase.DataId : 0; set { } }

    public override int FactionId { get => faction.Exists() ? faction.DataId : 0; set { } }

    public float DestroyDelay => destroyDelay;

    public float DestroyRespawnDelay => destroyRespawnDelay;

    /// <summary>
    /// A title of its own comes first, then that of its data, and an empty text if there is
    /// neither.
    /// </summary>
    public override string EntityTitle =>
        base.EntityTitle is { Length: > 0 } title ? title : characterDatabase.Exists() ? characterDatabase.Title : "";

    public SummonType SummonType { get => summonType.Value; protected set => summonType.Value = value; }

    /// <summary>
    /// Stays true when the summoner is gone, since it goes by the type alone. The next property
    /// asks for both.
    /// </summary>
    public bool IsSummoned => SummonType != SummonType.None;

    public bool IsSummonedAndSummonerExisted => IsSummoned && Summoner.Exists();

    public BaseCharacterEntity? Summoner
    {
        get
        {
            // The reference is only a cache. Once it no longer exists it is cleared and looked up
            // again by the synced id, which is also how a client gets it the first time.
            if (!summoner.Exists())
            {
                summoner = null;
                if (summonerObjectId.Value != 0)
                    CurrentGameManager.Assets.TryGetSpawnedObject(summonerObjectId.Value, out summoner);
            }
            return summoner;
        }
        protected set
        {
            summoner = value;
            // On a client the setter changes just the local reference. Set to null there, it is
            // found again by the id at the next read.
            if (IsServer)
                summonerObjectId.Value = value.Exists() ? value.ObjectId : 0;
        }
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCharacters([characterDatabase]);
    }

    /// <summary>
    /// Built anew at each call, so safe area and summoner are those of this moment. The checks on
    /// who may hurt whom are given this.
    /// </summary>
    public override EntityInfo GetInfo() =>
        new(nameof(BaseMonsterCharacterEntity), ObjectId, Id, DataId, FactionId, 0, 0, IsInSafeArea, Summoner);

    /// <summary>
    /// The level has to be set before InitStats, which replaces a level below 1 with the default
    /// one and fills the stats afterwards.
    /// </summary>
    public void Summon(BaseCharacterEntity summoner, SummonType summonType, int level)
    {
        Summoner = summoner;
        SummonType = summonType;
        Level = level;
        InitStats();
    }

    public void UnSummon() => NetworkDestroy();

    /// <summary>
    /// Only stores the values and moves nothing. Without an existing spawn area, a position given
    /// before OnSetup is replaced there by the place where the monster stands.
    /// </summary>
    public virtual void SetSpawnArea(
        GameSpawnArea<BaseMonsterCharacterEntity>? spawnArea,
        BaseMonsterCharacterEntity spawnPrefab,
        int spawnLevel,
        Vector3 spawnPosition
    ) => (SpawnArea, SpawnPrefab, SpawnLevel, SpawnPosition) = (spawnArea, spawnPrefab, spawnLevel, spawnPosition);

    /// <summary>
    /// Moves the home and not the body; BossSpawnController sets the transform itself.
    /// </summary>
    public void SetSpawnPosition(Vector3 spawnPosition) => SpawnPosition = spawnPosition;

    public virtual void InitStats()
    {
        if (!IsServer)
            return;
        _isDestroyed = false;
        // Level 0, say, becomes the default level, while a summon's level of 7 is kept.
        if (Level < 1)
            Level = CharacterDatabase.DefaultLevel;
        // Comes after the level and before the maxima are read, so that the monster starts full by
        // the figures of its present level.
        ForceMakeCaches();
        CurrentHp = MaxHp;
        CurrentMp = MaxMp;
        CurrentStamina = MaxStamina;
        CurrentFood = MaxFood;
        CurrentWater = MaxWater;
    }

    /// <summary>
    /// A target that is gone, dead, the monster itself or not to be hurt by it is passed over
    /// silently, and the former target stays.
    /// </summary>
    public void SetAttackTarget(IDamageableEntity? target)
    {
        if (!target.Exists() || target.Entity == this || target.IsDead())
            return;
        if (target.CanReceiveDamageFrom(GetInfo()))
            SetTargetEntity(target.Entity);
    }

    protected override void EntityAwake()
    {
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.monsterTag;
        GameObject.Layer = CurrentGameInstance.monsterLayer;
        _body = Get<Collider>();
        if (_body is not null)
            _body.GivesWay = true;
    }

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        // Reliable and in order, so that a client ends up with the value written last.
        summonerObjectId.Delivery = summonType.Delivery = dynamicMovespeedRate.Delivery = Delivery.ReliableOrdered;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (IsClient)
            Surround();
        // Placed without a spawn area, it has its home where it stands now.
        if (!SpawnArea.Exists())
            SpawnPosition = EntityTransform.Position;
        if (IsServer)
        {
            // The invariant culture keeps the text the same whatever the machine's language.
            Id = ObjectId.ToString(CultureInfo.InvariantCulture);
            InitStats();
        }
    }

    protected override void EntityUpdate()
    {
        // While this is off the monster doesn't follow its summoner either, and SendServerState
        // sends nothing.
        if (!IsUpdateEntityComponents)
            return;
        base.EntityUpdate();
        // Who fights it can't stand within it; nobody else is shoved when it runs by.
        if (_body is not null)
            _body.GivesWay = targetEntityId.Value == 0 || targetEntityId.Value != GameInstance.PlayingCharacterEntity?.ObjectId;
        if (IsServer && IsSummoned)
            StayWithSummoner();
    }

    public override void SendServerState(long writeTimestamp)
    {
        if (IsUpdateEntityComponents)
            base.SendServerState(writeTimestamp);
    }

    public override float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState)
    {
        // The rate touches walking only: a wander speed of 2 at a rate of 1.5 gives 3. The floor
        // for clients below can raise this speed but not lower it.
        var speed = extraMovementState == ExtraMovementState.IsWalking
            ? CharacterDatabase.WanderMoveSpeed * DynamicMovespeedRate
            : base.GetMoveSpeed(movementState, extraMovementState);
        // Whoever is dazed or strikes can still be pushed out of others, and all have to see that.
        return !IsServer && UsingSkill is not HeavyBlow && (IsStunned || IsAttacking) ? MathF.Max(speed, MonsterActivityComponent.FastestPush) : speed;
    }

    private void StayWithSummoner()
    {
        // A summoned monster doesn't outlive its summoner. The return matters, as the rest would
        // still move what has just been destroyed.
        if (Summoner.IsDead())
        {
            NetworkDestroy();
            return;
        }
        var distance = Vector3.Distance(EntityTransform.Position, Summoner!.EntityTransform.Position);
        // Near enough, or moved too recently. After a teleport at second 100, one that is too far
        // away again at 103 still waits until 105 has passed.
        if (distance <= CurrentGameInstance.maxFollowSummonerDistance
            || Time.UnscaledNow - _lastTeleportToSummonerTime <= TELEPORT_TO_SUMMONER_DELAY)
            return;
        _lastTeleportToSummonerTime = Time.UnscaledNow;
        Teleport(CurrentGameplayRule.GetSummonPosition(Summoner), CurrentGameplayRule.GetSummonRotation(Summoner), false);
    }

    /// <summary>
    /// Runs once from OnSetup. It adds copies at each call, so a second call would double them;
    /// empty entries in the lists are skipped.
    /// </summary>
    private void Surround()
    {
        foreach (var template in CurrentGameInstance.monsterCharacterObjects)
        {
            if (template.Exists())
                template.Copy(GameObject, EntityTransform.Position, EntityTransform.Rotation);
        }
        foreach (var template in CurrentGameInstance.monsterCharacterMiniMapObjects)
        {
            if (template.Exists())
                template.Copy(MiniMapUiTransform.GameObject, MiniMapUiTransform.Position, MiniMapUiTransform.Rotation);
        }
        if (CurrentGameInstance.monsterCharacterUI is { } ui && ui.Exists())
            InstantiateUI(ui);
    }
}
