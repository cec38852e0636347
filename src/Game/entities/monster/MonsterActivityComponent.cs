namespace Torvane;

/// <summary>
/// Wanders about its home, looks for enemies, chases and fights them, and runs home when it has gone too far. It runs on
/// the server, and only while somebody sees the monster.
/// </summary>
public partial class MonsterActivityComponent : BaseMonsterActivityComponent
{
    public const float moveBackTimeOut = 3;
    private const float LeastTimeBetweenOrders = 0.1f;
    private const float SecondsBetweenLooks = 3;
    private const int Tries = 10;
    private const float LeastFlight = 2;
    private const float Rest = 8; // before it wanders again

    public float turnSmoothSpeed = 10;
    public float randomWanderDelayMin = 2;
    public float randomWanderDelayMax = 5;
    public float randomWanderDistance = 2;

    /// <summary>How far it keeps from people who are busy, unless it hunts.</summary>
    public float distanceToPeople;

    /// <summary>It runs off when somebody beside it is struck. Whoever strikes it itself may be bitten.</summary>
    public bool isShy;

    /// <summary>0 for no limit.</summary>
    public float maxDistanceFromSpawnPoint = 5;
    public float findEnemyDelayMin = 1;
    public float findEnemyDelayMax = 3;

    /// <summary>So long it chases somebody whom it can't reach; 0 for ever.</summary>
    public float followTargetDuration = 5;

    /// <summary>Degrees a second.</summary>
    public float turnToEnemySpeed = 800;

    /// <summary>Between its middle and the body of whom it fights; long animals need more.</summary>
    public float leastDistance = 0.9f;

    /// <summary>Every hit stops it so long.</summary>
    public float miniStunDuration;

    /// <summary>Only hits from nearer than this do; 0 for all.</summary>
    public float miniStunReach;

    /// <summary>Whoever runs at an archer is stopped so long by an arrow that was fully drawn.</summary>
    public float stumbleDuration;
    public bool isAttackBuilding;
    public bool aggressiveWhileSummoned;
    public float switchTargetDelay = 3;

    private float _randomedWanderCountDown;
    private float _randomedWanderDelay;
    private double _looksAroundAt;
    private double _runsUntil;
    private float _followEnemyElasped;
    private double _lastSetDestinationTime;
    private bool _reachedSpawnPoint = true;
    private bool _findsRoom = true; // where it lives; else it would never rest
    private bool _enemyExisted;
    private float _pauseCountdown;
    private float moveBackTimer;

    public bool IsMovingBack { get; private set; }

    public override void EntityAwake()
    {
        Entity.onNotifyEnemySpotted += Entity_onNotifyEnemySpotted;
        Entity.onNotifyEnemySpottedByAlly += Entity_onNotifyEnemySpottedByAlly;
        Entity.onReceivedDamage += Entity_onReceivedDamage;
        GameInstance.AddStatusEffects([cover, opening, cornered, dazeAmongSeveral]);
    }

    public override void EntityOnDestroy()
    {
        Entity.onNotifyEnemySpotted -= Entity_onNotifyEnemySpotted;
        Entity.onNotifyEnemySpottedByAlly -= Entity_onNotifyEnemySpottedByAlly;
        Entity.onReceivedDamage -= Entity_onReceivedDamage;
    }

    public override void EntityUpdate()
    {
        if (!Entity.IsServer || !Entity.Identity.HasSubscribers || !Entity.characterDatabase.Exists())
            return;
        if (Entity.IsDead())
        {
            Entity.StopMove();
            Entity.SetTargetEntity(null);
            return;
        }
        if (IsKneeling())
            return;
        var deltaTime = Time.UnscaledDelta;
        var isFighting = Entity.TryGetTargetEntity(out DamageableEntity? target);
        _agent?.AvoidsMovers = !isFighting;
        StayOutOf(target);
        if (IsMovingBack)
            UpdateMoveBack(deltaTime);
        else if (isFighting)
            BePushed(Entity.MovementTransform.Position);
        if (_pauseCountdown > 0)
        {
            _pauseCountdown -= deltaTime;
            Entity.StopMove();
            return;
        }
        Entity.SetSmoothTurnSpeed(turnSmoothSpeed);
        var position = Entity.MovementTransform.Position;
        if (Entity.Summoner is { } summoner)
            Accompany(summoner, position, deltaTime);
        else
            LiveAtHome(position, deltaTime);
    }

    private void Accompany(BaseCharacterEntity summoner, Vector3 position, float deltaTime)
    {
        if (UpdateAttackEnemy(deltaTime, position))
            return;
        _enemyExisted = false;
        UpdateEnemyFindingActivity(deltaTime);
        if (Vector3.Distance(position, summoner.EntityTransform.Position) > CurrentGameInstance.minFollowSummonerDistance)
            FollowSummoner();
        else
            UpdateWanderDestinationRandomingActivity(deltaTime);
    }

    private void LiveAtHome(Vector3 position, float deltaTime)
    {
        var distance = Vector3.Distance(position, Entity.SpawnPosition);
        if (!_reachedSpawnPoint)
        {
            if (distance <= MathF.Max(randomWanderDistance, 1))
                Arrive();
            return;
        }
        var hasGoneTooFar = HasGoneTooFar(distance);
        if (!hasGoneTooFar && ComesBackOut(deltaTime))
            return;
        if ((Entity.IsInSafeArea
                || hasGoneTooFar
                || followTargetDuration > 0 && _followEnemyElasped >= followTargetDuration && !WaitsForRoom() && !TurnFromWhoCantBeReached())
            && !FightsOn())
        {
            _randomedWanderCountDown = 0;
            UpdateMoveBackToSpawnPointActivity(deltaTime);
            return;
        }
        if (UpdateAttackEnemy(deltaTime, position))
            return;
        _enemyExisted = false;
        UpdateEnemyFindingActivity(deltaTime);
        RunFromWhoeverComes(position);
        UpdateWanderDestinationRandomingActivity(deltaTime);
    }

    private bool HasGoneTooFar(float distance) =>
        maxDistanceFromSpawnPoint > 0
        && distance >= maxDistanceFromSpawnPoint
        && (IsBeyondAllBounds(distance) || !IsStillFought);

    private bool IsBeyondAllBounds(float distance) => maxDistanceFromSpawnPoint > 0 && distance >= maxDistanceFromSpawnPoint * FartherInFight;

    // Whoever can't find the way home is put there.
    private void UpdateMoveBack(float deltaTime)
    {
        if (!Entity.IsImmune)
        {
            IsMovingBack = false;
            return;
        }
        moveBackTimer += deltaTime;
        if (moveBackTimer <= moveBackTimeOut)
            return;
        Entity.Teleport(Entity.SpawnPosition, Quaternion.Identity, false);
        Entity.StopMove();
        Arrive();
    }

    private void Arrive()
    {
        Entity.DynamicMovespeedRate = 1;
        Entity.IsImmune = false;
        IsMovingBack = false;
        moveBackTimer = _followEnemyElasped = 0;
        _reachedSpawnPoint = true;
        Entity.SetTargetEntity(null);
        ClearActionState();
    }

    /// <summary>
    /// Nobody can hurt it on its way home, where it recovers, so nobody sets out in the middle of a fight. One that accompanies somebody has no home.
    /// </summary>
    protected virtual void UpdateMoveBackToSpawnPointActivity(float deltaTime)
    {
        if (FightsOn())
            return;
        if (Entity.Summoner.Exists())
        {
            Entity.SetTargetEntity(null);
            _followEnemyElasped = 0;
            return;
        }
        _randomedWanderCountDown -= deltaTime;
        if (_randomedWanderCountDown > 0)
            return;
        _randomedWanderCountDown = _randomedWanderDelay;
        var hasOnlyStrayed = Entity.CurrentHp >= Entity.MaxHp && !Entity.TryGetTargetEntity(out DamageableEntity? _);
        if (!RandomRunDestination() || hasOnlyStrayed)
            return;
        Entity.CurrentHp = Entity.MaxHp;
        // Who is at home already may take up the chase again.
        _followEnemyElasped = _hasAwaited = 0;
        _hasGivenUpOne = false;
        if (Vector3.Distance(Entity.MovementTransform.Position, Entity.SpawnPosition) <= MathF.Max(randomWanderDistance, 1))
            return;
        Entity.DynamicMovespeedRate = 3;
        Entity.IsImmune = true;
        IsMovingBack = true;
        moveBackTimer = 0;
        _reachedSpawnPoint = false;
    }

    protected virtual void UpdateWanderDestinationRandomingActivity(float deltaTime)
    {
        if (_enemyExisted)
            return;
        if (Time.UnscaledNow >= _looksAroundAt)
        {
            _looksAroundAt = Time.UnscaledNow + SecondsBetweenLooks;
            var place = Entity.MovementTransform.Position;
            if (distanceToPeople > 0 && DailyLife.IsAnyoneAt(place, distanceToPeople) || FindFreePlace(place) != place || _findsRoom && !RoomToRest.IsAt(place, Entity))
                _randomedWanderCountDown = 0;
        }
        _randomedWanderCountDown -= deltaTime;
        if (_randomedWanderCountDown > 0)
            return;
        _randomedWanderCountDown = _randomedWanderDelay;
        RandomWanderDestination();
    }

    protected virtual bool RandomWanderDestination() => GoSomewhere();

    protected virtual bool RandomRunDestination() => GoSomewhere();

    protected virtual void FollowSummoner()
    {
        Entity.SetTargetEntity(null);
        SetDestination(CurrentGameplayRule.GetSummonPosition(Entity.Summoner!), 0);
    }

    private bool GoSomewhere()
    {
        if (!Entity.CanMove() || Entity.IsPlayingActionAnimation())
            return false;
        _randomedWanderDelay = SharedRandom.Range(randomWanderDelayMin, randomWanderDelayMax);
        if (!SetWanderDestination(Entity.Summoner is { } summoner ? CurrentGameplayRule.GetSummonPosition(summoner) : ChoosePlace()))
            return false;
        Entity.SetTargetEntity(null);
        return true;
    }

    // To the other end of where it lives.
    private void RunFrom(Vector3 danger)
    {
        if (Time.UnscaledNow < _runsUntil || IsMovingBack || !Entity.CanMove() || Entity.TryGetTargetEntity(out BaseCharacterEntity? _))
            return;
        _runsUntil = Time.UnscaledNow + LeastFlight;
        var refuge = ChoosePlace();
        for (var tries = 1; tries < Tries; tries++)
        {
            var place = ChoosePlace();
            if (Vector3.DistanceSquared(place, danger) > Vector3.DistanceSquared(refuge, danger))
                refuge = place;
        }
        Entity.SetExtraMovementState(ExtraMovementState.None);
        Entity.PointClickMovement(refuge);
        _randomedWanderCountDown = Rest;
    }

    private Vector3 ChoosePlace()
    {
        var ground = GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();
        for (var tries = 1; tries <= 2 * Tries; tries++)
        {
            var aside = SharedRandom.InsideUnitCircle * randomWanderDistance;
            var place = Entity.SpawnPosition + MapPlane.Across(aside.X, aside.Y);
            _findsRoom = tries < Tries;
            if ((!_findsRoom || RoomToRest.IsAt(place, Entity) && (distanceToPeople <= 0 || !DailyLife.IsAnyoneAt(place, distanceToPeople)))
                && !PhysicUtils.IsWall(place, ground, randomWanderDistance))
                return place;
        }
        return Entity.SpawnPosition;
    }

    public bool SetWanderDestination(Vector3 destination)
    {
        if (!CanGiveOrder())
            return false;
        Entity.SetExtraMovementState(ExtraMovementState.IsWalking);
        Entity.PointClickMovement(destination);
        return true;
    }

    /// <summary>At the same pace; <see cref="BaseMonsterCharacterEntity.DynamicMovespeedRate"/> makes it a run.</summary>
    public bool SetRunDestination(Vector3 destination) => SetWanderDestination(destination);

    /// <summary>To within a distance of the point.</summary>
    public void SetDestination(Vector3 destination, float distance)
    {
        if (!CanGiveOrder())
            return;
        var direction = (destination - Entity.MovementTransform.Position).Normalized();
        var place = destination - direction * (distance - Entity.StoppingDistance);
        Entity.SetExtraMovementState(ExtraMovementState.None);
        // At a trunk or below a ledge it would stop just out of reach.
        Entity.PointClickMovement(_agent?.LeadsStraightTo(place, LeastWay / 4) == false ? destination : place);
    }

    private bool CanGiveOrder()
    {
        if (Time.UnscaledNow - _lastSetDestinationTime <= LeastTimeBetweenOrders)
            return false;
        _lastSetDestinationTime = Time.UnscaledNow;
        return true;
    }
}
