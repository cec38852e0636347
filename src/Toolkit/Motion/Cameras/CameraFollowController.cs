namespace Toolkit;

/// <summary>Keeps the camera near a target and within bounds.</summary>
public class CameraFollowController : BaseCameraController
{
    private const float FarSquared = 0.5f;

    protected Transform? target;
    protected Vector3 offset;
    protected Vector3 minPosition = new(float.NegativeInfinity);
    protected Vector3 maxPosition = new(float.PositiveInfinity);

    public void Follow(Transform targetTransform, Vector3 offsetPosition, Vector3 offsetFocus)
    {
        (target, offset) = (targetTransform, offsetPosition);
        camera!.Transform.LocalPosition = targetTransform.Position + offsetPosition;
        camera.Transform.LookAt(targetTransform.Position + offsetFocus);
    }

    public void SetParent(Transform targetTransform) => camera!.Transform.SetParent(targetTransform);

    public void UnFollow()
    {
        if (target is not null && camera!.Transform.Parent == target)
            camera.Transform.SetParent(null);
        target = null;
    }

    public void SetFollowLimit(Vector3 minPos, Vector3 maxPos) => (minPosition, maxPosition) = (minPos, maxPos);

    public override void Process()
    {
        if (target is not { GameObject.IsDestroyed: false })
            return;
        var place = camera!.Transform;
        var wanted = CapPosition(target.Position + offset);
        var isFar = Vector3.DistanceSquared(place.Position, wanted) > FarSquared;
        place.Position = isFar ? Vectors.Lerp(place.Position, wanted, Time.Delta * 10) : wanted;
    }

    private Vector3 CapPosition(Vector3 cameraPosition) => new(
        Cap(cameraPosition.X, minPosition.X, maxPosition.X),
        Cap(cameraPosition.Y, minPosition.Y, maxPosition.Y),
        Cap(cameraPosition.Z, minPosition.Z, maxPosition.Z));

    // Bounds that were mixed up are no error.
    private static float Cap(float value, float least, float most) => value > most ? most : value < least ? least : value;
}
