/*
 * Holds the state of an entity that can be hit: synchronised hit points, shield and immunity, the
 * events around a hit, and its hit boxes. OnSetup ties changes of the hit points to the public
 * event, EntityStart builds the hit boxes, and EntityUpdate keeps the model's dead state current
 * and, on the server, records hit box poses for lag compensation. EntityOnDestroy undoes the
 * subscription and the registration. Questions of friend and foe are passed to the current map.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// Raised before the damage is worked out, so the amounts are still ranges. The attacker is null if
/// his entity can't be found.
/// </summary>
public delegate void ReceiveDamageDelegate(
    HitBoxPosition position,
    Vector3 fromPosition,
    IGameEntity? attacker,
    Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
    CharacterItem? weapon,
    BaseSkill? skill,
    int skillLevel
);

/// <summary>
/// Raised after the damage was applied, with its final kind and amount. The attacker may be null
/// here, too.
/// </summary>
public delegate void ReceivedDamageDelegate(
    HitBoxPosition position,
    Vector3 fromPosition,
    IGameEntity? attacker,
    CombatAmountType combatAmountType,
    int totalDamage,
    CharacterItem? weapon,
    BaseSkill? skill,
    int skillLevel,
    CharacterBuff? buff,
    bool isDamageOverTime
);

/// <summary>An entity that can be hit. All damage is decided on the server; clients see the results.</summary>
public abstract partial class DamageableEntity : BaseGameEntity, IDamageableEntity
{
    [Authored]
    protected Transform? combatTextTransform;

    [Authored]
    protected Transform? opponentAimTransform;

    /// <summary>Its hit boxes never move, so no past poses are kept.</summary>
    [Authored]
    protected bool isStaticHitBoxes;

    public AuthoredEvent onNormalDamageHit = new();
    public AuthoredEvent onCriticalDamageHit = new();
    public AuthoredEvent onBlockedDamageHit = new();
    public AuthoredEvent onDamageMissed = new();

    /// <summary>
    /// These values are synchronised, so clients can read them without a call of their own.
    /// </summary>
    protected readonly SyncField<bool> isImmune = new();
    protected readonly SyncField<int> currentHp = new();
    protected readonly SyncField<int> currentShieldPoints = new();

    /// <summary>Of the monsters that fight it.</summary>
    internal HuntersTurn HuntersTurn;

    public event Action<int>? onCurrentHpChange;
    public event ReceiveDamageDelegate? onReceiveDamage;
    public event ReceivedDamageDelegate? onReceivedDamage;

    public Transform CombatTextTransform => combatTextTransform ?? Transform;

    public Transform OpponentAimTransform => opponentAimTransform ?? CombatTextTransform;

    /// <summary>What is to be seen where it is hit from afar.</summary>
    [RunTime] public MetArrow latestArrow;

    /// <summary>What struck it last, if it was no common blow.</summary>
    [RunTime] public BaseSkill? latestSkill;

    public virtual bool IsImmune
    {
        // The setter changes only the entity's own flag. Inside a safe area this stays true even
        // after it was set to false.
        get => isImmune.Value || IsInSafeArea;
        set => isImmune.Value = value;
    }

    public virtual int CurrentHp
    {
        get => currentHp.Value;
        set => currentHp.Value = value;
    }

    public int ShieldPoints
    {
        get => currentShieldPoints.Value;
        set => currentShieldPoints.Value = value;
    }

    public abstract int MaxHp { get; }

    /// <summary>
    /// The cast comes before the division: 30 of 120 gives 0.25, where whole numbers would give 0.
    /// </summary>
    public float HpRate => (float)CurrentHp / MaxHp;

    /// <summary>Set by the safe areas that it stands in.</summary>
    public bool IsInSafeArea { get; set; }

    public DamageableHitBox[] HitBoxes { get; protected set; } = [];

    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        combatTextTransform ??= Transform;
        // Has to follow the line above, whose result it takes as its fallback.
        opponentAimTransform ??= combatTextTransform;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // Removed before it is added, so a repeated setup doesn't make one change raise the event
        // twice.
        currentHp.Changed -= OnCurrentHpChange;
        currentHp.Changed += OnCurrentHpChange;
    }

    protected override void EntityStart()
    {
        base.EntityStart();
        SetupHitBoxes();
    }

    protected override void EntityUpdate()
    {
        SetModelIsDead(this.IsDead());
        if (IsServer && CurrentGameManager.LagCompensationManager is { ShouldStoreHitBoxesTransformHistory: true })
            AddHitBoxesTransformHistory(CurrentGameManager.ServerTimestamp);
        base.EntityUpdate();
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        currentHp.Changed -= OnCurrentHpChange;
        // Without this the lag compensation would keep a destroyed entity. The manager may already
        // be gone when the game shuts down.
        BaseGameNetworkManager.Singleton?.LagCompensationManager?.RemoveDamageableEntity(this);
    }

    /// <summary>
    /// Without a map this and IsEnemy are both false, which makes everyone neutral.
    /// </summary>
    public bool IsAlly(EntityInfo entityInfo) => CurrentMapInfo is { } map && map.IsAlly(this, entityInfo);

    public bool IsEnemy(EntityInfo entityInfo) => CurrentMapInfo is { } map && map.IsEnemy(this, entityInfo);

    public bool IsNeutral(EntityInfo entityInfo) => !IsAlly(entityInfo) && !IsEnemy(entityInfo);

    /// <summary>
    /// A model that doesn't implement the interface is passed over silently, as in SetModelIsDead.
    /// </summary>
    public virtual void PlayHitAnimation() => (Model as IHittableModel)?.PlayHitAnimation();

    public virtual void SetModelIsDead(bool isDead) => (Model as IDeadableModel)?.SetIsDead(isDead);

    private void OnCurrentHpChange(bool isInitial, int value) => onCurrentHpChange?.Invoke(value);
}
