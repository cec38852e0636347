/*
 * Copies a camera rig from a template and passes settings through to that copy. The template has
 * to be in place, by SetData or by its field, before Init makes the copy. Setup and Desetup only
 * remember and forget the character; the transform to follow is set separately, and each frame
 * hands it to the copy. The copy belongs to this component and goes when it goes.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Makes the gameplay camera from its template. Without one it does nothing, as in a world without a window.</summary>
public partial class DefaultGameplayCameraController : Component, IGameplayCameraController
{
    public FollowCameraControls? gameplayCameraPrefab;
    /// <summary>
    /// These four are only kept here. ShooterGameplayCameraController, which derives from this
    /// class, turns them into the layers for its aim assist.
    /// </summary>
    public bool aimAssistPlayer = true;
    public bool aimAssistMonster = true;
    public bool aimAssistBuilding;
    public bool aimAssistHarvestable;

    public BasePlayerCharacterEntity? PlayerCharacterEntity { get; protected set; }

    public FollowCameraControls? CameraControls { get; protected set; }

    public Camera? Camera => CameraControls.Exists() ? CameraControls.targetCamera : null;

    public Transform? CameraTransform => CameraControls.Exists() ? CameraControls.CacheCameraTransform : null;

    public Transform? FollowingEntityTransform { get; set; }

    /// <summary>
    /// Until Init has made the copy, this and the settings below read as zero or false, and what is
    /// written to them is dropped without an error. So set them after Init.
    /// </summary>
    public Vector3 TargetOffset { get => CameraControls?.targetOffset ?? default; set => CameraControls?.targetOffset = value; }

    /// <summary>
    /// Goes through Camera, so a 0 here or in the two clip planes can also mean that the rig has no
    /// camera.
    /// </summary>
    public float CameraFov { get => Camera?.FieldOfView ?? 0; set => Camera?.FieldOfView = value; }

    public float CameraNearClipPlane { get => Camera?.Near ?? 0; set => Camera?.Near = value; }

    public float CameraFarClipPlane { get => Camera?.Far ?? 0; set => Camera?.Far = value; }

    public float MinZoomDistance { get => CameraControls?.minZoomDistance ?? 0; set => CameraControls?.minZoomDistance = value; }

    public float MaxZoomDistance { get => CameraControls?.maxZoomDistance ?? 0; set => CameraControls?.maxZoomDistance = value; }

    public float CurrentZoomDistance { get => CameraControls?.zoomDistance ?? 0; set => CameraControls?.zoomDistance = value; }

    public bool EnableWallHitSpring { get => CameraControls?.enableWallHitSpring ?? false; set => CameraControls?.enableWallHitSpring = value; }

    public bool UpdateRotation { get => CameraControls?.updateRotation ?? false; set => CameraControls?.updateRotation = value; }

    public bool UpdateRotationX { get => CameraControls?.updateRotationX ?? false; set => CameraControls?.updateRotationX = value; }

    public bool UpdateRotationY { get => CameraControls?.updateRotationY ?? false; set => CameraControls?.updateRotationY = value; }

    public bool UpdateZoom { get => CameraControls?.updateZoom ?? false; set => CameraControls?.updateZoom = value; }

    public virtual void SetData(
        FollowCameraControls? gameplayCameraPrefab,
        bool aimAssistPlayer,
        bool aimAssistMonster,
        bool aimAssistBuilding,
        bool aimAssistHarvestable
    )
    {
        this.gameplayCameraPrefab = gameplayCameraPrefab;
        this.aimAssistPlayer = aimAssistPlayer;
        this.aimAssistMonster = aimAssistMonster;
        this.aimAssistBuilding = aimAssistBuilding;
        this.aimAssistHarvestable = aimAssistHarvestable;
    }

    /// <summary>
    /// Without a template the controls stay null and the component switches itself off. Each call
    /// makes another copy and OnDestroyed removes only the last, so call it once.
    /// </summary>
    public virtual void Init()
    {
        if (gameplayCameraPrefab.Exists())
        {
            CameraControls = gameplayCameraPrefab.Copy(active: true);
            return;
        }
        Log.Warning($"`gameplayCameraPrefab` is empty, `{nameof(DefaultGameplayCameraController)}` component is disabling.");
        IsEnabled = false;
    }

    public virtual void Setup(BasePlayerCharacterEntity characterEntity) => PlayerCharacterEntity = characterEntity;

    /// <summary>
    /// The argument isn't looked at: whoever was set up is let go. The copy stays, with no target
    /// from the next frame on, and can serve another Setup.
    /// </summary>
    public virtual void Desetup(BasePlayerCharacterEntity? characterEntity)
    {
        PlayerCharacterEntity = null;
        FollowingEntityTransform = null;
    }

    /// <summary>
    /// Written anew in each frame, so a target set directly on the controls doesn't last.
    /// </summary>
    protected override void OnFrame() => CameraControls?.target = FollowingEntityTransform;

    protected override void OnDestroyed()
    {
        if (CameraControls.Exists())
            CameraControls.GameObject.Destroy();
    }
}
