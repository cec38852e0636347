/*
 * Turns the movement axes into a direction relative to the camera and moves the character's look
 * direction towards a goal. UpdateMovementInputs sets _moveDirection and _moveLookDirection; the
 * two SetTargetLookDirection methods turn _targetLookDirection through TurnTo, for walking or for
 * acting, and OnLateFrame applies it outside first person. Move sends direction, movement state
 * and extra movement to the character. OnFrame clears both states beforehand, while the toggles
 * last between frames.
 */
namespace Torvane;

/// <summary>Walking relative to the camera, and where the character looks.</summary>
public partial class ShooterPlayerCharacterController
{
    // Turned so far towards the aim, it may act.
    private const float ReadyAngle = 15;
    private const MovementState Directions = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;

    public ExtraMoveActiveMode sprintActiveMode;
    public ExtraMoveActiveMode walkActiveMode;
    public ExtraMoveActiveMode crouchActiveMode;
    public ExtraMoveActiveMode crawlActiveMode;

    /// <summary>The button for jumping only makes whoever crouches stand up.</summary>
    public bool unToggleCrouchWhenJump;
    public bool unToggleCrawlWhenJump;

    /// <summary>Looks where the camera does before it acts.</summary>
    public bool turnForwardWhileDoingAction = true;

    // Shares of the way per second; 0 turns at once.
    public float turnSpeed;
    public float turnSpeedWhileSprinting;
    public float turnSpeedWhileWalking;
    public float turnSpeedWhileCrouching;
    public float turnSpeedWhileCrawling;
    public float turnSpeedWhileSwimming;
    public float turnSpeedWhileDoingAction;

    private MovementState _movementState;
    private ExtraMovementState _extraMovementState;
    private Vector3 _moveDirection;
    private Vector3 _moveLookDirection;
    /// <summary>
    /// Starts as a unit vector, because a zero direction gives no rotation to turn from.
    /// </summary>
    private Vector3 _targetLookDirection = Vector3.UnitZ;
    private bool _toggleSprintOn;
    private bool _toggleWalkOn;
    private bool _toggleCrouchOn;
    private bool _toggleCrawlOn;

    /// <summary>
    /// First person always counts as Combat, so the look direction stays with the camera.
    /// </summary>
    public ControllerMode Mode => IsFps ? ControllerMode.Combat : mode;

    public float CurrentTurnSpeed
    {
        get
        {
            var character = PlayingCharacterEntity!;
            if (character.MovementState.HasFlag(MovementState.IsUnderWater))
                return turnSpeedWhileSwimming;
            return character.ExtraMovementState switch
            {
                ExtraMovementState.IsSprinting => turnSpeedWhileSprinting,
                ExtraMovementState.IsWalking => turnSpeedWhileWalking,
                ExtraMovementState.IsCrouching => turnSpeedWhileCrouching,
                ExtraMovementState.IsCrawling => turnSpeedWhileCrawling,
                _ => turnSpeed,
            };
        }
    }

    public virtual void UpdateMovementInputs()
    {
        PlayingCharacterEntity!.Pitch = _cameraEulerAngles.X;
        var isRaw = !InputManager.AimsByStick();
        var inputV = InputManager.GetAxis("Vertical", isRaw);
        var inputH = InputManager.GetAxis("Horizontal", isRaw);
        _moveDirection = _cameraForward * inputV + _cameraRight * inputH;
        if (_moveDirection != Vector3.Zero)
        {
            // Only swimmers go up and down.
            var pitch = _cameraEulerAngles.X;
            // A pitch above 180 stands for a negative angle: 330 becomes -30 and gives a height of
            // 0.33, while 45 gives -0.5.
            _moveDirection.Y = (pitch > 180 ? pitch - 360 : pitch) / -90;
        }
        // Taken without the height, so the look direction stays level even when a swimmer rises or
        // dives.
        _moveLookDirection = Mode == ControllerMode.Combat ? _cameraForward : _moveDirection with { Y = 0 };
        // Forward and right together are 1.41 long; length 1 makes a diagonal no stronger than a
        // straight line.
        _moveDirection = _moveDirection.Normalized();
    }

    /// <summary>True once it looks there and is free to act.</summary>
    public virtual bool SetTargetLookDirectionWhileDoingAction()
    {
        var character = PlayingCharacterEntity!;
        if (IsFps)
            return character.CanDoNextAction();
        // Prefers the camera's direction, then the walking direction; with neither, the present
        // one is already reached and only readiness counts.
        var wanted = turnForwardWhileDoingAction ? _cameraForward
            : _moveLookDirection != Vector3.Zero ? _moveLookDirection
            : _targetLookDirection;
        // TurnTo comes first in the condition so that the turn goes on even while the character
        // can't act yet.
        return TurnTo(wanted, turnSpeedWhileDoingAction) <= ReadyAngle && character.CanDoNextAction();
    }

    public virtual void SetTargetLookDirectionWhileMoving()
    {
        if (!IsFps && _moveDirection != Vector3.Zero)
            TurnTo(_moveLookDirection, CurrentTurnSpeed);
    }

    public static bool DetectExtraActive(string button, ExtraMoveActiveMode activeMode, ref bool toggle)
    {
        // Toggle flips only in the frame of the press; Hold copies the button. Another mode leaves
        // the flag as it was.
        if (activeMode == ExtraMoveActiveMode.Toggle)
            toggle ^= InputManager.GetButtonDown(button);
        else if (activeMode == ExtraMoveActiveMode.Hold)
            toggle = InputManager.GetButton(button);
        return toggle;
    }

    // How far it still has to turn.
    private float TurnTo(Vector3 direction, float speed)
    {
        if (speed <= 0)
        {
            _targetLookDirection = direction;
            return 0;
        }
        var wanted = Angles.LookRotation(direction);
        // Covers a share of the remaining way, so the turn slows as it nears the goal. With speed
        // 10 and 0.02 seconds a fifth goes per frame: 90 degrees become 72, and the ninth frame is
        // the first to get below 15.
        var turned = Angles.Slerp(Angles.LookRotation(_targetLookDirection), wanted, speed * Time.Delta);
        _targetLookDirection = Vector3.Transform(Vector3.UnitZ, turned);
        return Angles.Between(turned, wanted);
    }

    private void Move(BasePlayerCharacterEntity character, bool isBlocked)
    {
        if (_moveDirection != Vector3.Zero)
            HideNpcDialog();
        if (!isBlocked)
            UpdateJumpAndExtraMovement(character);
        if (_moveDirection != Vector3.Zero)
        {
            // A character facing its aim may walk sideways or backwards, so the state is worked
            // out from its facing; otherwise it turns to where it walks and forward is enough.
            _movementState |= mode == ControllerMode.Combat || _isAimming
                ? GameplayUtils.GetMovementStateByDirection(_moveDirection, character.MovementTransform.Forward)
                : MovementState.Forward;
        }
        character.KeyMovement(_moveDirection, _movementState);
        character.SetExtraMovementState(_extraMovementState);
        character.SetSmoothTurnSpeed(0);
    }

    private void UpdateJumpAndExtraMovement(BasePlayerCharacterEntity character)
    {
        if (InputManager.GetButtonDown("Jump"))
        {
            if (unToggleCrouchWhenJump && character.ExtraMovementState == ExtraMovementState.IsCrouching)
                _toggleCrouchOn = false;
            else if (unToggleCrawlWhenJump && character.ExtraMovementState == ExtraMovementState.IsCrawling)
                _toggleCrawlOn = false;
            else
                _movementState |= MovementState.IsJump;
            // The button is used up either way; sprinting and the others aren't read in this
            // frame.
            return;
        }
        // In the air the toggles are kept but not applied, so a toggled sprint resumes on landing.
        if (!character.MovementState.HasFlag(MovementState.IsGrounded))
            return;
        // The later one wins.
        if (DetectExtraActive("Sprint", sprintActiveMode, ref _toggleSprintOn))
            SetExtraMovement(ExtraMovementState.IsSprinting);
        if (DetectExtraActive("Walk", walkActiveMode, ref _toggleWalkOn))
            SetExtraMovement(ExtraMovementState.IsWalking);
        if (DetectExtraActive("Crouch", crouchActiveMode, ref _toggleCrouchOn))
            SetExtraMovement(ExtraMovementState.IsCrouching);
        if (DetectExtraActive("Crawl", crawlActiveMode, ref _toggleCrawlOn))
            SetExtraMovement(ExtraMovementState.IsCrawling);
    }

    private void SetExtraMovement(ExtraMovementState state)
    {
        // Clears the rivals too. If sprint is toggled on and crouch is pressed, sprinting is set
        // first, then the crouch test flips its flag and wins, leaving sprint off.
        _extraMovementState = state;
        _toggleSprintOn = state == ExtraMovementState.IsSprinting;
        _toggleWalkOn = state == ExtraMovementState.IsWalking;
        _toggleCrouchOn = state == ExtraMovementState.IsCrouching;
        _toggleCrawlOn = state == ExtraMovementState.IsCrawling;
    }

    /// <summary>At the point in the middle of the picture, unless the character looks elsewhere.</summary>
    private void UpdateAimPosition(BasePlayerCharacterEntity character)
    {
        var yaw = character.EntityTransform.Euler.Y;
        if (Mode == ControllerMode.Combat || turnForwardWhileDoingAction || MathF.Abs(yaw - _cameraEulerAngles.Y) < ReadyAngle)
        {
            character.AimPosition = character.GetAttackAimPosition(ref _isLeftHandAttacking, _aimTargetPosition);
            return;
        }
        // Keeps the character's own yaw and takes the camera's pitch, so the aim goes where the
        // body faces but as high as the player looks.
        var direction = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(character.EntityTransform.Euler with { X = _cameraEulerAngles.X }));
        character.AimPosition = character.GetAttackAimPositionByDirection(ref _isLeftHandAttacking, direction, aimToTargetIfExisted: false);
    }
}
