namespace Torvane;

/// <summary>How the left hand holds a type of weapon or a shield, whatever the rest of the body does.</summary>
public partial struct WieldWeaponAnimations : IWeaponAnims
{
    public WeaponType? weaponType;
    public ActionState idleState;

    /// <summary>Of who has nobody to fight; without it the arm hangs as if it were empty.</summary>
    public ActionState restState;
    public WieldMoveStates moveStates;
    public WieldMoveStates sprintStates;
    public WieldMoveStates walkStates;
    public ActionState crouchIdleState;
    public WieldMoveStates crouchMoveStates;
    public ActionState crawlIdleState;
    public WieldMoveStates crawlMoveStates;
    public ActionState swimIdleState;
    public WieldMoveStates swimMoveStates;
    public ActionState jumpState;
    public ActionState fallState;
    public ActionState landedState;
    public ActionState hurtState;
    public ActionState deadState;
    public ActionState pickupState;

    public readonly WeaponType? Data => weaponType;
}
