namespace Torvane;

/// <summary>
/// Whoever is attacked strikes back, unless the player steers him or has sent him somewhere. So neither steps nor a roll,
/// a kill or the end of a way leave him standing idle, as long as the player takes part. For that he takes a few steps at most: who shoots at him from afar is only looked at.
/// After a skill he goes on with his weapon, also if his foe doesn't fight.
/// </summary>
public partial class BrevantCharacterController
{
    private const double HandsOff = 0.15; // seconds; whoever changes keys steers on

    private double _sentElsewhereAt = double.NegativeInfinity;
    private bool _isInFight; // from the first blow on, whoever struck it, until nobody is after him
    private bool _isFightingOn;
    private double _felledAt = double.NegativeInfinity;
    private readonly OwnGround _ownGround = new();
    private BaseCharacterEntity? _foughtMeanwhile;
    private bool _wasAfterChosen; // when he used a skill on another

    private bool HasFelled => _felledAt > double.NegativeInfinity;

    private bool HasJustFelled =>
        Time.Now - _felledAt < ShortBreath || Time.Now - _lastTurnedTo < ShortBreath && _lastStruck is { } struck && struck.IsHideOrDead();

    public override void UpdateQueuedSkill()
    {
        var wasFighting = _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _);
        UpdateMeant();
        if (!UpdateRoll())
            base.UpdateQueuedSkill();
        _isFightingOn |= wasFighting && !_isFollowingTarget;
    }

    public override void UpdateFollowTarget()
    {
        GoOnAfterRoll(PlayingCharacterEntity!);
        if (_isRolling)
            return;
        StepOut();
        _isInFight = !IsUnattended && (HasJustFought || Rival is not null) && (_isInFight || _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _));
        NotePart();
        if (IsSentElsewhere())
        {
            (_sentElsewhereAt, _isFightingOn, _felledAt) = (Time.Now, false, double.NegativeInfinity);
            _workPutDown = null;
        }
        else if (Time.Now - _sentElsewhereAt >= HandsOff && !PlayingCharacterEntity!.IsPlayingActionAnimation())
        {
            PutWorkDown(PlayingCharacterEntity);
            FightOn();
        }
        StayOnOwnGround();
        ReturnToChosen(PlayingCharacterEntity!);
        EndAfterArrow();
        base.UpdateFollowTarget();
        FaceFoe(PlayingCharacterEntity!);
    }

    protected override void OnEnemyGone(IDamageableEntity enemy)
    {
        TellIfUnhurt(enemy);
        (_isFollowingTarget, _isFightingOn, _felledAt) = (false, true, Time.Now);
        FightOn();
        // Nobody shoots at the dead.
        if (!_isFollowingTarget && PlayingCharacterEntity!.AttackComponent is HittingComponent { IsDrawing: true } shot)
            shot.PutArrowBack();
    }

    // It may have fallen by another's hand before the skill was used.
    protected override void OnSkillTargetGone(IDamageableEntity enemy)
    {
        if (_queueUsingSkill.skill is null)
            OnEnemyGone(enemy);
        else
            TellIfUnhurt(enemy);
    }

    // Also before he can set out, as while he is stunned.
    private bool IsSentElsewhere() =>
        IsSteering || _destination is not null || _placeAfterBlow is not null || _isLed && _sentFor is not null || !_isFollowingTarget && Errand.IsOnTheWay;

    private void FightOn()
    {
        if (AwaitsPlayer())
            return;
        TryGetAttackingEntity<BaseCharacterEntity>(out var last);
        if (!(last?.IsHideOrDead() ?? HasJustFought))
            _felledAt = double.NegativeInfinity;
        else if (last is not null && !HasFelled)
            _felledAt = Time.Now;
        _isFightingOn &= last is not null || HasFelled;
        if (_isFollowingTarget && !(last is not null && IsLeftBehind(last)) || autoCombat || autoHarvest || IsShoulderViewEnabled || ConstructingBuildingEntity.Exists())
        {
            (_isFightingOn, _felledAt) = (false, double.NegativeInfinity);
            return;
        }
        if (_queueUsingSkill.skill is not null || _isRollWanted || PlayingCharacterEntity!.IsInSafeArea || PlayingCharacterEntity.IsDead())
            return;
        var (reach, chosen) = (FindReachToStrikeBack(), FindChosen());
        if (_isFightingOn && !HasFelled && last is not null && MayGoTo(last, reach))
            _isFollowingTarget = true;
        else if (chosen is not null && (_isFightingOn || _isInFight && IsFoughtBy(chosen)) && MayGoTo(chosen, reach) && CanStrike())
            FollowMark(chosen);
        else if ((_isInFight || HasFelled) && FindFighter(reach) is { } next && IsAttacker(next) && MayGoTo(next, reach) && CanStrike())
            FightMeanwhile(next, chosen);
        else if (Time.Now - _lastHit < Breath)
            TurnCharacterToEntity(FindFighter(float.PositiveInfinity));
        _isForOneArrow &= _owesArrow || !_isFollowingTarget;
    }

    // Who keeps his place shoots at whoever bites until that one is back.
    private bool IsLeftBehind(BaseCharacterEntity foe) => KeepsPlaceBefore(foe) && !IsWithinReach(foe, EnemyEntityDetector.detectingRadius);

    // Other players may only stand there.
    private bool IsAttacker(BaseCharacterEntity foe) => IsFoughtBy(foe) && (foe is BaseMonsterCharacterEntity || foe == Rival || foe == _choice.Foe);

    private float FindReachToStrikeBack() =>
        _isFollowingTarget ? CloseFight
        : !IsRangeWeapon() ? FindReachInFight()
        : Time.Now - _lastHit < Breath ? EnemyEntityDetector.detectingRadius
        : _isForOneArrow && !_owesArrow ? CloseFight // until then each arrow is the player's own choice
        : HasFelled ? EnemyEntityDetector.detectingRadius
        : FindReachInFight();

    private bool MayGoTo(BaseCharacterEntity foe, float reach) => IsWithinReach(foe, reach) && !IsOffOwnGround(foe);

    // Who goes from one foe to the next by himself would end up in the midst of their camp.
    private void StayOnOwnGround()
    {
        if (!_isInFight || IsSentElsewhere() || IsAttackHeld || !TryGetAttackingEntity<BaseCharacterEntity>(out var foe) || foe == _choice.Foe && _choice.IsPlayers)
            _ownGround.Begin(EntityTransform.Position);
        else if (_isFollowingTarget && IsOffOwnGround(foe))
            GiveUpHunt();
    }

    private bool IsOffOwnGround(BaseCharacterEntity foe)
    {
        if (autoCombat || autoHarvest || IsRangeWeapon() || _ownGround.Holds(foe.EntityTransform.Position))
            return false;
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        return !IsWithinReach(foe, reach);
    }

    // Until whom the player has chosen is back within reach.
    private void FightMeanwhile(BaseCharacterEntity next, BaseCharacterEntity? chosen)
    {
        FollowMark(next);
        _foughtMeanwhile = next;
        if (chosen is not null)
            _choice.LetStandIn(next);
    }

    private void ReturnToChosen(BasePlayerCharacterEntity character)
    {
        if (_isFollowingTarget
            && _queueUsingSkill.skill is null
            && SelectedGameEntity == _choice.StandIn
            && _choice.StandIn == _foughtMeanwhile
            && !character.IsPlayingActionAnimation()
            && TryGetAttackingEntity<BaseCharacterEntity>(out var enemy)
            && FindChosen() is { } chosen
            && chosen != enemy
            && IsWithinReach(chosen, FindReachInFight()))
            FollowMark(chosen);
    }

    private float FindReachInFight()
    {
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        return MathF.Max(reach, CloseFight);
    }
}
