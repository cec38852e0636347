namespace Toolkit;

/// <summary>Keeps a joint from turning too far: what goes beyond is taken back.</summary>
public class LimitedJointController : Component
{
    /// <summary>Degrees from rest that it must stay below.</summary>
    public float limitedAngle;

    /// <summary>How it rests, if not as it is at the beginning.</summary>
    public Vector3 forceOrigin;

    public bool Active;

    private Quaternion originRotation;
    private Quaternion lastRotation;

    protected override void OnCreated()
    {
        if (forceOrigin == Vector3.Zero)
            originRotation = Transform.LocalRotation;
        else
            (originRotation, Active) = (Angles.FromEuler(forceOrigin), false);
        lastRotation = originRotation;
    }

    protected override void OnLateFrame()
    {
        if (Active)
            Transform.LocalRotation = lastRotation = LimitedRotation(Transform.LocalRotation, originRotation, limitedAngle);
    }

    private Quaternion LimitedRotation(Quaternion current, Quaternion origin, float limitedAngle) =>
        Angles.Between(origin, current) < limitedAngle ? current : lastRotation;
}
