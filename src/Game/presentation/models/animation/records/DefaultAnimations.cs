namespace Torvane;

/// <summary>What a character plays where neither its weapon nor its skill has something of its own.</summary>
public partial struct DefaultAnimations
{
    public AnimState idleState;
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
    public ActionState dazedState;
    public AnimState deadState;

    /// <summary>How whoever is called back gets up from where he fell.</summary>
    public ActionState riseState;
    public ActionState pickupState;
    public ActionState rightHandChargeState;
    public ActionState leftHandChargeState;
    public ActionAnimation[]? rightHandAttackAnimations;
    public ActionAnimation[]? leftHandAttackAnimations;
    public ActionAnimation rightHandReloadAnimation;
    public ActionAnimation leftHandReloadAnimation;
    public ActionState skillCastState;
    public ActionAnimation skillActivateAnimation;
    public HolsterAnimation rightHandWeaponSheathingAnimation;
    public HolsterAnimation leftHandWeaponSheathingAnimation;
    public HolsterAnimation leftHandShieldSheathingAnimation;

    /// <summary>How the arms carry what the model itself holds, whenever it doesn't stand.</summary>
    public ActionState carryState;
}
