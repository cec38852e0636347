namespace Torvane;

// Steps that the animation makes itself.
public partial class BuiltInEntityMovementFunctions3D
{
    /// <summary>From the animated body: how far its animation has just moved it, before it is turned.</summary>
    public void OnAnimatorMove(Vector3 motion)
    {
        var state = MovementState;
        var times = 1;
        if (!Settings.useRootMotionWhileNotMoving || state.HasDirectionMovement() || state.Has(MovementState.IsJump))
        {
            var isGrounded = state.Has(MovementState.IsGrounded);
            times = (isGrounded ? Settings.useRootMotionForMovement : Settings.useRootMotionForAirMovement) ? 1 : 0;
            if (state.Has(MovementState.IsUnderWater) && Settings.useRootMotionUnderWater)
                times++;
        }
        if (times > 0 && motion != Vector3.Zero)
            EntityMovement.Move(Vector3.Transform(motion, Entity.EntityTransform.Rotation) * times);
    }

    private bool IsMovedByAnimation(bool isAirborne) =>
        (isAirborne ? Settings.useRootMotionForAirMovement : Settings.useRootMotionForMovement) || _isUnderWater && Settings.useRootMotionUnderWater;
}
