namespace Torvane;

/// <summary>As on foot, but nothing presses it to the ground.</summary>
public partial class RigidBodyEntityMovement : CharacterControllerEntityMovement
{
    public override void EntityAwake()
    {
        settings.stickGroundForce = 0;
        base.EntityAwake();
    }
}
