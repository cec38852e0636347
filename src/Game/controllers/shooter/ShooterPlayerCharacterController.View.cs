/*
 * Supplies the camera's distance, offset, lens and scope picture for the shoulder view and the
 * first person view. The field viewMode is the switch: the Camera properties read it through IsFps
 * at each access and choose between the fps and tps fields, so a new ViewMode changes their
 * results at once. The camera controller holds copies of the zoom and lens values, which
 * UpdateViewMode and UpdateCameraSettings hand over, so a changed field needs one of those calls
 * to reach it.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>Over the shoulder, through the eyes, or through a scope.</summary>
public partial class ShooterPlayerCharacterController
{
    public bool canSwitchViewMode;
    public ShooterControllerViewMode viewMode;

    /// <summary>
    /// With all three distances at 3 the shoulder view cannot be zoomed; a wider range needs a
    /// lower minimum or a higher maximum.
    /// </summary>
    public float tpsZoomDistance = 3;
    public float tpsMinZoomDistance = 3;
    public float tpsMaxZoomDistance = 3;
    public Vector3 tpsTargetOffset = new(0.75f, 1.25f, 0);
    public Vector3 tpsTargetOffsetWhileCrouching = new(0.75f, 0.75f, 0);
    public Vector3 tpsTargetOffsetWhileCrawling = new(0.75f, 0.5f, 0);
    public float tpsFov = 60;
    public float tpsNearClipPlane = 0.3f;
    public float tpsFarClipPlane = 1000;

    public float fpsZoomDistance;
    public Vector3 fpsTargetOffset;
    public Vector3 fpsTargetOffsetWhileCrouching = new(0, -0.25f, 0);
    public Vector3 fpsTargetOffsetWhileCrawling = new(0, -0.5f, 0);
    public float fpsFov = 40;
    public float fpsNearClipPlane = 0.01f;
    public float fpsFarClipPlane = 1000;

    /// <summary>What a scope shows.</summary>
    public Image? zoomCrosshairImage;

    // The view that the camera is set up for.
    private ShooterControllerViewMode _dirtyViewMode;
    private ShooterControllerViewMode? _viewModeBeforeDead;

    public virtual ShooterControllerViewMode ViewMode { get => viewMode; set => viewMode = value; }

    public virtual float CameraZoomDistance => IsFps ? fpsZoomDistance : tpsZoomDistance;

    /// <summary>
    /// The eye view returns fpsZoomDistance as minimum, maximum and current distance alike, which
    /// leaves nothing to zoom.
    /// </summary>
    public virtual float CameraMinZoomDistance => IsFps ? fpsZoomDistance : tpsMinZoomDistance;

    public virtual float CameraMaxZoomDistance => IsFps ? fpsZoomDistance : tpsMaxZoomDistance;

    /// <summary>
    /// Posture is looked at first, then the view: crouching over the shoulder gives (0.75, 0.75,
    /// 0), crouching in the eye view (0, -0.25, 0). Any other state, or no character, takes the
    /// standing offset.
    /// </summary>
    public virtual Vector3 CameraTargetOffset => PlayingCharacterEntity?.ExtraMovementState switch
    {
        ExtraMovementState.IsCrouching => IsFps ? fpsTargetOffsetWhileCrouching : tpsTargetOffsetWhileCrouching,
        ExtraMovementState.IsCrawling => IsFps ? fpsTargetOffsetWhileCrawling : tpsTargetOffsetWhileCrawling,
        _ => IsFps ? fpsTargetOffset : tpsTargetOffset,
    };

    public virtual float CameraFov => IsFps ? fpsFov : tpsFov;

    public virtual float CameraNearClipPlane => IsFps ? fpsNearClipPlane : tpsNearClipPlane;

    public virtual float CameraFarClipPlane => IsFps ? fpsFarClipPlane : tpsFarClipPlane;

    public virtual float CurrentCameraFov
    {
        get => CacheGameplayCameraController.CameraFov;
        set => CacheGameplayCameraController.CameraFov = value;
    }

    public virtual float DefaultCameraRotationSpeedScale =>
        CameraRotationSpeedScaleSetting.GetCameraRotationSpeedScaleByKey(defaultCameraRotationSpeedScaleSaveKey, 1);

    public virtual float CameraRotationSpeedScale
    {
        get => CacheGameplayCameraController.CameraRotationSpeedScale;
        set => CacheGameplayCameraController.CameraRotationSpeedScale = value;
    }

    /// <summary>
    /// Reads the state from the image's object instead of keeping a flag, so without an image it is
    /// false and setting it does nothing.
    /// </summary>
    public virtual bool ShowZoomCrosshair
    {
        get => zoomCrosshairImage.Exists() && zoomCrosshairImage.GameObject.ActiveSelf;
        set
        {
            if (zoomCrosshairImage.Exists() && zoomCrosshairImage.GameObject.ActiveSelf != value)
                zoomCrosshairImage.GameObject.SetActive(value);
        }
    }

    private bool IsFps => viewMode == ShooterControllerViewMode.Fps;

    public virtual void InitialZoomCrosshair()
    {
        if (zoomCrosshairImage.Exists())
            (zoomCrosshairImage.KeepsAspect, zoomCrosshairImage.TakesPointer) = (true, false);
    }

    public virtual void SetZoomCrosshairSprite(Sprite sprite)
    {
        if (zoomCrosshairImage.Exists())
            zoomCrosshairImage.Sprite = sprite;
    }

    /// <summary>
    /// Also tells the character's model which view is on, so lens and model change together;
    /// without a character just the lens is set.
    /// </summary>
    public virtual void UpdateCameraSettings()
    {
        var camera = CacheGameplayCameraController;
        camera.CameraFov = CameraFov;
        camera.CameraNearClipPlane = CameraNearClipPlane;
        camera.CameraFarClipPlane = CameraFarClipPlane;
        PlayingCharacterEntity?.ModelManager.SetIsFps(IsFps);
    }

    /// <summary>
    /// Does all of UpdateCameraSettings and resets the zoom too. The limits are set before the
    /// current distance, so that the new distance meets the range of its own view and not that of
    /// the last one.
    /// </summary>
    public virtual void UpdateViewMode()
    {
        _dirtyViewMode = viewMode;
        UpdateCameraSettings();
        var camera = CacheGameplayCameraController;
        camera.MinZoomDistance = CameraMinZoomDistance;
        camera.MaxZoomDistance = CameraMaxZoomDistance;
        camera.CurrentZoomDistance = CameraZoomDistance;
    }
}
