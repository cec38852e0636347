namespace Torvane;

/// <summary>How a character moves and fights with one type of weapon. What is left out is as without it.</summary>
public partial struct WeaponAnimations : IWeaponAnims
{
    public WeaponType? weaponType;
    public AnimState idleState;
    public AnimState idleAimState;
    public MoveStates moveStates;
    public MoveStates sprintStates;
    public MoveStates walkStates;
    public AnimState crouchIdleState;
    public MoveStates crouchMoveStates;
    public AnimState crawlIdleState;
    public MoveStates crawlMoveStates;
    public AnimState swimIdleState;
    public MoveStates swimMoveStates;
    public AnimState jumpState;
    public AnimState fallState;
    public AnimState landedState;
    public ActionState hurtState;
    public AnimState deadState;
    public ActionState pickupState;
    public ActionState rightHandChargeState;
    public ActionState leftHandChargeState;
    public ActionAnimation[]? rightHandAttackAnimations;
    public ActionAnimation[]? leftHandAttackAnimations;
    public ActionAnimation rightHandReloadAnimation;
    public ActionAnimation leftHandReloadAnimation;
    public HolsterAnimation rightHandWeaponSheathingAnimation;
    public HolsterAnimation leftHandWeaponSheathingAnimation;

    /// <summary>How the arms carry it in states that aren't this record's own.</summary>
    public ActionState carryState;

    /// <summary>How the arms hold it while there is nobody to fight; the body stands as without it.</summary>
    public ActionState restState;

    public readonly WeaponType? Data => weaponType;
}
