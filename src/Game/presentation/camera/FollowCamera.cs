using System.Diagnostics.CodeAnalysis;
using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Places a camera behind what it follows, or over its shoulder while aiming, and before walls that stand between. It
/// reads no input; <see cref="FollowCameraControls"/> does.
/// </summary>
[HookOrder(LateFrame = 10)]
public partial class FollowCamera : Component
{
    private const float LeastDistance = 0.0001f;
    private const float AspectTolerance = 0.025f;

    // Degrees by which the target may sink in the picture where the ground raises the camera.
    private const float LeastLowering = 2;

    private const float SteepestView = 45; // by itself

    // Degrees down to which the view sinks after its target: farther, no sky would be left above a land.
    private const float LowestView = 14;

    public float FOV = 60;
    public float FOVAiming = 50;
    [AllowNull] public Camera targetCamera;

    public Transform? target;

    /// <summary>Along the camera's right axis, the target's upward axis and the camera's forward axis.</summary>
    public Vector3 targetOffset;

    /// <summary>How far to the right of its way the camera stands, as a share of the distance: the target would hide what it walks to.</summary>
    public float aside;

    /// <summary>Degrees that the camera looks above the target, or the ground would fill half of the picture.</summary>
    public float lift;

    /// <summary>Degrees that it looks down at most after a target that sinks in the picture where the ground raises the camera.</summary>
    public float maxLowering;

    public bool smoothFollow;
    public float followSmoothing = 10;
    public float xRotation;
    public float yRotation;
    public bool useTargetYRotation;
    public float zoomDistance = 10;
    public bool zoomByAspectRatio;
    public List<ZoomByAspectRatioSetting> zoomByAspectRatioSettings =
    [
        new(16, 9, 0.0001f),
        new(16, 10, 1.75f),
        new(3, 2, 3),
        new(4, 3, 5.5f),
        new(5, 4, 7),
    ];
    public Vector3 shoulderViewOffset = new(1, 0, -1.64f);
    public bool isShoulderViewEnabled;

    /// <summary>From the target to what is looked at in its place.</summary>
    protected Vector3 lookBeside;

    /// <summary>Metres by which the camera is nearer.</summary>
    protected float nearer;

    /// <summary>Degrees to the right of what is looked at and below it, which is seen left of the middle and above it.</summary>
    protected Vector2 lookPast;

    /// <summary>Degrees to the right of its way that it looks.</summary>
    protected float panned;

    /// <summary>Degrees by which the camera stands higher than the player wants.</summary>
    protected float raised;

    /// <summary>How much that counts, and not where the camera would look by itself.</summary>
    protected float lookShare;

    private GameObject? targetFollower;
    private Vector3 shown; // the target itself: while it aims one looks past it
    protected Vector3 targetPosition;
    private float targetYRotation;

    public bool IsShoulderViewEnabled => isShoulderViewEnabled;

    public Camera CacheCamera => targetCamera;

    [field: RunTime]
    public Transform CacheCameraTransform { get; set; } = null!;

    public void PrepareComponents()
    {
        if (!targetCamera.Exists())
            targetCamera = Get<Camera>()!;
        CacheCameraTransform = targetCamera.Transform;
        if (!targetFollower.Exists())
            targetFollower = new GameObject("_CameraTargetFollower");
    }

    protected override void OnCreated() => PrepareComponents();

    protected override void OnDestroyed() => targetFollower?.Destroy();

    protected override void OnLateFrame()
    {
        Follow();
        if (zoomByAspectRatio)
            ZoomByAspectRatio();
        if (zoomDistance == 0)
            zoomDistance = LeastDistance;
        if (targetCamera.IsOrthographic)
            targetCamera.OrthographicSize = zoomDistance;
        var yaw = useTargetYRotation ? targetYRotation : yRotation;
        var pitch = isShoulderViewEnabled ? xRotation : MathF.Max(xRotation, MathF.Min(xRotation + raised, SteepestView));
        var rotation = Angles.FromEuler(pitch, yaw, 0);
        if (enableWallHitSpring && !isShoulderViewEnabled)
            rotation = Angles.FromEuler(pitch + RiseBeforeSlope(rotation), yaw, 0);
        var wanted = isShoulderViewEnabled
            ? targetPosition + Vector3.Transform(shoulderViewOffset, rotation)
            : targetPosition + Vector3.Transform(new Vector3(aside, 0, -1), rotation) * (zoomDistance - nearer);
        targetCamera.Passed = null;
        var lowered = 0f;
        if (enableWallHitSpring)
        {
            var free = StayBeforeWalls(wanted, rotation);
            targetCamera.Passed = KeepPassing(targetCamera.Passed);
            wanted = StayAboveGround(free);
            var horizonLeft = Math.Clamp(LowestView - (pitch + rise - lift), 0, maxLowering);
            lowered = Math.Clamp(LookDown(wanted) - LookDown(free) - LeastLowering, 0, horizonLeft);
        }
        var view = isShoulderViewEnabled ? rotation : LookAtFeet(wanted, Angles.FromEuler(0, panned, 0) * rotation * Angles.FromEuler(lowered - lift, 0, 0));
        if (lookShare > 0)
            view = Quaternion.Slerp(view, LookPast(wanted), lookShare);
        CacheCameraTransform.SetPose(wanted + FindPush(), view);
        CacheCamera.Focus = shown;
    }

    private Quaternion LookPast(Vector3 place)
    {
        var way = targetPosition - place;
        return Angles.FromEuler(LookDown(place) + lookPast.Y, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI + lookPast.X, 0);
    }

    /// <summary>Degrees from a place down to the target.</summary>
    private float LookDown(Vector3 place)
    {
        var way = place - targetPosition;
        return MathF.Atan2(way.Y, (way with { Y = 0 }).Length()) * 180 / MathF.PI;
    }

    private void Follow()
    {
        if (!target.Exists() || !target.GameObject.Exists())
            return;
        var follower = targetFollower!.Transform;
        var position = smoothFollow
            ? Vectors.Lerp(follower.Position, target.Position, followSmoothing * Time.Delta)
            : target.Position;
        follower.SetPose(position, target.Rotation);
        targetYRotation = follower.Euler.Y;
        shown = position + follower.Up * targetOffset.Y;
        targetPosition = shown
            + CacheCameraTransform.Right * targetOffset.X
            + CacheCameraTransform.Forward * targetOffset.Z
            + lookBeside;
    }

    private void ZoomByAspectRatio()
    {
        var windowAspect = targetCamera.Aspect;
        zoomByAspectRatioSettings.Sort();
        foreach (var setting in zoomByAspectRatioSettings)
        {
            if (MathF.Abs(setting.Aspect - windowAspect) >= windowAspect * AspectTolerance)
                continue;
            zoomDistance = setting.zoomDistance;
            return;
        }
    }
}
