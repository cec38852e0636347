namespace Torvane;

/// <summary>
/// Whoever uses a skill in a fight goes on with his weapon. After one that reaches far he runs up to nobody for that, beyond a few
/// steps: he waits until the weapon reaches, too, or fights who bites him meanwhile. When one enemy falls, the next who fights him takes
/// his place, from wherever that one shoots. He goes to nobody else.
/// </summary>
public partial class BrevantCharacterController
{
    private bool _isFightingOn;
    private bool _hasFelled;
    private BaseCharacterEntity? _foughtMeanwhile;
    private bool _wasAfterChosen; // when he used a skill on another

    public override void UpdateQueuedSkill()
    {
        var wasFighting = _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _);
        if (!UpdateRoll())
            base.UpdateQueuedSkill();
        _isFightingOn |= wasFighting && !_isFollowingTarget;
    }

    public override void UpdateFollowTarget()
    {
        GoOnAfterRoll(PlayingCharacterEntity!);
        if (_isRolling)
            return;
        ReturnToFight();
        if (_isFightingOn && !PlayingCharacterEntity!.IsPlayingActionAnimation())
            FightOn();
        ReturnToChosen(PlayingCharacterEntity!);
        EndAfterArrow();
        base.UpdateFollowTarget();
        FaceFoe(PlayingCharacterEntity!);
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

    private void FightOn()
    {
        TryGetAttackingEntity<BaseCharacterEntity>(out var enemy);
        _hasFelled = enemy?.IsHideOrDead() ?? _hasFelled && HasJustFought;
        if (_isFollowingTarget || _destination is not null || autoCombat || autoHarvest || IsShoulderViewEnabled || enemy is null && !_hasFelled)
        {
            _isFightingOn = _hasFelled = false;
            return;
        }
        var reach = _hasFelled ? EnemyEntityDetector.detectingRadius : FindReachInFight();
        var chosen = FindChosen();
        if (!_hasFelled && IsWithinReach(enemy!, reach))
            _isFollowingTarget = true;
        else if (chosen is not null && IsWithinReach(chosen, reach))
            FollowMark(chosen);
        else if (FindFighter(reach) is { } next)
            FightMeanwhile(next, chosen);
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
