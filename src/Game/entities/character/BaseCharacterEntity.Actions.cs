/*
 * Checks each request for an action and hands it to the component that carries it out. A starter
 * first asks whether this process controls the entity, then runs the matching validation, and
 * returns false without starting the action if either fails. Attacks and skills also end a running
 * charge on their way. The delay between actions stands apart: no starter here consults it.
 */
namespace Torvane;

/// <summary>Attacks, skills, reloads and charges begin here, on the process that controls the character.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Negative infinity makes the time passed infinite, so the first action never has to wait.
    /// </summary>
    protected double _lastActionTime = double.NegativeInfinity;

    public bool CanDoNextAction() => Time.UnscaledNow - _lastActionTime >= ACTION_DELAY;

    /// <summary>
    /// Tests and claims the turn in one step. A refused try leaves the old time standing, so asking
    /// repeatedly does not lengthen the wait.
    /// </summary>
    public bool UpdateLastActionTime()
    {
        if (!CanDoNextAction())
            return false;
        _lastActionTime = Time.UnscaledNow;
        return true;
    }

    public bool Attack(ref bool isLeftHand)
    {
        if (!IsOwnerClientOrOwnedByServer || !ValidateAttack(ref isLeftHand, out var weapon))
            return false;
        // Read before StopCharge, as ending the charge may change the answer. Without a weapon the
        // fire type is null, which is not FireOnRelease, so the attack goes ahead.
        var isFired = weapon?.GetWeaponItem()?.FireType != FireType.FireOnRelease || ChargeComponent.WillDoActionWhenStopCharging;
        StopCharge();
        // The charge has ended by now, though the result is false.
        if (!isFired)
            return false;
        AttackComponent.Attack(isLeftHand);
        return true;
    }

    public bool StartCharge(ref bool isLeftHand)
    {
        if (!IsOwnerClientOrOwnedByServer || !ValidateAttack(ref isLeftHand, out var weapon))
            return false;
        if (weapon?.GetWeaponItem()?.FireType != FireType.FireOnRelease)
            return false;
        ChargeComponent.StartCharge(isLeftHand);
        return true;
    }

    public bool StopCharge()
    {
        if (!IsOwnerClientOrOwnedByServer || !ChargeComponent.IsCharging)
            return false;
        ChargeComponent.StopCharge();
        return true;
    }

    public bool Reload(bool isLeftHand)
    {
        if (!IsOwnerClientOrOwnedByServer || !ValidateReload(isLeftHand))
            return false;
        ReloadComponent.Reload(isLeftHand);
        return true;
    }

    public bool UseSkill(int dataId, bool isLeftHand, uint targetObjectId, AimPosition aimPosition)
    {
        if (!IsOwnerClientOrOwnedByServer || !ValidateUseSkill(dataId, isLeftHand, targetObjectId))
            return false;
        StopCharge();
        UseSkillComponent.UseSkill(dataId, isLeftHand, targetObjectId, aimPosition);
        return true;
    }

    public bool UseSkillItem(int itemIndex, bool isLeftHand, uint targetObjectId, AimPosition aimPosition)
    {
        if (!IsOwnerClientOrOwnedByServer || !ValidateUseSkillItem(itemIndex, isLeftHand, targetObjectId))
            return false;
        StopCharge();
        UseSkillComponent.UseSkillItem(itemIndex, isLeftHand, targetObjectId, aimPosition);
        return true;
    }

    public void InterruptCastingSkill() => UseSkillComponent.InterruptCastingSkill();

    public void ClearActionStates()
    {
        AttackComponent.ClearAttackStates();
        UseSkillComponent.ClearUseSkillStates();
        ReloadComponent.ClearReloadStates();
        ChargeComponent.ClearChargeStates();
    }
}
