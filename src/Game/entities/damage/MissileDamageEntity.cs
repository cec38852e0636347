using Engine.Space;

namespace Torvane;

/// <summary>Flies straight, or after a locked target, until it meets somebody, a wall or the end of its reach.</summary>
public partial class MissileDamageEntity : BaseDamageEntity
{
    private const float Beside = 2.5f;

    [Authored] public HitDetectionMode hitDetectionMode = HitDetectionMode.Raycast;
    [Authored] public float sphereCastRadius = 1;
    [Authored] public Vector3 boxCastSize = Vector3.One;

    /// <summary>Seconds between the end of the flight and the return to the pool.</summary>
    [Authored] public float destroyDelay;

    /// <summary>0 for missiles that don't explode.</summary>
    [Authored] public float explodeDistance;

    /// <summary>What stays of it in whatever it hits, and what is seen where it breaks.</summary>
    [Authored] public StuckArrow? stuck;
    [Authored] public StuckArrow? stuckInGround;
    [Authored] public GameEffect? broken;
    public AuthoredEvent onExploded = new();
    public AuthoredEvent onDestroy = new();

    protected bool _isExploded;
    protected float _missileDistance;
    protected float _missileSpeed;
    protected IDamageableEntity? _lockingTarget;
    protected double _launchTime;
    protected float _missileDuration;
    protected bool _destroying;
    protected float _lagMoveSpeedRate;
    protected Vector3? _previousPosition;

    private DamageableEntity? _meant;
    private bool _isOwn; // the player's here, who reads where it went
    private float _passedBy; // metres beside him
    private Vector3 _passedAt;

    public Body CacheRigidbody { get; private set; } = null!;

    protected override void OnCreated()
    {
        CacheRigidbody = GetOrAdd<Body>();
        CacheRigidbody.UsesGravity = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _previousPosition = Transform.Position;
    }

    public virtual void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float missileDistance,
        float missileSpeed,
        IDamageableEntity? lockingTarget
    )
    {
        Setup(instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit);
        _missileDistance = missileDistance;
        _missileSpeed = missileSpeed;
        _lockingTarget = lockingTarget;
        _destroying = false;
        _isExploded = false;
        _lagMoveSpeedRate = 0;
        _launchTime = Time.UnscaledNow;
        _alreadyHitObjects.Clear();
        _ownCover = null;
        _isOwn = instigator.TryGetEntity(out BasePlayerCharacterEntity? archer) && archer == GameInstance.PlayingCharacterEntity;
        _meant = _isOwn || IsServer ? archer?.GetTargetEntity() as DamageableEntity : null;
        _passedBy = float.PositiveInfinity;
        // One that doesn't move would wait for ever.
        if (missileSpeed <= 0)
        {
            Explode();
            End();
            return;
        }
        _missileDuration = missileDistance / missileSpeed + 0.1f;
    }

    protected override void OnFrame()
    {
        if (_destroying)
            return;
        if (Time.UnscaledNow - _launchTime >= _missileDuration)
        {
            Explode();
            End();
        }
        NotePassing();
        HitDetect();
    }

    protected override void OnPhysicsStep()
    {
        if (_isExploded)
        {
            CacheRigidbody.Velocity = Vector3.Zero;
            return;
        }
        if (_lockingTarget.Exists() && !_lockingTarget.IsDead())
        {
            var way = _lockingTarget.OpponentAimTransform.Position - Transform.Position;
            if (way.LengthSquared() > 1e-10f)
                Transform.Rotation = MapPlane.IsFlat ? DamageInfoExtensions.GetDamageRotation2D(new Vector2(way.X, way.Y)) : Angles.LookRotation(way);
        }
        var heading = MapPlane.IsFlat ? -Transform.Up : Transform.Forward;
        CacheRigidbody.Velocity = heading * CalculateCurrentMoveSpeed(_missileSpeed, Time.FixedDelta);
    }

    protected override void OnPushBack()
    {
        CacheRigidbody.Velocity = Vector3.Zero;
        _previousPosition = null;
        onDestroy.Invoke();
        base.OnPushBack();
    }

    /// <summary>The server sees an attack later than the device that made it: there the missile starts slowly.</summary>
    protected float CalculateCurrentMoveSpeed(float maxMoveSpeed, float deltaTime)
    {
        if (IsServer || !_instigator.TryGetEntity(out BaseGameEntity? attacker) || !attacker.IsOwnerClient)
            return maxMoveSpeed;
        _lagMoveSpeedRate = EntityMovementFunctions.SpeedUp(_lagMoveSpeedRate, CurrentGameManager.Rtt, deltaTime);
        _missileDuration += (1 - _lagMoveSpeedRate) * deltaTime; // it gets as far all the same
        return maxMoveSpeed * _lagMoveSpeedRate;
    }

    protected void End()
    {
        _destroying = true;
        NotePassing();
        TellOfMiss();
        PushBack(destroyDelay);
    }

    private void NotePassing()
    {
        if (_meant.Exists() && Vector3.Distance(Transform.Position, _meant.OpponentAimTransform.Position) is var away && away < _passedBy)
            (_passedBy, _passedAt) = (away, Transform.Position);
    }

    // What is evaded tells so itself. What has only met a tree hasn't missed anybody over there.
    private void TellOfMiss()
    {
        if (explodeDistance > 0 || _alreadyHitObjects.Count > 0 || !_meant.Exists() || _meant.IsDead() || !_meant.CanReceiveDamageFrom(_instigator))
            return;
        var isBeside = _passedBy < Beside;
        if (isBeside && IsServer && _meant is BaseMonsterCharacterEntity beast)
            beast.NoticeShot(_instigator);
        if (!_isOwn || _skill is { TakesAtOnce: true })
            return;
        if (isBeside)
            ClientGenericActions.CombatText(_meant, CombatAmountType.Miss, 0);
        else
            ClientGenericActions.ShotMissed(_passedAt); // where it ends, somebody else may stand
    }
}
