namespace Torvane;

/// <summary>The body that the shared movement moves.</summary>
public partial interface IBuiltInEntityMovement3D
{
    bool GroundCheck();

    void Move(Vector3 motion);

    void RotateY(float yAngle);

    void OnJumpForceApplied(float verticalVelocity);

    Bounds GetBounds();
}
