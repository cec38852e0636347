/*
 * Narrows the camera's field of view for a scope and widens it again. OnPreActivate and
 * OnPreDeactivate each begin a transition, which UpdateActivation then carries on frame by frame
 * until it reports Activated or Deactivated. ForceDeactivated skips the transition and puts the
 * view back at once. Setup has to come first, because everything acts on the view it finds there.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>A scope.</summary>
public partial class ZoomWeaponAbility : BaseWeaponAbility
{
    /// <summary>Transitions per second.</summary>
    public const float ZOOM_SPEED = 1.25f;

    private const byte HideSource = 1;

    public float zoomingFov = 20;
    public float cameraRotationSpeedScaleWhileZooming = 0.5f;

    /// <summary>Where the player's own choice is kept.</summary>
    public string cameraRotationSpeedScaleSaveKey = "";
    public bool disableRenderersOnZoom;

    /// <summary>Covers the view, which is then that of the character's eyes.</summary>
    public Sprite? zoomCrosshair;
    private float _currentZoomInterpTime;
    private float _currentZoomFov;
    private IZoomWeaponAbilityController? _zoomWeaponAbilityController;
    /// <summary>
    /// Null before the first activation, so that a ForceDeactivated until then leaves the view mode
    /// alone.
    /// </summary>
    private ShooterControllerViewMode? _preActivateViewMode;

    public float CameraRotationSpeedScale =>
        CameraRotationSpeedScaleSetting.GetCameraRotationSpeedScaleByKey(
            cameraRotationSpeedScaleSaveKey,
            cameraRotationSpeedScaleWhileZooming
        );

    public override bool ShouldDeactivateWhenReload => true;

    public override void Setup(BasePlayerCharacterController controller, CharacterItem weapon)
    {
        base.Setup(controller, weapon);
        // Null if this controller can't show a scope. The other steps then do nothing, and
        // UpdateActivation answers Deactivated.
        _zoomWeaponAbilityController = controller as IZoomWeaponAbilityController;
        _zoomWeaponAbilityController?.InitialZoomCrosshair();
    }

    public override void Desetup() => ForceDeactivated();

    public override void ForceDeactivated()
    {
        if (_zoomWeaponAbilityController is not { } view)
            return;
        // The view mode goes back before UpdateCameraSettings, which applies what is configured
        // for the mode in force.
        if (_preActivateViewMode is { } viewMode)
            view.ViewMode = viewMode;
        ShowCrosshair(view, false);
        view.UpdateCameraSettings();
        HideCharacter(false);
    }

    public override void OnPreActivate()
    {
        if (_zoomWeaponAbilityController is not { } view)
            return;
        // Has to be read before the switch to Fps below, or there would be no way back to the
        // former mode.
        _preActivateViewMode = view.ViewMode;
        if (zoomCrosshair.Exists())
        {
            view.ViewMode = ShooterControllerViewMode.Fps;
            view.SetZoomCrosshairSprite(zoomCrosshair);
        }
        StartTransition(view);
    }

    public override void OnPreDeactivate()
    {
        if (_zoomWeaponAbilityController is not { } view)
            return;
        // Done before the way back starts, because UpdateActivation heads for view.CameraFov,
        // which depends on the view mode.
        if (_preActivateViewMode is { } viewMode)
            view.ViewMode = viewMode;
        StartTransition(view);
    }

    public override WeaponAbilityState UpdateActivation(WeaponAbilityState state, float deltaTime)
    {
        if (_zoomWeaponAbilityController is not { } view)
            return WeaponAbilityState.Deactivated;
        switch (state)
        {
            case WeaponAbilityState.Activated:
                // Set again each frame, so a changed player's choice counts while the scope is in
                // use.
                view.CameraRotationSpeedScale = CameraRotationSpeedScale;
                break;
            case WeaponAbilityState.Activating:
                if (MoveFov(view, zoomingFov, deltaTime))
                    state = WeaponAbilityState.Activated;
                view.CameraRotationSpeedScale = CameraRotationSpeedScale;
                ShowCrosshair(view, zoomCrosshair.Exists());
                HideCharacter(true);
                break;
            case WeaponAbilityState.Deactivating:
                if (MoveFov(view, view.CameraFov, deltaTime))
                    state = WeaponAbilityState.Deactivated;
                ShowCrosshair(view, false);
                HideCharacter(false);
                break;
        }
        return state;
    }

    private void StartTransition(IZoomWeaponAbilityController view)
    {
        _currentZoomInterpTime = 0;
        // Starts from the field of view in force, so a transition broken off halfway turns round
        // without a jump.
        _currentZoomFov = view.CurrentCameraFov;
    }

    // Goes on from where it is each time, so it gets faster towards the end. True when it's there.
    private bool MoveFov(IZoomWeaponAbilityController view, float fov, float deltaTime)
    {
        _currentZoomInterpTime += deltaTime * ZOOM_SPEED;
        // From 60 to 20 with frames of 0.1 s, the weights are 0.125 and 0.25, giving 55 and then
        // 46.25. After 0.8 s the weight is 1, which lands exactly on the target.
        _currentZoomFov = float.Lerp(_currentZoomFov, fov, Math.Clamp(_currentZoomInterpTime, 0, 1));
        view.CurrentCameraFov = _currentZoomFov;
        if (_currentZoomInterpTime < 1)
            return false;
        _currentZoomInterpTime = 0;
        return true;
    }

    private static void ShowCrosshair(IZoomWeaponAbilityController view, bool isZooming)
    {
        view.ShowZoomCrosshair = isZooming;
        view.HideCrosshair = isZooming;
    }

    private void HideCharacter(bool isHidden)
    {
        // Showing passes the same source as hiding. Without a character being played there is
        // nothing to do.
        if (disableRenderersOnZoom && GameInstance.PlayingCharacterEntity is { } character)
            character.ModelManager.SetIsHide(HideSource, isHidden);
    }
}
