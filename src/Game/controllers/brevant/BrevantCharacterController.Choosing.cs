using Engine.Space;

namespace Torvane;

/// <summary>
/// Whom a blow or a skill is for: whom the player has chosen, else who threatens the character most, else whom the player looks at.
/// </summary>
public partial class BrevantCharacterController
{
    private const double Breath = 1;
    private const double ShortBreath = 0.5; // for who goes on holding the attack
    private const double LongBreath = 2; // whoever still presses then doesn't mean the last foe
    private const float HostileGround = 15;
    private const float AtHand = 3;
    private const float StillAtHand = 6;
    private const float DazedAtHand = 8; // a roll away, and back before he finds his feet
    private const float Touching = 1.5f;
    private const double SteadyFor = 2; // seconds, or a roll between two foes would change whom he fights and change back
    private const double HidesFor = 0.8; // seconds
    private const float Ahead = 0.6f; // of 1: some 50 degrees to each side
    private const float FarthestFoe = 20; // archers shoot at who has a sword, too
    private const float FarthestHelp = 30;

    private double _lastHunted = double.NegativeInfinity;
    private BaseCharacterEntity? _lastStruck;
    private (BaseCharacterEntity? Foe, double Since) _hidden; // whom the player has chosen, behind something that stops arrows
    private double _lastTurnedTo = double.NegativeInfinity; // by a blow that met him, or by the mark

    // Whoever he pressed for is dead, and not too far away because others stand in the distance.
    private bool HasFelledLast => HasJustFought && _lastStruck is { } struck && (!struck.Exists() || struck.IsHideOrDead());

    private float FarthestToGo => IsAnyFriendBeset ? FarthestHelp : FarthestFoe;

    private bool HasJustFought => Time.Now - _lastHunted < PeaceAfterFight;

    protected override BaseCharacterEntity? FindOpponent(float distance) => FindForSkill(distance, Breath);

    private BaseCharacterEntity? FindForSkill(float within, double breath) =>
        FindThreat(within, breath, reach: within) is { } enemy && (!IsHarmless(enemy) || IsGameMeant(enemy)) ? enemy : null;

    // A skill spent on a hare by chance would be gone when a foe comes.
    private bool IsGameMeant(BaseCharacterEntity game) =>
        IsFoughtBy(game) || game == SelectedGameEntity || game == _lastStruck || !autoCombat && game == FindPointedEnemy();

    // Whom V is for, or who is nearer than the skill reaches. Who runs at somebody uses it as soon as he is there.
    protected override BaseCharacterEntity? FindOpponent(BaseSkill skill, int level)
    {
        if (autoCombat)
            return base.FindOpponent(skill, level);
        var direction = ReadMoveDirection();
        var reach = skill.GetCastDistance(PlayingCharacterEntity!, level, _isLeftHandAttacking);
        var found = FindMarked() ?? FindForPress(isForSkill: true) ?? FindForSkill(reach, Breath) ?? (direction == Vector3.Zero ? null : FindFoeToGoTo(direction));
        if (found is null)
            return null;
        // One press too many leads nobody into the midst of their camp, and an archer goes to nobody who does nothing: the skill would wait for ever.
        var isTooFar = IsRangeWeapon() ? !IsWorthGoingTo(found) && !IsWithinReach(found, reach)
            : HasJustFelled && found != FindOwnChoice() && !IsWithinReach(found, FindReachInFight());
        return isTooFar ? null : found;
    }

    /// <summary>
    /// The one rule for every press that names nobody, with whichever key: whom the player has chosen, who fights him or a friend, or who is at
    /// hand. Nobody is sent to anybody else.
    /// </summary>
    private BaseCharacterEntity? FindForPress(bool isForSkill) => FindMark() ?? FindGameBefore(isForSkill);

    private BaseCharacterEntity? FindMarked() => !autoCombat && Marked is { } marked && IsAttackable(marked) && !IsGameInFight(marked) ? marked : null;

    private BaseCharacterEntity? FindChosen() => FindSkillsFoe() ?? FindInRing() ?? FindOwnChoice();

    private BaseCharacterEntity? FindOwnChoice() => FindLastingChoice() is { } chosen && !IsOutOfShot(chosen) ? chosen : null;

    // Also while he can't be shot, and another one has to be.
    private BaseCharacterEntity? FindLastingChoice() =>
        _choice.Foe is { } chosen
        && chosen.Exists()
        && !chosen.IsHideOrDead()
        && IsAttackable(chosen)
        && IsStillThere(chosen)
        && !IsOutOfMind(chosen)
            ? chosen
            : null;

    // Who steps aside by a click on the ground selects nobody any more, but still means whom he fights.
    private bool IsStillThere(BaseCharacterEntity chosen) =>
        SelectedGameEntity is { } selected && (selected == chosen || selected == _choice.StandIn)
        || (IsFoughtBy(chosen) || IsHuntingFriend(chosen)) && IsWithinReach(chosen, EnemyEntityDetector.detectingRadius);

    // Nobody runs back for a press to a strong one who has given up the fight long ago, nor to whom the player has left behind.
    protected override bool IsOutOfMind(BaseCharacterEntity chosen) =>
        base.IsOutOfMind(chosen) || IsLeftInPeace(chosen)
        || !autoCombat && !_choice.IsFresh && !IsFoughtBy(chosen) && !IsHuntingFriend(chosen) && !IsWithin(chosen, AtHisHeels) && !IsInPicture(chosen);

    // A trunk hides him, and another one bites. Between trees each of them does so for a moment at every step.
    private bool IsOutOfShot(BaseCharacterEntity chosen) =>
        IsRangeWeapon() && chosen == _hidden.Foe && Time.Now - _hidden.Since >= HidesFor && FindHunter(StillAtHand) is { } biter && biter != chosen;

    private void NoteHidden()
    {
        if (_choice.Foe is not { } chosen || !chosen.Exists() || chosen.IsHideOrDead() || !IsRangeWeapon() || !IsBehindWall(chosen))
            _hidden = default;
        else if (chosen != _hidden.Foe)
            _hidden = (chosen, Time.Now);
    }

    // A press into a golden ring is for as long as that lasts.
    private void ChooseByPress(BaseCharacterEntity mark)
    {
        if (FindLastingChoice() is { } chosen && chosen != mark && (mark.IsOpen || IsOutOfShot(chosen)))
            _choice.LetStandIn(mark);
        else
            _choice.Make(mark);
    }

    /// <summary>Whom the next blow or arrow is for: whom the player has chosen, else who threatens the character most.</summary>
    private BaseCharacterEntity? FindMark(double breath = Breath)
    {
        var isSteering = ReadMoveDirection() != Vector3.Zero;
        if (IsRangeWeapon())
            return FindChosen() ?? FindThreat(EnemyEntityDetector.detectingRadius, breath);
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        // Who steers means only those beside him.
        var within = isSteering ? MathF.Max(reach, CloseFight) : float.PositiveInfinity;
        if (FindSought(reach) is { } sought)
            return sought;
        if (FindOpenAtHand(reach) is { } open)
            return open;
        if (FindChosen() is { } chosen && (IsWithin(chosen, within) || chosen.IsStunned && IsTowards(chosen, ReadMoveDirection())))
            return chosen;
        return FindFighter(within) ?? FindThreat(reach, breath) ?? (isSteering ? null : FindFoeToGoTo(default));
    }

    private BaseCharacterEntity? FindFighter(float within) =>
        FindThreat(within, double.PositiveInfinity) is { } threat && (IsFoughtBy(threat) || threat == SelectedGameEntity && !IsLeftInPeace(threat)) ? threat : null;

    // A hare that a friend hunts is no danger to him.
    protected override BaseCharacterEntity? FindFighting() =>
        FindThreat(EnemyEntityDetector.detectingRadius, double.PositiveInfinity) is { } threat && (IsFoughtBy(threat) || IsHuntingFriend(threat) && !IsHarmless(threat)) ? threat : null;

    // Whoever goes on with the next one by himself keeps to him from the first blow on, too.
    private void NoteBlow(BasePlayerCharacterEntity character)
    {
        if (autoCombat || !_isFollowingTarget || !TryGetAttackingEntity<BaseCharacterEntity>(out var enemy))
            return;
        if (enemy == _choice.Foe)
            _choice.Renew();
        else if (character.AttackComponent.IsAttacking)
            ChooseFirst(enemy, isPlayers: false);
    }

    private void ChooseFirst(BaseCharacterEntity? enemy, bool isPlayers = true)
    {
        if (enemy is not null && !autoCombat && FindChosen() is null && FindLastingChoice() is null)
            _choice.Make(enemy, isPlayers);
    }

    /// <summary>
    /// If the player has chosen nobody: who fights the character comes before who doesn't, who is at hand before all others, and game last.
    /// Nobody means whom a trunk hides or the bow doesn't reach, if anybody else fights. Among those whoever is open or dazed is meant while it
    /// lasts, else the same one as before. Else an archer means whom he points at or sees, and everybody whoever is weaker or nearer.
    /// </summary>
    /// <param name="direction">Where the player runs, if he does: only then somebody is meant who does nothing and isn't at hand.</param>
    /// <param name="reach">Of what is used, if that reaches farther than his weapon.</param>
    private BaseCharacterEntity? FindThreat(float within, double breath, Vector3 direction = default, float reach = 0)
    {
        var isDrawn = IsRangeWeapon();
        var atHand = FindReachInFight();
        var shot = isDrawn ? atHand : float.PositiveInfinity;
        atHand = autoCombat || direction != Vector3.Zero ? float.PositiveInfinity : MathF.Max(MathF.Max(atHand, reach), lockAttackTargetDistance);
        var pointed = isDrawn && !autoCombat ? FindPointedEnemy() : null;
        var last = SelectedGameEntity as BaseCharacterEntity ?? _lastStruck;
        BaseCharacterEntity? most = null;
        var least = (IsGuarded: true, Peace: int.MaxValue, IsAway: true, IsHidden: true, IsAwake: true, IsAnother: true, Unseen: 0, Effort: 0f);
        var (behind, nearest) = ((BaseCharacterEntity?)null, float.PositiveInfinity);
        if (last is not null)
            Weigh(last); // who leaps far isn't among the others for a moment
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy != last)
                Weigh(enemy);
        }
        return most ?? behind;

        void Weigh(BaseCharacterEntity enemy)
        {
            if (!enemy.Exists()
                || enemy.IsHideOrDead()
                || !IsAttackable(enemy) // any more
                || IsGameInFight(enemy)
                || !IsWithinReach(enemy, within)
                || !IsTowards(enemy, direction))
                return;
            // Beasts leap about, and look elsewhere for a moment: the mark would jump to and fro.
            var isFighting = IsFoughtBy(enemy) || enemy == last && IsWithin(enemy, AtHand);
            if (!isFighting && (!IsHuntingFriend(enemy) && !IsWithinReach(enemy, IsHarmless(enemy) ? MathF.Max(atHand, ToGame) : atHand) || !IsMeant(enemy, breath)))
                return;
            var distance = Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position);
            var isSteady = !isDrawn && enemy == last && Time.Now - _lastTurnedTo < SteadyFor;
            var isAtHand = isFighting && distance < (enemy.IsStunned || isSteady ? DazedAtHand : isDrawn || enemy == last ? StillAtHand : AtHand);
            var isHidden = !isAtHand && (isDrawn || enemy != last) && IsBehindWall(enemy);
            if (isHidden && isDrawn && !isFighting && !IsHuntingFriend(enemy) && enemy != last)
            {
                if (distance < nearest && !autoCombat && IsSeen(enemy)) // from a step beside he can be hit
                    (behind, nearest) = (enemy, distance);
                return;
            }
            var isBeyondShot = isDrawn && (isHidden || !isAtHand && IsOutOfRange(enemy, shot));
            var peace = isFighting && !IsFoughtBy(enemy) ? 0 : FindPeace(enemy, isBeyondShot);
            var unseen = isAtHand || enemy == pointed ? 0 : isDrawn && !IsInPicture(enemy) ? 2 : 1;
            var isGuarded = !(isFighting && enemy.IsOpen && !isBeyondShot && distance < DazedAtHand);
            var threat = (isGuarded, peace, !isAtHand, isHidden, !enemy.IsStunned, enemy != last, unseen, isAtHand ? enemy.CurrentHp : distance);
            if (threat.CompareTo(least) < 0)
                (most, least) = (enemy, threat);
        }
    }

    // Who fights him close by is before the trunk again in a moment.
    protected override bool IsBeyondShot(BaseCharacterEntity enemy) =>
        IsRangeWeapon() && !(IsFoughtBy(enemy) && IsWithin(enemy, StillAtHand)) && (IsOutOfRange(enemy, FindReachInFight()) || IsBehindWall(enemy));

    // Game is worth some steps.
    private bool IsOutOfRange(BaseCharacterEntity enemy, float reach) => !IsHarmless(enemy) && !IsWithinReach(enemy, reach);

    private void FollowMark(BaseCharacterEntity mark)
    {
        Mark(mark);
        SetOutAfterIt();
    }

    private void Mark(BaseCharacterEntity mark)
    {
        if (mark != SelectedGameEntity)
            (SelectedEntity, _lastTurnedTo) = (mark, Time.Now);
        SetTarget(mark, TargetActionType.Attack, false);
    }

    private bool IsTowards(BaseCharacterEntity enemy, Vector3 direction, float least = Towards)
    {
        var way = MapPlane.Along(enemy.EntityTransform.Position - EntityTransform.Position);
        return direction == Vector3.Zero || Vector3.Dot(way, direction.Normalized()) > way.Length() * least;
    }

    /// <summary>Not at once: the press that came with the last hit has its answer. Whoever shoots on as his foe falls is told nothing.</summary>
    private bool TellOfNobody(double breath)
    {
        if (Time.Now - _lastHunted <= breath)
            return false;
        if (!HasJustFought || _pressedAt - _lastHunted > breath)
            TellOfNobody();
        return true;
    }

    protected override void TellOfNobody()
    {
        if (IsInSafeArea() || TellOfStronger())
            return;
        if (!HasFelledLast && IsFoeSeenFarOff())
            TellTooFar();
        else
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_SKILL_TARGET);
    }

    private bool IsWithinReach(BaseCharacterEntity enemy, float distance) =>
        OverlappedEntity(enemy, EntityTransform.Position, enemy.EntityTransform.Position, distance);

    /// <summary>A skill costs nothing if it would hit nobody.</summary>
    protected override bool IsRefused(BaseSkill skill, int level, AimPosition aim)
    {
        if (autoCombat
            || !skill.IsForEnemies
            || skill.HasCustomAimControls() && aim.type == AimPositionType.Position
            || IsShoulderViewEnabled
            || PlayingCharacterEntity is not { IsInSafeArea: false }
            || HasFoeFor(skill, level))
            return false;
        if (!IsForNobodyElse())
            TellOfNobody();
        return true;
    }

    public override bool HasFoeFor(BaseSkill skill, int level) => base.FindFoe(skill, level) is not null;

    // Right after a fight nobody begins the next one by pressing once too often, and nobody means whom he doesn't see, unless a friend
    // needs help.
    private bool IsMeant(BaseCharacterEntity enemy, double breath) =>
        !IsLeftInPeace(enemy)
        && (enemy == SelectedGameEntity && !enemy.IsDead()
            || IsHuntingFriend(enemy) && (IsRangeWeapon() || IsWithin(enemy, FarthestToGo))
            || IsAnyFriendBeset && !IsHarmless(enemy) && IsWithin(enemy, Bite) // he will soon join in
            || Time.Now - _lastHunted >= breath
            && (IsHarmless(enemy)
                ? !HasJustFought && IsInPicture(enemy) && !IsAnybodyHostileNear(IsWithin(enemy, AtHand))
                : IsAhead(enemy) && (autoCombat || IsWithin(enemy, AtHand)) || (IsAhead(enemy) || IsWithin(enemy, CloseFight)) && IsInPicture(enemy) && !IsPressedInFight(enemy)));

    // Presses that have followed one another since the fight are for nobody farther off.
    private bool IsPressedInFight(BaseCharacterEntity enemy) =>
        !autoCombat && Time.Now - _pressedAt < LongBreath && HasFoughtSince(_rowBegunAt) && !IsWithin(enemy, CloseFight);

    /// <summary>The key goes from one enemy to the next that is seen, and to game only if nobody hostile is.</summary>
    protected override bool IsWorthChoosing(BaseCharacterEntity enemy) =>
        !IsGameInFight(enemy)
        && !(IsTooStrongToSeek(enemy) && !IsHunting(enemy) && !IsHuntingFriend(enemy) && IsHunted()) // one press too many would wake a chief, too
        && (IsHunting(enemy) || IsHuntingFriend(enemy) || IsInPicture(enemy) && !(IsHarmless(enemy) && (HasFoughtSince(Time.Now - PeaceAfterFight) || EnemyEntityDetector.characters.Exists(IsHostileInPicture))));

    // A wolf behind the next hill keeps no skill from being wasted on a hare, but whoever presses the attack right before one means it, and an
    // archer does from as far as he shoots. So he goes from one deer to the next. Who has pressed on since a fight still means his foes.
    private BaseCharacterEntity? FindGameBefore(bool isForSkill)
    {
        if (isForSkill && HasJustFought)
            return null; // it would be gone when the next foe comes
        var reach = IsRangeWeapon() ? FindReachInFight() : CloseFight;
        return Time.Now - _lastHunted < Breath || HasFoughtSince(_rowBegunAt) || IsAtWork ? null
            : FindMostUrgent(enemy => IsHarmless(enemy) && IsWithin(enemy, reach) && IsAhead(enemy) && MayBeMeant(enemy)) ?? FindGameSeen(MathF.Max(reach, ToGame));
    }

    // From then on it is marked like everybody else.
    private BaseCharacterEntity? TakeAim(bool isForSkill)
    {
        if (FindMark() is { } mark)
            return mark;
        if (FindGameBefore(isForSkill) is not { } game)
            return null;
        NoteSoughtGame();
        Mark(game);
        return game;
    }

    // At the side of the picture, beside a wolf behind his back, or after a fight: who still presses then means what he sees.
    private BaseCharacterEntity? FindGameSeen(float reach)
    {
        if (HasFoughtSince(Time.Now - LongBreath) || IsAnybodyHostileNear(isOnlyAhead: true))
            return null;
        var (found, least) = ((BaseCharacterEntity?)null, (IsUnwanted: true, Distance: float.PositiveInfinity));
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists() || enemy.IsHideOrDead() || !IsHarmless(enemy) || !IsAttackable(enemy) || !IsWithin(enemy, reach) || !MayBeMeant(enemy) || !IsSeen(enemy))
                continue;
            var rank = (!IsWantedGame(enemy), Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position));
            if (rank.CompareTo(least) < 0)
                (found, least) = (enemy, rank);
        }
        return found;
    }

    // Right after a fight, or with guards behind the next wall, nobody wants a hare that no quest asks for, unless he hunts already or it sits
    // at his feet.
    private bool MayBeMeant(BaseCharacterEntity game) =>
        !IsLeftInPeace(game)
        && (IsWithin(game, CloseFight)
            || IsWantedGame(game)
            || _lastStruck is { } last && IsHarmless(last)
            || !HasFoughtSince(Time.Now - PeaceAfterFight) && !IsAnybodyHostileNear(isOnlyAhead: false));

    private bool IsHostileInPicture(BaseCharacterEntity enemy) =>
        enemy.Exists() && !enemy.IsHideOrDead() && !IsHarmless(enemy) && IsAttackable(enemy) && IsInPicture(enemy);

    // Nobody means a wolf behind his back when a hare sits beside him.
    private bool IsAnybodyHostileNear(bool isOnlyAhead)
    {
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy.Exists()
                && !IsHarmless(enemy)
                && !enemy.IsHideOrDead()
                && IsAttackable(enemy)
                && IsWithin(enemy, HostileGround)
                && (!isOnlyAhead || IsAhead(enemy)))
                return true;
        }
        return false;
    }

    private bool IsFoeSeenFarOff()
    {
        var reach = MathF.Max(lockAttackTargetDistance, PlayingCharacterEntity!.GetAttackDistance(false));
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, FarthestFight, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is BaseMonsterCharacterEntity beast
                && !beast.IsHideOrDead()
                && (!IsHarmless(beast) || IsWithin(beast, FarthestThreat) && IsAhead(beast))
                && !IsWithin(beast, reach)
                && IsAttackable(beast)
                && IsSeen(beast))
                return true;
        }
        return false;
    }

    // Himself, or only his name above the grass.
    private bool IsSeen(BaseCharacterEntity enemy) =>
        IsInPicture(enemy) && (IsSeen(enemy.OpponentAimTransform.Position) || IsSeen(enemy.CharacterUiTransform.Position));

    // What stands between the lens and the character vanishes.
    private bool IsSeen(Vector3 place)
    {
        if (CacheGameplayCameraController.CameraTransform is not { } camera)
            return false;
        var way = place - camera.Position;
        var vanishing = MathF.Min(Vector3.Distance(camera.Position, EntityTransform.Position), way.Length());
        return !Physics.Raycast(
            camera.Position + way.Normalized() * vanishing, way.Normalized(), way.Length() - vanishing, out _,
            CurrentGameInstance.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore);
    }

    private bool IsWithin(BaseGameEntity enemy, float distance) =>
        Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position) < distance;

    private bool IsInPicture(BaseCharacterEntity enemy) =>
        CacheGameplayCameraController.Camera is { } camera ? camera.Contains(enemy.OpponentAimTransform.Position) : IsAhead(enemy);

    // In the picture, or before the character's feet.
    private bool IsAhead(BaseCharacterEntity enemy)
    {
        var way = (enemy.EntityTransform.Position - EntityTransform.Position) with { Y = 0 };
        if (way.Length() < Touching)
            return true;
        way = way.Normalized();
        return Vector3.Dot(way, EntityTransform.Forward) > Ahead
            || CacheGameplayCameraController.CameraTransform is { } camera
            && Vector3.Dot(way, (camera.Forward with { Y = 0 }).Normalized()) > Ahead;
    }
}
