/*
 * Runs a camera rig for the map, copied from a template of its own in Init. In each frame the rig
 * gets the transform to follow and, if the rotation setting yields one, a fixed direction. Both
 * transforms come in through their properties, not through Setup, and Desetup clears them.
 */
using Engine.Pictures;

namespace Torvane;

public partial class DefaultMinimapCameraController : Component, IMinimapCameraController
{
    public FollowCameraControls? minimapCameraPrefab;

    public FollowCameraControls? CameraControls { get; protected set; }

    public Camera? Camera => CameraControls.Exists() ? CameraControls.targetCamera : null;

    public Transform? CameraTransform => CameraControls.Exists() ? CameraControls.CacheCameraTransform : null;

    public Transform? FollowingEntityTransform { get; set; }

    public Transform? FollowingGameplayCameraTransform { get; set; }

    public virtual void SetData(FollowCameraControls? minimapCameraPrefab) => this.minimapCameraPrefab = minimapCameraPrefab;

    /// <summary>
    /// Without a template there is no copy, and the component switches itself off after a warning.
    /// </summary>
    public virtual void Init()
    {
        if (minimapCameraPrefab.Exists())
        {
            CameraControls = minimapCameraPrefab.Copy(active: true);
            return;
        }
        Log.Warning($"`minimapCameraPrefab` is empty, `{nameof(DefaultMinimapCameraController)}` component is disabling.");
        IsEnabled = false;
    }

    public virtual void Setup(BasePlayerCharacterEntity characterEntity) { }

    public virtual void Desetup(BasePlayerCharacterEntity? characterEntity)
    {
        FollowingEntityTransform = null;
        FollowingGameplayCameraTransform = null;
    }

    protected override void OnFrame()
    {
        if (!CameraControls.Exists())
            return;
        CameraControls.target = FollowingEntityTransform;
        // Both limits and the value itself get the same yaw, which leaves the rig no room to turn:
        // for a yaw of 90 all three are 90. Without a yaw they keep what they had.
        if (FindYaw() is { } yaw)
            CameraControls.minYRotation = CameraControls.maxYRotation = CameraControls.yRotation = yaw;
    }

    protected override void OnDestroyed()
    {
        if (CameraControls.Exists())
            CameraControls.GameObject.Destroy();
    }

    private float? FindYaw() => MinimapRotationSetting.CameraRotationMode switch
    {
        ECameraRotationMode.LockRotation => MinimapRotationSetting.LockYRotation,
        ECameraRotationMode.FollowCharacterRotation => FindYaw(FollowingEntityTransform),
        ECameraRotationMode.FollowGameplayCameraRotation => FindYaw(FollowingGameplayCameraTransform),
        _ => null,
    };

    /// <summary>
    /// Null, not 0, for a transform that is missing or whose object is gone, so that the map keeps
    /// its direction instead of jumping to north.
    /// </summary>
    private static float? FindYaw(Transform? transform) => transform is not null && transform.GameObject.Exists() ? transform.Euler.Y : null;
}
