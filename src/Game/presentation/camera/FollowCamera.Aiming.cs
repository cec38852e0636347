/*
 * Switches between walking and aiming over the shoulder. AimTigger flips isShoulderViewEnabled
 * first, because field of view and offset are both chosen by it.
 */
namespace Torvane;

public partial class FollowCamera
{
    private static readonly Vector3 aimingOffset = new(0, 1.6f, 1);
    private static readonly Vector3 walkingOffset = new(0, 1.6f, 0);

    public void AimTigger()
    {
        isShoulderViewEnabled = !isShoulderViewEnabled;
        SetCameraFOV();
        SetTargetoffer();
    }

    public void CancelAimTigger()
    {
        // AimTigger only toggles, so unchecked a cancel while walking would start aiming.
        if (isShoulderViewEnabled)
            AimTigger();
    }

    public void SetCameraFOV() => targetCamera.FieldOfView = isShoulderViewEnabled ? FOVAiming : FOV;

    public void SetTargetoffer() => targetOffset = isShoulderViewEnabled ? aimingOffset : walkingOffset;

    public void SetShoulderView(Vector3 offset) => shoulderViewOffset = offset;
}
