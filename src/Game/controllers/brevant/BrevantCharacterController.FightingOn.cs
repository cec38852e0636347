namespace Torvane;

/// <summary>
/// Whoever is attacked strikes back, unless the player steers him, has sent him somewhere or lets him work. So neither steps nor a roll,
/// a kill or the end of a way leave him standing idle. He runs up to nobody for that, beyond a few steps, but to whoever has just hit him
/// and to the next who fights him when one has fallen. After a skill he goes on with his weapon, also if his foe doesn't fight.
/// </summary>
public partial class BrevantCharacterController
{
    private const double HandsOff = 0.15; // seconds; whoever changes keys steers on

    private double _sentElsewhereAt = double.NegativeInfinity;
    private bool _isInFight; // from the first blow on, whoever struck it, until nobody is after him
    private bool _isFightingOn;
    private bool _hasFelled;
    private BaseCharacterEntity? _foughtMeanwhile;
    private bool _wasAfterChosen; // when he used a skill on another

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
        _isInFight = !IsUnattended && (HasJustFought || Rival is not null) && (_isInFight || _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _));
        if (IsSentElsewhere())
            (_sentElsewhereAt, _isFightingOn, _hasFelled) = (Time.Now, false, false);
        else if (Time.Now - _sentElsewhereAt >= HandsOff && !PlayingCharacterEntity!.IsPlayingActionAnimation())
            FightOn();
        ReturnToChosen(PlayingCharacterEntity!);
        EndAfterArrow();
        base.UpdateFollowTarget();
        if (PlayingCharacterEntity is { } character) // a gate may have led him out of this world
            FaceFoe(character);
    }

    protected override void OnEnemyGone(IDamageableEntity enemy)
    {
        TellIfUnhurt(enemy);
        (_isFollowingTarget, _isFightingOn, _hasFelled) = (false, true, true);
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

    private bool IsSentElsewhere() =>
        IsSteering || _destination is not null || _placeAfterBlow is not null || _setsOutLate || !_isFollowingTarget && Errand.IsOnTheWay;

    private void FightOn()
    {
        TryGetAttackingEntity<BaseCharacterEntity>(out var last);
        _hasFelled = last?.IsHideOrDead() ?? _hasFelled && HasJustFought;
        _isFightingOn &= last is not null || _hasFelled;
        if (_isFollowingTarget && !(last is not null && IsLeftBehind(last)) || autoCombat || autoHarvest || IsShoulderViewEnabled || ConstructingBuildingEntity.Exists())
        {
            _isFightingOn = _hasFelled = false;
            return;
        }
        if (_queueUsingSkill.skill is not null || _isRollWanted || PlayingCharacterEntity!.IsInSafeArea || PlayingCharacterEntity.IsDead())
            return;
        var (reach, chosen) = (FindReachToStrikeBack(), FindChosen());
        if (_isFightingOn && !_hasFelled && last is not null && IsWithinReach(last, reach))
            _isFollowingTarget = true;
        else if (chosen is not null && (_isFightingOn || _isInFight && IsFoughtBy(chosen)) && IsWithinReach(chosen, reach) && CanStrike())
            FollowMark(chosen);
        else if ((_isInFight || _hasFelled) && FindFighter(reach) is { } next && IsAttacker(next) && CanStrike())
            FightMeanwhile(next, chosen);
        _isForOneArrow &= _owesArrow || !_isFollowingTarget;
    }

    // Who keeps his place shoots at whoever bites until that one is back.
    private bool IsLeftBehind(BaseCharacterEntity foe) => KeepsPlaceBefore(foe) && !IsWithinReach(foe, EnemyEntityDetector.detectingRadius);

    // Other players may only stand there.
    private bool IsAttacker(BaseCharacterEntity foe) => IsFoughtBy(foe) && (foe is BaseMonsterCharacterEntity || foe == Rival || foe == _choice.Foe);

    private float FindReachToStrikeBack() =>
        _isFollowingTarget ? CloseFight
        : Time.Now - _lastHit < Breath ? EnemyEntityDetector.detectingRadius
        : IsRangeWeapon() && _isForOneArrow && !_owesArrow ? CloseFight // until then each arrow is the player's own choice
        : _hasFelled ? EnemyEntityDetector.detectingRadius
        : FindReachInFight();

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
