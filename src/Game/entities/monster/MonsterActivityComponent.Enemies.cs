namespace Torvane;

// Whom it takes for an enemy, by itself or because somebody told it.
public partial class MonsterActivityComponent
{
    private const double SecondsBetweenCalls = 1;
    private const float Earshot = 12;
    private const int MostWhoSeeIt = 3;
    private const int MostWhoHearIt = 2;
    private const float WatchesFor = 2;
    private const float WatchesFrom = 7; // nobody is left alone by who stands at his shoulder

    // Seconds of a chase. Whoever can't get any farther isn't shot at for long.
    private const float PatienceLostByHit = 2.5f;

    private const float LeastWay = 0.5f;

    private const float AStep = 1;
    private const float ArmsLength = 2;

    private const float Losing = 0.5f; // of its life

    private const float InView = 0.5f; // of 1: 60 degrees to each side

    private const float FarthestStumble = 10; // or nobody would ever reach who begins a fight from afar

    private const float FartherInFight = 2; // times as far from home

    private readonly List<DamageableEntity> _enemies = [];
    private Vector3 _hitAt;
    private float _findEnemyCountDown;
    private double _callsAgainAt;
    private double _lastSwitchTargetTime;

    protected virtual void UpdateEnemyFindingActivity(float deltaTime)
    {
        _findEnemyCountDown -= deltaTime;
        if (_enemies.Count == 0 && _findEnemyCountDown > 0)
            return;
        _findEnemyCountDown = SharedRandom.Range(findEnemyDelayMin, findEnemyDelayMax);
        if (!FindEnemy())
            return;
        _enemyExisted = true;
        _randomedWanderCountDown = 0;
    }

    public virtual bool FindEnemy()
    {
        var isAggressive = Entity.Characteristic == MonsterCharacteristic.Aggressive;
        if (Entity.Characteristic == MonsterCharacteristic.NoHarm || !isAggressive && !Entity.Summoner.Exists())
            return false;
        if (HasLostHeart || Entity.TryGet<GreatFoe>(out _)) // who chooses when to rise
            return false;
        var info = Entity.GetInfo();
        if (Entity.TryGetTargetEntity(out DamageableEntity? target) && target != Entity && !target.IsDead() && target.CanReceiveDamageFrom(info))
            return false;
        var accompanies = Entity.IsSummonedAndSummonerExisted;
        if (FindOneEnemyFromList(accompanies))
            return true;
        _enemies.Clear();
        var instance = CurrentGameInstance;
        var mask = 1 << instance.playerLayer | 1 << instance.playingLayer | 1 << instance.monsterLayer;
        if (isAttackBuilding)
            mask |= 1 << instance.buildingLayer;
        if (!accompanies)
            _enemies.AddRange(Entity.FindAliveEntities<DamageableEntity>(CharacterDatabase.VisualRange, false, true, false, mask));
        else if (isAggressive || aggressiveWhileSummoned)
            _enemies.AddRange(
                Entity.FindAliveEntities<DamageableEntity>(
                    Entity.Summoner!.EntityTransform.Position, CharacterDatabase.SummonedVisualRange, false, true, true, mask));
        return FindOneEnemyFromList(accompanies);
    }

    public bool FindOneEnemyFromList(bool isSummonedAndSummonerExisted)
    {
        var info = Entity.GetInfo();
        while (_enemies.Count > 0)
        {
            var enemy = _enemies[^1];
            _enemies.RemoveAt(_enemies.Count - 1);
            if (!enemy.Exists() || enemy == Entity || enemy.IsDead() || !enemy.CanReceiveDamageFrom(info))
                continue;
            if (enemy is BasePlayerCharacterEntity { Dueling.IsDueling: true } && !isSummonedAndSummonerExisted) // they have enough to do
                continue;
            if (enemy is BasePlayerCharacterEntity player && !isSummonedAndSummonerExisted && !Entity.IsBoss && (IsBehindNewcomer(player) || HasHuntersEnough(player)))
            {
                Watch(player);
                continue;
            }
            if (isSummonedAndSummonerExisted && isAttackBuilding && enemy is BuildingEntity building && building.CreatorId == Entity.Summoner!.Id)
                continue;
            Entity.SetAttackTarget(enemy);
            return true;
        }
        return false;
    }

    private void Entity_onNotifyEnemySpotted(BaseCharacterEntity enemy)
    {
        if (IsFighter && !Entity.Summoner.Exists() && Time.UnscaledNow >= _callsAgainAt)
            CallMates(enemy);
        if (Entity.Characteristic != MonsterCharacteristic.Assist)
            return;
        var instance = CurrentGameInstance;
        var mask = 1 << instance.playerLayer | 1 << instance.playingLayer | 1 << instance.monsterLayer;
        foreach (var ally in Entity.FindAliveEntities<BaseCharacterEntity>(CharacterDatabase.VisualRange, true, false, false, mask))
            ally.NotifyEnemySpottedByAlly(Entity, enemy);
    }

    private bool IsFighter => !isShy && !HasLostHeart && Entity.Characteristic != MonsterCharacteristic.NoHarm;

    // Whoever sees how one of his own is fought joins in, but not more than the enemy is up to. Who only hears it comes if nobody else
    // does. The others watch. Of friends each has his own.
    private void CallMates(BaseCharacterEntity enemy)
    {
        _callsAgainAt = Time.UnscaledNow + SecondsBetweenCalls;
        var mates = FindMates();
        var friends = FindFriends(enemy);
        var own = friends.Find(friend => friend == Entity.GetTargetEntity()) ?? enemy;
        var hunters = friends.ConvertAll(friend => mates.Count(mate => mate.GetTargetEntity() == friend) + (friend == own ? 1 : 0));
        mates.RemoveAll(mate => mate.TryGetTargetEntity(out BaseCharacterEntity? _));
        foreach (var mate in mates)
        {
            var sees = Vector3.Distance(mate.EntityTransform.Position, Entity.EntityTransform.Position) < CharacterDatabase.VisualRange;
            var freest = hunters.IndexOf(hunters.Min());
            if (hunters[freest]++ < Math.Min(FindMostHunters(friends[freest], NeedsHelp(Entity)), sees ? MostWhoSeeIt : MostWhoHearIt))
                mate.SetAttackTarget(friends[freest]);
            else
                mate.Get<MonsterActivityComponent>()!.Watch(enemy);
        }
    }

    private List<BaseMonsterCharacterEntity> FindMates()
    {
        var mates = Entity.FindAliveEntities<BaseMonsterCharacterEntity>(Earshot, true, false, false, 1 << CurrentGameInstance.monsterLayer);
        mates.RemoveAll(mate => !IsMate(mate));
        return mates;
    }

    /// <summary>How many whoever strikes it has to fight sooner or later, itself among them.</summary>
    public int CountCompany() => IsFighter ? FindMates().Count + 1 : 1;

    // Nobody looks on until his friend is dead.
    private static int FindMostHunters(BaseCharacterEntity enemy, bool isHelpNeeded) => Math.Min(enemy.Level + (isHelpNeeded ? 1 : 0), MostWhoSeeIt);

    private static bool NeedsHelp(BaseCharacterEntity hunter) => hunter.CurrentHp < hunter.MaxHp * Losing;

    // It waits until one of them has fallen, or is about to.
    private bool HasHuntersEnough(BasePlayerCharacterEntity player)
    {
        var (hunters, isHelpNeeded) = (0, false);
        foreach (var other in Entity.FindAliveEntities<BaseMonsterCharacterEntity>(Earshot, true, true, true, 1 << CurrentGameInstance.monsterLayer))
        {
            if (other == Entity || other.GetTargetEntity() != player)
                continue;
            hunters++;
            isHelpNeeded |= NeedsHelp(other);
        }
        return hunters >= FindMostHunters(player, isHelpNeeded);
    }

    // His first foes come from where he looks: whoever has yet to learn what a mark is has to see one.
    private bool IsBehindNewcomer(BasePlayerCharacterEntity player) =>
        player.Level <= 1
        && Vector3.Dot(player.EntityTransform.Forward, MapPlane.Along(Entity.EntityTransform.Position - player.EntityTransform.Position).Normalized()) < InView;

    private bool IsMate(BaseMonsterCharacterEntity other) =>
        (other.CharacterDatabase == CharacterDatabase || CharacterDatabase.AllyId != 0) // all who have no people share that number
        && other.TryGet<MonsterActivityComponent>(out var life)
        && life.MayBeCalled;

    /// <summary>Neither a chief nor who accompanies somebody, runs home or keeps the peace.</summary>
    public bool MayBeCalled => IsFighter && !IsMovingBack && Entity is { IsBoss: false, IsSummoned: false };

    private void Watch(BaseCharacterEntity enemy)
    {
        if (Entity.IsPlayingActionAnimation())
            return;
        var (place, danger) = (Entity.MovementTransform.Position, enemy.EntityTransform.Position);
        if (MapPlane.Along(place - danger).Length() < WatchesFrom - AStep)
        {
            SetDestination(StepBack(place, danger, WatchesFrom), Entity.StoppingDistance);
        }
        else
        {
            Entity.StopMove();
            Entity.SetLookRotation(Angles.LookRotation(MapPlane.Along(danger - place)));
        }
        _randomedWanderCountDown = MathF.Max(_randomedWanderCountDown, WatchesFor);
    }

    private void ScareOthers(Vector3 danger)
    {
        foreach (var other in Entity.FindAliveEntities<BaseMonsterCharacterEntity>(Earshot, true, true, true, 1 << CurrentGameInstance.monsterLayer))
        {
            if (other != Entity && other.TryGet<MonsterActivityComponent>(out var life) && life.isShy)
                life.RunFrom(danger);
        }
    }

    private void Entity_onNotifyEnemySpottedByAlly(BaseCharacterEntity ally, BaseCharacterEntity enemy)
    {
        if (!IsDrawn && (ally == Entity.Summoner || Entity.Characteristic == MonsterCharacteristic.Assist))
            Entity.SetAttackTarget(enemy);
    }

    // Only who leaves is left alone: neither who strikes or shoots at it or its mates, nor who is back on its land.
    private bool IsStillFought =>
        StaysWithFallen
        || Entity.CountAttackers(HuntersTurn.Lull) > 0
        || Entity.TryGetTargetEntity(out DamageableEntity? prey)
        && (prey.HuntersTurn.IsPreyFighting || Vector3.Distance(prey.EntityTransform.Position, Entity.SpawnPosition) < maxDistanceFromSpawnPoint);

    private bool IsHeldUp => _pauseCountdown > 0 || Entity.IsStunned || Entity.IsRooted || Entity.IsPlayingActionAnimation();

    private void Entity_onReceivedDamage(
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
    )
    {
        if (attacker?.Entity is not BaseCharacterEntity character)
            return;
        ScareOthers(character.EntityTransform.Position); // also of whoever falls at the first blow, as hens do
        if (Entity.IsDead())
            return;
        if (boltsFrom > 0)
        {
            RunFrom(character.EntityTransform.Position);
            return;
        }
        TakeHeart();
        // Who backs off and shoots is fought all the same. Who can't be reached from where it stands is left alone in the end.
        var place = Entity.EntityTransform.Position;
        var isRunning = (Entity.MovementState & MovementState.Forward) != 0;
        var reach = CharacterDatabase.DamageInfo.damageType == DamageType.Melee ? GetAttackDistance() : MathF.Max(distanceToPrey, ArmsLength);
        var isAtHand = Vector3.Distance(place, character.EntityTransform.Position) < reach + AStep;
        character.HuntersTurn.NoteDefence(isFromAfar: !isAtHand);
        // Not by whoever shoots at it while it fights another at hand.
        var isHeld = !isAtHand && Entity.TryGetTargetEntity(out BaseCharacterEntity? holder) && holder != character && IsHeldBy(holder);
        if (isAtHand || isHeld || isRunning && Vector3.Distance(place, _hitAt) > LeastWay)
            _followEnemyElasped = 0;
        else if (!IsHeldUp && !isDamageOverTime)
            _followEnemyElasped += PatienceLostByHit;
        _hitAt = place;
        var isBlocked = combatAmountType == CombatAmountType.BlockedDamage;
        var runsAtHim = isRunning && Entity.GetTargetEntity() == character;
        if (isBlocked && skill is { BreaksCover: true } && character is BasePlayerCharacterEntity && IsBehindCover)
            Open(character);
        else if (isBlocked && isAtHand)
            _breathesUntil = 0; // whoever strikes his cover is answered at once
        else if (!isBlocked && isRunning && !isAtHand && !isDamageOverTime)
            Hide(coverOnTheWay);
        if (!Entity.TryGetTargetEntity(out BaseCharacterEntity? target))
            Entity.SetAttackTarget(character);
        else if (skill is { holdsFor: > 0 and var seconds })
            BeDrawnBy(character, seconds);
        else if (target != character && !IsDrawn && !isHeld && SharedRandom.Unit > 0.5f && Time.UnscaledNow - _lastSwitchTargetTime > switchTargetDelay)
        {
            _lastSwitchTargetTime = Time.UnscaledNow;
            Entity.SetAttackTarget(character);
        }
        if (BeCornered(character))
            return;
        if (!Bowshot.IsInHaste(character, Entity, weapon) && (miniStunReach <= 0 || Vector3.Distance(character.EntityTransform.Position, Entity.EntityTransform.Position) < miniStunReach))
            _pauseCountdown = IsAboutToSpring ? 0 : MathF.Max(_pauseCountdown, miniStunDuration);
        if (runsAtHim && miniStunDuration > 0 && totalDamage > 0 && !isBlocked
            && Vector3.Distance(place, character.EntityTransform.Position) < FarthestStumble
            && Bowshot.IsAtBeast(character, Entity, weapon) && Bowshot.IsFullyDrawn(character, Entity))
            _pauseCountdown = MathF.Max(_pauseCountdown, stumbleDuration);
    }
}
