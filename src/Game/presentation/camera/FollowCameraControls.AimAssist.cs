/*
 * Picks a target in the line of view and helps the player aim at it, each late frame before the
 * base places the camera. UpdateAimAssist casts a sphere from the camera's last pose and hands the
 * first acceptable hit to AimAt, which turns xRotation and yRotation or moves the cross-hair, as
 * the switches allow. It relies on the deltaTime that OnFrame takes.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Torvane;

public partial class FollowCameraControls
{
    // Critically damped over one frame, so much of the way is left.
    private const float CrossHairRest = 3 / 6.8f;

    /// <summary>
    /// Shared by all instances and refilled by each cast, so only the first count entries are
    /// valid, and hits beyond 64 find no room.
    /// </summary>
    private static readonly Hit[] aimAssistHits = new Hit[64];

    public bool enableAimAssist;
    public bool enableAimAssistX = true;
    public bool enableAimAssistY = true;
    public bool enableAimBot = true;
    public float aimAssistRadius = 0.5f;
    public float aimAssistMinDistanceFromFollowingTarget = 3;
    public float aimAssistDistance = 10;
    public int aimAssistLayerMask;
    public int aimAssistObstacleLayerMask;
    public float aimAssistXSpeed = 10;
    public float aimAssistYSpeed = 10;
    public float aimAssistMaxAngleFromFollowingTarget = 360;
    public Image? crossHair;

    /// <summary>Where the aim bot aims; the origin means nowhere.</summary>
    [RunTime] public Vector3 AimbotPostion;

    protected Hit aimAssistCastHit;

    public IAimAssistAvoidanceListener? AimAssistAvoidanceListener { get; set; }

    public void SetCrossHair(Image? image) => crossHair = image;

    public void SetAimAssist(bool on) => enableAimAssist = on;

    public void SetAimBot(bool on) => enableAimBot = on;

    public void SetScreenPoint(Image? crossHair, Vector3 position)
    {
        if (!crossHair.Exists() || Camera.Main is not { } camera || deltaTime <= 0)
            return;
        var wanted = camera.WorldToScreen(position);
        // About 0.44 of the distance is left after each call, whatever the frame's length: 100
        // pixels off becomes 44, then 19.
        crossHair.Transform.Position = wanted + (crossHair.Transform.Position - wanted) * CrossHairRest;
    }

    protected override void OnLateFrame()
    {
        // Comes before the base call, or the turned angles would show only a frame later.
        if (enableAimBot || enableAimAssist && isShoulderViewEnabled)
            UpdateAimAssist();
        base.OnLateFrame();
    }

    private void UpdateAimAssist()
    {
        var eye = CacheCameraTransform;
        var count = aimAssistLayerMask == 0
            ? 0
            : Physics.SphereCast(eye.Position, aimAssistRadius, eye.Forward, aimAssistDistance, aimAssistHits, aimAssistLayerMask);
        for (var i = 0; i < count; i++)
        {
            var hit = aimAssistHits[i];
            // The layer is a bit number: layer 3 with mask 8 gives 1, an obstacle. It must be in
            // aimAssistLayerMask too, or the cast passes it by.
            if ((aimAssistObstacleLayerMask >> hit.GameObject.Layer & 1) != 0)
                return;
            if (AimAssistAvoidanceListener.Exists() && AimAssistAvoidanceListener.AvoidAimAssist(hit) || !IsInFront(hit))
                continue;
            aimAssistCastHit = hit;
            AimAt(hit.Collider.Bounds.Centre);
            return;
        }
        if (crossHair.Exists())
            crossHair.Transform.Position = new Vector3(Screen.Width / 2, Screen.Height / 2, 0);
        AimbotPostion = Vector3.Zero;
    }

    private bool IsInFront(Hit hit)
    {
        var from = target.Exists() ? target.Position : CacheCameraTransform.Position;
        var way = hit.Point - from;
        // With a minimum of zero or more, a way of no length is refused before it is normalised.
        return way.Length() > aimAssistMinDistanceFromFollowingTarget
            && Angles.Between(CacheCameraTransform.Forward, way.Normalized()) <= aimAssistMaxAngleFromFollowingTarget;
    }

    private void AimAt(Vector3 point)
    {
        if (enableAimAssist)
        {
            var wanted = Angles.ToEuler(Angles.LookRotation((point - CacheCameraTransform.Position).Normalized()));
            // X is the pitch, not the sideways turn. At 0.02 s a speed of 10 gives a share of 0.2.
            if (enableAimAssistX)
                xRotation = Angles.Lerp(xRotation, wanted.X, aimAssistXSpeed * deltaTime);
            if (enableAimAssistY)
                yRotation = Angles.Lerp(yRotation, wanted.Y, aimAssistYSpeed * deltaTime);
        }
        if (!enableAimBot)
            return;
        AimbotPostion = point;
        SetScreenPoint(crossHair, point);
    }
}
