namespace Torvane;

/// <summary>
/// Whoever uses a skill in a fight goes on with his weapon. After one that reaches far he runs up to nobody for that: he waits
/// until the weapon reaches, too.
/// </summary>
public partial class BrevantCharacterController
{
    private bool _isFightingOn;

    public override void UpdateQueuedSkill()
    {
        var wasFighting = _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _);
        if (!UpdateRoll())
            base.UpdateQueuedSkill();
        _isFightingOn |= wasFighting && !_isFollowingTarget;
    }

    public override void UpdateFollowTarget()
    {
        if (_isFightingOn && !PlayingCharacterEntity!.IsPlayingActionAnimation())
            FightOn();
        base.UpdateFollowTarget();
    }

    private void FightOn()
    {
        if (_isFollowingTarget
            || autoCombat
            || autoHarvest
            || IsShoulderViewEnabled
            || !TryGetAttackingEntity<BaseCharacterEntity>(out var enemy)
            || enemy.IsHideOrDead())
        {
            _isFightingOn = false;
            return;
        }
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        _isFollowingTarget = OverlappedEntity(enemy, EntityTransform.Position, enemy.EntityTransform.Position, reach);
    }
}
