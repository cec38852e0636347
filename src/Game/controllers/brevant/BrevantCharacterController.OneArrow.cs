using Engine.Devices;

namespace Torvane;

/// <summary>
/// With a bow each press of the attack is one arrow, and so the next is the player's own choice. Who still holds the key after that one,
/// has clicked on his foe or used a skill on him has begun a fight and shoots on, also once he lets go.
/// </summary>
public partial class BrevantCharacterController
{
    private bool _isForOneArrow = true;
    private bool _owesArrow;
    private bool _isStringFree;

    private bool IsAttackHeld => _isMouseAttack || InputManager.GetKey(AttackKey) || InputManager.GetButton("Attack");

    public override void SetTarget(ITargetableEntity? entity, TargetActionType targetActionType, bool checkControllerMode)
    {
        _isForOneArrow &= !checkControllerMode;
        if (checkControllerMode)
        {
            SendToFoe();
            _workPutDown = null;
            LeaveOthersAlone(entity);
        }
        base.SetTarget(entity, targetActionType, checkControllerMode);
    }

    private void OweArrow(BaseCharacterEntity? mark)
    {
        (_isForOneArrow, _owesArrow) = (_isForOneArrow || !IsShootingOn(), true);
        SendByPress(mark);
    }

    // Whoever presses V then wants more arrows, not less.
    private bool IsShootingOn() =>
        (_isFollowingTarget || _isFightingOn) && TryGetAttackingEntity<BaseCharacterEntity>(out var foe) && !foe.IsHideOrDead() && IsFoughtBy(foe);

    // One that was drawn already when the key went down isn't the one that was asked for.
    private void NoteArrow()
    {
        var isAttacking = PlayingCharacterEntity!.AttackComponent.IsAttacking;
        if (isAttacking && _isStringFree)
            _owesArrow = _isSentToFoe = false;
        _isStringFree |= !isAttacking;
    }

    private void EndAfterArrow()
    {
        if (!_isForOneArrow || !_isFollowingTarget || autoCombat || !IsRangeWeapon() || !TryGetAttackingEntity<BaseCharacterEntity>(out _))
            return;
        NoteArrow();
        if (_owesArrow)
            return;
        if (!IsAttackHeld)
            _isFollowingTarget = _isFightingOn = false;
        else if (!PlayingCharacterEntity!.AttackComponent.IsAttacking)
            _isForOneArrow = false;
    }
}
