/*
 * Runs the local player's frame in a fixed order: cameras and buttons, the pointer, the view ray,
 * the target under it, movement input, the aim, actions and then movement. LookAhead fills the
 * _center and _camera fields that targeting, walking and aiming read, so it comes before them.
 * Input handling may outlive the frame and is started only if none is pending. OnLateFrame ends
 * the frame for the buttons and turns the character.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

public partial class ShooterPlayerCharacterController
{
    private Vector3 _centerOrigin;
    private Vector3 _centerDirection;
    /// <summary>
    /// Rays start at the camera but ranges are meant from the character, so this distance is added
    /// to them.
    /// </summary>
    private float _centerOriginToCharacterDistance;
    private Vector3 _cameraForward;
    private Vector3 _cameraRight;
    private Vector3 _cameraEulerAngles;

    protected override void OnFrame()
    {
        if (_pauseFireInputFrames > 0)
            _pauseFireInputFrames--;
        if (PlayingCharacterEntity is not { IsOwnerClient: true } character)
            return;
        UpdateCameras(character);
        UpdateInputStates(Time.Delta);
        // Elsewhere one walks on beside an open panel, but here the mouse can't serve both.
        var isUiOpen = UISceneGameplay?.IsBlockController() == true || UISendNavigationSetup.IsBlockController();
        UpdatePointer(character, isUiOpen);
        // Typing stops the controls but, unlike an open panel, leaves the mouse turning the view.
        var isBlocked = isUiOpen || Focus.IsTyping;
        SelectedEntity = null;
        UpdateCrosshair();
        _movementState = MovementState.None;
        _extraMovementState = ExtraMovementState.None;
        CameraRotationSpeedScale = DefaultCameraRotationSpeedScale;
        UpdateWeaponAbilityActivation(Time.Delta);
        LookAhead(character);

        if (ConstructingBuildingEntity.Exists())
            UpdateTarget_BuildMode(isBlocked);
        else
            UpdateTarget_BattleMode(isBlocked);
        if (isBlocked)
        {
            // UpdateMovementInputs is skipped, so last frame's direction would otherwise carry on
            // behind the panel.
            _moveDirection = Vector3.Zero;
            DeactivateWeaponAbility();
        }
        else
        {
            UpdateMovementInputs();
        }
        UpdateAimPosition(character);
        // Cleared before the inputs run: a call started now can reach Aimming without a pause, and
        // Move below reads what it set.
        _isAimming = false;
        if (!_updatingInputs)
            (ConstructingBuildingEntity.Exists() ? UpdateInputs_BuildMode(isBlocked) : UpdateInputs_BattleMode(isBlocked)).Forget();
        Move(character, isBlocked);
        // The new mode reaches the camera through UpdateCameras in the next frame.
        if (canSwitchViewMode && InputManager.GetButtonDown("SwitchViewMode"))
            viewMode = viewMode == ShooterControllerViewMode.Tps ? ShooterControllerViewMode.Fps : ShooterControllerViewMode.Tps;
    }

    protected override void OnLateFrame()
    {
        if (PlayingCharacterEntity is not { IsOwnerClient: true } character)
            return;
        // Under water the toggles are dropped, so one set before the dive doesn't come back on
        // land.
        if (character.MovementState.HasFlag(MovementState.IsUnderWater))
            _toggleSprintOn = _toggleWalkOn = _toggleCrouchOn = _toggleCrawlOn = false;
        _activateInput.OnLateUpdate();
        _pickupItemInput.OnLateUpdate();
        _reloadInput.OnLateUpdate();
        _exitVehicleInput.OnLateUpdate();
        _switchEquipWeaponSetInput.OnLateUpdate();
        // In first person the body follows the camera's yaw alone; otherwise it takes the
        // direction that TurnTo has moved towards its goal.
        character.SetLookRotation(
            ViewMode == ShooterControllerViewMode.Fps ? Angles.FromEuler(0, _cameraEulerAngles.Y, 0) : Angles.LookRotation(_targetLookDirection));
    }

    private void UpdateInputStates(float deltaTime)
    {
        _activateInput.OnUpdate(deltaTime);
        _pickupItemInput.OnUpdate(deltaTime);
        _reloadInput.OnUpdate(deltaTime);
        _exitVehicleInput.OnUpdate(deltaTime);
        _switchEquipWeaponSetInput.OnUpdate(deltaTime);
    }

    private void UpdateCameras(BasePlayerCharacterEntity character)
    {
        var camera = CacheGameplayCameraController;
        CacheMinimapCameraController.FollowingEntityTransform = character.CameraTargetTransform;
        CacheMinimapCameraController.FollowingGameplayCameraTransform = camera.CameraTransform;
        if (character.IsDead())
        {
            Rest();
            // Stored only in the first dead frame: Fps is kept, then viewMode becomes Tps, and
            // later frames don't overwrite the stored Fps with it.
            _viewModeBeforeDead ??= viewMode;
            viewMode = ShooterControllerViewMode.Tps;
        }
        else if (_viewModeBeforeDead is { } before)
        {
            viewMode = before;
            _viewModeBeforeDead = null;
        }
        if (viewMode != _dirtyViewMode)
            UpdateViewMode();
        var isFps = viewMode == ShooterControllerViewMode.Fps;
        camera.TargetOffset = CameraTargetOffset;
        camera.EnableWallHitSpring = !isFps;
        camera.FollowingEntityTransform = isFps ? character.FpsCameraTargetTransform : character.CameraTargetTransform;
    }

    protected override void Rest()
    {
        base.Rest();
        ForceWeaponAbilityOff();
    }

    // The mouse turns the view at any time, so its pointer shows only while a panel needs it.
    private void UpdatePointer(BasePlayerCharacterEntity character, bool isUiOpen)
    {
        var camera = CacheGameplayCameraController;
        var isTurning = InputManager.IsPhone ? InputManager.GetButton("CameraRotate") : !isUiOpen;
        Mouse.IsLocked = !InputManager.IsPhone && !isUiOpen;
        camera.UpdateRotation = false;
        camera.UpdateRotationX = isTurning;
        // The axes are switched apart so that a character who can't turn can still look up and
        // down.
        camera.UpdateRotationY = isTurning && character.CanTurn();
        camera.UpdateZoom = !isUiOpen;
    }

    private void LookAhead(BasePlayerCharacterEntity character)
    {
        var position = character.EntityTransform.Position;
        if (CacheGameplayCameraController.Camera is { } camera)
        {
            camera.ViewportToRay(new Vector2(0.5f, 0.5f), out _centerOrigin, out _centerDirection);
            var transform = camera.Transform;
            // Flattened and brought back to length 1, so that forward and sideways weigh the same
            // at any usual pitch; looking 60 degrees down would leave a forward of only 0.5.
            _cameraForward = (transform.Forward with { Y = 0 }).Normalized();
            _cameraRight = (transform.Right with { Y = 0 }).Normalized();
            _cameraEulerAngles = transform.Euler;
        }
        else
        {
            var transform = character.EntityTransform;
            (_centerOrigin, _centerDirection) = (character.CameraTargetTransform.Position, transform.Forward);
            (_cameraForward, _cameraRight, _cameraEulerAngles) = (transform.Forward, transform.Right, transform.Euler);
        }
        _centerOriginToCharacterDistance = Vector3.Distance(_centerOrigin, position);
    }
}
