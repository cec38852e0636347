using Engine.Space;

namespace Torvane;

/// <summary>Also turns behind the character while it walks, if the player wants that.</summary>
public partial class WUQFollowCameraControls : FollowCameraControls
{
    // Nearer to straight ahead the character walks towards the camera, which then stays.
    private const float InFront = 30;
    private const float InFrontAgain = 340;

    public float autoRotateSmoothing = 0.5f;
    public bool autoRotateEnabled;

    protected Mover? controller;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!target.Exists() || !target.GameObject.Exists())
            return;
        // Another one, once the character sits on a horse.
        if (!controller.Exists() || controller.Transform != target.Parent)
            controller = target.Parent?.GameObject.Get<Mover>();
        if (!controller.Exists() || !IsAutoRotating() || !IsMoving(controller.Velocity))
            return;
        var share = Time.Delta * autoRotateSmoothing;
        var seen = Vector3.Transform(CacheCameraTransform.Position - target.Position, Quaternion.Conjugate(target.Rotation));
        var side = Angles.Wrap(MathF.Atan2(seen.X, seen.Z) * 180 / MathF.PI);
        if (side is > InFront and < InFrontAgain)
            yRotation = Angles.Lerp(yRotation, target.Euler.Y, share);
        xRotation = Angles.Lerp(xRotation, startXRotation, share);
    }

    // An unknown mode changes nothing.
    private bool IsAutoRotating()
    {
        var mode = CameraAutoRotationSetting.CameraAutoRotationMode;
        if (mode == ECameraAutoRotationMode.AutoRotation)
            autoRotateEnabled = true;
        else if (mode == ECameraAutoRotationMode.LockRotation)
            autoRotateEnabled = false;
        return autoRotateEnabled;
    }

    private static bool IsMoving(Vector3 velocity) => (velocity with { Y = 0 }).Length() > 0.00001f;
}
