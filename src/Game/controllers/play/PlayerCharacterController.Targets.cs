using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>What the player has selected, and what the character acts on.</summary>
public partial class PlayerCharacterController
{
    // Whoever was selected and is left behind isn't fought any more.
    private const float FightReach = 25;

    // Beasts wander while somebody reads.
    protected const float FewSteps = 6;
    protected const float FarthestThreat = 24;
    protected const float Bite = 4;
    private const float RoomToWait = 4;
    private const int MuchStronger = 4; // nobody listens to a cook among bears, even if they sleep
    protected const float FarthestFight = 40;
    protected const double TimeBetweenLooksForFights = 0.2;

    // Whoever fights presses once too often in the end, and means no hen by that.
    protected const double PeaceAfterFight = 3;
    protected const double PeaceForGame = 5;

    protected TargetActionType _targetActionType;
    private double _nextLookForFights;
    private readonly List<BaseGameEntity?> _besetFriends = [];
    private readonly List<BaseMonsterCharacterEntity> _foesOfFriends = [];
    private double _lastFightAround = double.NegativeInfinity;
    private double _lastSoughtOut = double.NegativeInfinity;
    private BaseCharacterEntity? _gameMeant; // although he was fought
    private double _soughtGameAt = double.NegativeInfinity;
    private readonly WantedGame _wantedGame = new();

    public virtual void SetTarget(BaseCharacterEntity? targetEntity)
    {
        SelectedEntity = targetEntity;
        SetTarget(targetEntity, TargetActionType.Attack, true);
        _isFollowingTarget = true;
    }

    public virtual void SetTarget(ITargetableEntity? entity, TargetActionType targetActionType, bool checkControllerMode)
    {
        _targetPosition = null;
        if (checkControllerMode)
        {
            _gameMeant = entity is BaseCharacterEntity game && IsGameInFight(game) ? game : null;
            _choice.Make(entity as BaseCharacterEntity, hasBegun: false);
        }
        if (checkControllerMode && controllerMode == PlayerCharacterControllerMode.WASD)
        {
            SelectedEntity = entity;
            _targetActionType = targetActionType;
            _destination = null;
            return;
        }
        var isChosenAgain = entity.Exists()
            && SelectedEntity.Exists()
            && entity.EntityGameObject == SelectedEntity.EntityGameObject;
        if (pointClickSetTargetImmediately || isChosenAgain || entity.Exists() && entity.SetAsTargetInOneClick())
        {
            TargetEntity = entity;
            _targetActionType = targetActionType;
            _didActionOnTarget = false;
            _destination = null;
            if (entity is null or IGameEntity)
                PlayingCharacterEntity?.SetTargetEntity((entity as IGameEntity)?.Entity);
        }
        SelectedEntity = entity;
    }

    public virtual void ClearTarget(bool exceptSelectedTarget)
    {
        if (!exceptSelectedTarget)
            SelectedEntity = null;
        TargetEntity = null;
        PlayingCharacterEntity?.SetTargetEntity(null);
        _targetPosition = null;
        _targetActionType = TargetActionType.ClickActivate;
    }

    public override void DeselectBuilding()
    {
        base.DeselectBuilding();
        ClearTarget(false);
    }

    public bool TryGetSelectedTargetAsAttackingEntity([NotNullWhen(true)] out BaseCharacterEntity? character)
    {
        character = SelectedGameEntity as BaseCharacterEntity;
        if (character is not null && IsAttackable(character))
            return true;
        character = null;
        return false;
    }

    public bool TryGetAttackingEntity<T>([NotNullWhen(true)] out T? entity) where T : class, IDamageableEntity
    {
        if (TryGetDoActionEntity(out entity, TargetActionType.Attack) && IsAttackable(entity))
            return true;
        entity = null;
        return false;
    }

    public bool TryGetUsingSkillEntity<T>([NotNullWhen(true)] out T? entity) where T : class, IDamageableEntity
    {
        entity = null;
        return _queueUsingSkill.skill is not null && TryGetDoActionEntity(out entity, TargetActionType.UseSkill);
    }

    public bool TryGetDoActionEntity<T>([NotNullWhen(true)] out T? entity, TargetActionType actionType = TargetActionType.ClickActivate)
        where T : class
    {
        entity = _targetActionType == actionType && TargetEntity.Exists() ? TargetEntity as T : null;
        return entity is not null;
    }

    /// <summary>Whether a beast nearby is after the character.</summary>
    public bool IsHunted(float within = float.PositiveInfinity) => FindHunter(within) is not null;

    /// <summary>The nearest of those that are after the character.</summary>
    public BaseMonsterCharacterEntity? FindHunter(float within = float.PositiveInfinity)
    {
        BaseMonsterCharacterEntity? nearest = null;
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (!monster.Exists() || monster.IsDead() || !IsHunting(monster))
                continue;
            var distance = Vector3.Distance(monster.EntityTransform.Position, EntityTransform.Position);
            if (distance < within)
                (nearest, within) = (monster, distance);
        }
        return nearest;
    }

    /// <summary>Who is about to land a heavy blow there.</summary>
    public BaseMonsterCharacterEntity? FindStriker(Vector3 place)
    {
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists() && HeavyBlow.IsAimedAt(place, monster))
                return monster;
        }
        return null;
    }

    /// <summary>Whether one hunts the character, or is chosen or near and not too strong for him.</summary>
    public bool IsFoeNear(float within)
    {
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists() && !monster.IsDead() && IsFoe(monster)
                && (IsHunting(monster)
                    || monster.Level <= PlayingCharacterEntity!.Level + 1
                    && (monster == SelectedGameEntity || Vector3.Distance(monster.EntityTransform.Position, EntityTransform.Position) < within)))
                return true;
        }
        return false;
    }

    /// <summary>Whether one is after the character, or will be after a few steps.</summary>
    public bool IsThreatened() => IsFightNear() || PlayingCharacterEntity is { IsInSafeArea: false } player && IsWatched(player);

    private static bool IsWatched(BasePlayerCharacterEntity player) => FindWatcher(player, 0, player.Level + MuchStronger) is not null;

    /// <summary>The nearest who would see the character after a few steps, of those that attack unasked and of others from their levels on.</summary>
    /// <param name="way">Whoever lies behind doesn't count, and those ahead may stroll nearer while he stands there.</param>
    protected static BaseMonsterCharacterEntity? FindWatcher(
        BasePlayerCharacterEntity player,
        int leastLevel,
        int leastPeacefulLevel = int.MaxValue,
        Vector3 way = default,
        Predicate<BaseMonsterCharacterEntity>? isMeant = null
    )
    {
        var place = player.EntityTransform.Position;
        var (nearest, least) = ((BaseMonsterCharacterEntity?)null, float.PositiveInfinity);
        var count = player.FindPhysicFunctions.OverlapObjects(place, FarthestThreat, 1 << GameInstance.Singleton.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (player.FindPhysicFunctions.GetOverlapObject(i).Get<IDamageableEntity>()?.Entity
                    is not BaseMonsterCharacterEntity beast
                || beast.Level < (beast.Characteristic == MonsterCharacteristic.Aggressive ? leastLevel : leastPeacefulLevel)
                || beast.IsDead()
                || beast.IsAlly(player.GetInfo())
                || Vector3.Dot(way, beast.EntityTransform.Position - place) < 0
                || isMeant?.Invoke(beast) == false)
                continue;
            var distance = Vector3.Distance(beast.EntityTransform.Position, place);
            var steps = way == default ? FewSteps : MathF.Max(FewSteps, FindStroll(beast) + RoomToWait);
            if (distance < MathF.Min(least, beast.CharacterDatabase.VisualRange + steps))
                (nearest, least) = (beast, distance);
        }
        return nearest;
    }

    /// <summary>Metres from its home.</summary>
    protected static float FindStroll(BaseMonsterCharacterEntity beast) => beast.Get<MonsterActivityComponent>()?.randomWanderDistance ?? 0;

    /// <summary>Whether the character or one of its party fights here, or is about to: somebody near is chosen.</summary>
    public bool IsFightNear() => IsFoeAfterUs()
        || TryGetSelectedTargetAsAttackingEntity(out var target)
        && !target.IsDead()
        && Vector3.Distance(target.EntityTransform.Position, EntityTransform.Position) < FightReach;

    /// <summary>Whether somebody hunts the character or one of its party.</summary>
    public bool IsFoeAfterUs()
    {
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists() && !monster.IsDead() && (IsHunting(monster) || IsHuntingFriend(monster)))
                return true;
        }
        return false;
    }

    /// <summary>One of the party, or anybody in a game that one of them hosts.</summary>
    protected bool IsHuntingFriend(BaseCharacterEntity enemy) =>
        !enemy.IsImmune
        && PlayingCharacterEntity is { } player
        && enemy.GetTargetEntity() is BasePlayerCharacterEntity other
        && other != player
        && (player.PartyId > 0 && other.PartyId == player.PartyId || player.CurrentGameManager is LanRpgNetworkManager && !IsAttackable(other));

    /// <summary>Also by players whom the character may hurt.</summary>
    public bool IsFoughtBy(BaseCharacterEntity enemy) =>
        !enemy.IsHideOrDead() && (enemy is BasePlayerCharacterEntity ? IsAttackable(enemy) : IsHunting(enemy));

    /// <summary>
    /// Whatever chooses by itself asks this. Who fights the character comes before who fights a friend, and he before all others. But nobody
    /// turns to somebody far off while one stands beside him, nor to whom he can't hit from here while he can hit another who fights.
    /// </summary>
    /// <param name="isBeyondShot">Too far away, or behind something that stops his arrows.</param>
    /// <returns>The less, the sooner he is fought.</returns>
    protected int FindPeace(BaseCharacterEntity enemy, bool isBeyondShot)
    {
        var distance = Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position);
        if (IsFoughtBy(enemy))
            return isBeyondShot ? 5 : distance < 2 * Bite ? 0 : 2;
        if (IsHuntingFriend(enemy))
            return isBeyondShot ? 6 : distance < Bite ? 1 : 4;
        if (IsHarmless(enemy))
            return isBeyondShot ? 11 : IsWantedGame(enemy) ? 9 : 10;
        return isBeyondShot ? 8 : distance < Bite ? 3 : 7;
    }

    /// <summary>Whether a quest asks for it.</summary>
    protected bool IsWantedGame(BaseCharacterEntity game) =>
        game is BaseMonsterCharacterEntity beast && PlayingCharacterEntity is { } character && _wantedGame.Includes(beast, character);

    /// <summary>The fight before is over for him.</summary>
    protected void NoteSoughtGame() => _soughtGameAt = Time.Now;

    /// <summary>
    /// Nobody means game while a foe fights him or a friend, nor when that one has just fallen, and a hare that he has hurt only if no worse
    /// foe is near, nor with a pickaxe before a rock. Whatever chooses somebody at whom the player doesn't point asks this.
    /// </summary>
    protected bool IsGameInFight(BaseCharacterEntity enemy, double lull = PeaceForGame) =>
        IsHarmless(enemy)
        && enemy != _gameMeant
        && (IsHunting(enemy) || IsHuntingFriend(enemy) ? IsBesetByWorse(enemy)
            : IsAtWork || Time.Now - _lastFightAround < lull && _soughtGameAt < _lastFightAround);

    /// <summary>With a tool in hand, before what it is for.</summary>
    protected virtual bool IsAtWork => false;

    protected bool HasFoughtSince(double time) => _lastFightAround > time;

    /// <summary>With somebody worse than game, who may not know of it yet.</summary>
    protected void NoteFight() => _lastFightAround = Time.Now;

    // A bear that fights him is no game for him while a wolf does, too.
    private bool IsBesetByWorse(BaseCharacterEntity game)
    {
        if (FindRivalHere() is not null)
            return true;
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists()
                && !monster.IsDead()
                && !IsHarmless(monster)
                && IsHunting(monster)
                && monster.MaxHp >= game.MaxHp
                && Vector3.Distance(monster.EntityTransform.Position, EntityTransform.Position) <= lockAttackTargetDistance)
                return true;
        }
        return false;
    }

    private BasePlayerCharacterEntity? FindRivalHere() =>
        Rival is { } rival && Vector3.Distance(rival.EntityTransform.Position, EntityTransform.Position) < FarthestFight ? rival : null;

    protected static bool IsHarmless(BaseCharacterEntity enemy) =>
        enemy is BaseMonsterCharacterEntity { Characteristic: not MonsterCharacteristic.Aggressive };

    protected void LookForFights()
    {
        if (Time.Now < _nextLookForFights)
            return;
        _nextLookForFights = Time.Now + TimeBetweenLooksForFights;
        if (PlayingCharacterEntity!.IsDead() && Time.Now - _lastFightAround < PeaceForGame)
            _lastFightAround = Time.Now; // until he gets up
        _besetFriends.Clear();
        _foesOfFriends.Clear();
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, FarthestFight, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is not BaseMonsterCharacterEntity beast
                || beast.IsDead()
                || !IsHunting(beast) && !IsHuntingFriend(beast))
                continue;
            if (!IsHarmless(beast)) // who has shot one deer may go on to the next
                _lastFightAround = Time.Now;
            if (!IsHunting(beast))
            {
                _besetFriends.Add(beast.GetTargetEntity());
                _foesOfFriends.Add(beast);
                continue;
            }
            _lastSoughtOut = Time.Now;
        }
        if (FindRivalHere() is not null)
            _lastFightAround = Time.Now;
    }

    /// <summary>Whether beasts within sight attack a friend.</summary>
    public bool IsBeset(BasePlayerCharacterEntity friend) => _besetFriends.Contains(friend);

    /// <summary>Those who fight friends within sight; some may have fallen a moment ago.</summary>
    protected IReadOnlyList<BaseMonsterCharacterEntity> FoesOfFriends => _foesOfFriends;

    protected bool IsAnyFriendBeset => _besetFriends.Count > 0;

    /// <summary>Archers shoot from farther away than a blade looks for its foes.</summary>
    protected bool IsHuntedFromAfar => Time.Now - _lastSoughtOut < 2 * TimeBetweenLooksForFights;

    /// <summary>
    /// Whoever has a foe beside him doesn't mean somebody far away whom he chose long ago and who does him no harm, unless he has hurt a
    /// beast of prey that nobody else fights.
    /// </summary>
    protected virtual bool IsOutOfMind(BaseCharacterEntity chosen) =>
        IsGameInFight(chosen)
        || !(chosen == _choice.Foe && _choice is { IsFresh: true, IsPlayers: true })
        && !IsHunting(chosen)
        && !(chosen is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } && chosen.CurrentHp < chosen.MaxHp && !IsHuntingFriend(chosen))
        && Vector3.Distance(chosen.EntityTransform.Position, EntityTransform.Position) > 2 * Bite
        && IsAnybodyBeside();

    private bool IsAnybodyBeside()
    {
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists() && !monster.IsDead() && (IsFoughtBy(monster) || IsHuntingFriend(monster)) && Vector3.Distance(monster.EntityTransform.Position, EntityTransform.Position) < Bite)
                return true;
        }
        return false;
    }

    // What runs home still has him in mind, but fights no more.
    protected bool IsHunting(BaseCharacterEntity enemy) => !enemy.IsImmune && enemy.GetTargetEntity() == PlayingCharacterEntity;

    public void TurnCharacterToEntity(BaseGameEntity? entity)
    {
        if (entity.Exists())
            TurnCharacterToPosition(entity.EntityTransform.Position);
    }

    public void TurnCharacterToPosition(Vector3 position)
    {
        var character = PlayingCharacterEntity!;
        var direction = (position - character.EntityTransform.Position).Normalized();
        if (direction != Vector3.Zero)
            character.SetLookRotation(Angles.LookRotation(direction));
    }

    protected bool IsAttackable(IDamageableEntity entity) =>
        PlayingCharacterEntity is { } character && entity.Entity != character && entity.CanReceiveDamageFrom(character.GetInfo());
}
