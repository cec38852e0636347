/*
 * Carries a character through one frame. UpdateMovement reads water and ground, lets FindWay pick
 * a direction, settles jump and fall, and joins walking, swimming and platform speed into one
 * displacement for EntityMovement.Move. AfterMovementUpdate has to follow it, since it publishes
 * the state from the direction and ground flags left in the fields. UpdateRotation steps the yaw
 * separately.
 */
using Engine.Space;

namespace Torvane;

// A frame of movement: what to walk toward, how fast, up or down, and the move itself.
public partial class BuiltInEntityMovementFunctions3D
{
    private const float OnCorner = 0.02f;

    private Vector3 _target;
    /// <summary>
    /// Horizontal along a path, in all three dimensions toward _clientTargetPosition, and 0 under
    /// plain input, where Walk doesn't ask for it.
    /// </summary>
    private float _targetDistance;

    public void UpdateMovement(float deltaTime)
    {
        // EndAt and GetPlatformVelocity divide by deltaTime. Leaving here also keeps a requested
        // jump for the next frame that has a length.
        if (deltaTime <= 0)
            return;
        var position = Entity.EntityTransform.Position;
        _isUnderWater = WaterCheck();
        _isGrounded = EntityMovement.GroundCheck();
        // Reads the time before this frame is added: with a delay of 0.01 and frames of 0.02, the
        // first frame off the ground isn't airborne, the second is.
        var isAirborne = !_isGrounded && !_isUnderWater && _airborneElapsed >= Settings.airborneDelay;
        _airborneElapsed = _isGrounded ? 0 : _airborneElapsed + deltaTime;

        FindWay(position);
        if (Entity.IsOwnerClientOrOwnedByServer && _turn.IsLookApplied && _moveDirection != Vector3.Zero && Entity.TurnsToItsWay && Entity.CanTurn())
            _turn.Face(_moveDirection);
        // Only the direction is dropped. NavPaths stays, so the walk goes on once the entity may
        // move again.
        if (!Entity.CanMove())
        {
            _moveDirection = Vector3.Zero;
            _applyingJumpForce = _isJumping = false;
        }
        _isJumping = _isJumping && Entity.CanJump();
        _tempExtraMovementState = Entity.ValidateExtraMovementState(_tempMovementState, _tempExtraMovementState);
        // Nobody walks while a jump winds up. This is read before UpdateJump, so a jump without
        // wind-up keeps its walking speed.
        var maxMoveSpeed = _applyingJumpForce ? 0 : Entity.GetMoveSpeed(_tempMovementState, _tempExtraMovementState);

        // Falling gathers speed frame by frame: at gravity 9.81 and frames of 0.1 it grows by
        // 0.981 m/s each, down to the limit. UpdateJump comes later, so gravity takes nothing from
        // the launch speed in its first frame.
        _verticalVelocity = _isGrounded || _isUnderWater || Settings.useRootMotionForFall
            ? 0
            : MathF.Max(_verticalVelocity - CalculateGravity() * deltaTime, -CalculateMaxFallVelocity());
        UpdateJump(deltaTime);
        if (!isAirborne)
            _velocityBeforeAirborne = Vector3.Zero;

        var velocity = Vector3.Zero;
        var keepsVelocity = Settings.doNotChangeVelocityWhileAirborne;
        // With keepsVelocity nobody steers in the air. isAirborne dates from before UpdateJump, so
        // the frame of the launch still walks and stores the velocity that the flight keeps.
        if (_pauseMovementCountDown <= 0 && _moveDirection != Vector3.Zero && !(isAirborne && keepsVelocity))
        {
            velocity = Walk(position, maxMoveSpeed, deltaTime);
            UpdateDetour(position, deltaTime);
        }
        else
        {
            CurrentMoveSpeed = 0;
        }
        UpdatePause(deltaTime);
        if ((isAirborne || _airborneElapsed > 0) && keepsVelocity)
            velocity = _velocityBeforeAirborne;
        if (IsMovedByAnimation(isAirborne))
            velocity = Vector3.Zero;
        // Set after the animation check, which therefore clears only the horizontal part.
        velocity.Y = _isUnderWater ? Swim(position, maxMoveSpeed, deltaTime) : _verticalVelocity;

        var platform = GetPlatformVelocity(deltaTime);
        // Presses the body onto the ground, but not against a rising platform. UpdateJump clears
        // _isGrounded at the launch, so a jump isn't held back.
        if (_isGrounded && platform.Y <= 0 && !_isUnderWater)
            velocity.Y -= Settings.stickGroundForce;
        EntityMovement.Move((velocity + platform) * deltaTime);
        _currentInput = Entity.SetInputRotation(_currentInput, Entity.EntityTransform.Rotation);
        // A request lasts one frame. A jump that has begun to wind up lives on in
        // _applyingJumpForce.
        _acceptedJump = _isJumping = false;
        _previouslyAirborne = isAirborne;
    }

    public void AfterMovementUpdate()
    {
        if (CanPredictMovement())
        {
            var state = _moveDirection != Vector3.Zero ? _tempMovementState : MovementState.None;
            if (_isUnderWater)
                state |= MovementState.IsUnderWater;
            // A gap shorter than the delay still shows as grounded, so small bumps don't flicker
            // into a fall.
            if (_isGrounded || _airborneElapsed < Settings.airborneDelay)
                state |= MovementState.IsGrounded;
            // Written back too, so the next frame starts from this state if no new input comes.
            _tempMovementState = MovementState = state;
            ExtraMovementState = _sendingJump
                ? _extraMovementStateWhenJump
                : Entity.ValidateExtraMovementState(state, _tempExtraMovementState);
        }
        else if (HasNavPaths)
        {
            MovementState |= MovementState.Forward;
        }
        _previouslyExtraMovementState = ExtraMovementState;
    }

    public void UpdateRotation(float deltaTime)
    {
        _turn.Update(deltaTime, Entity.TurnsSwiftly);
        EntityMovement.RotateY(_turn.Angle);
    }

    /// <summary>
    /// Compares the submerged share of the body with the threshold: 2 m tall, feet at 0 and surface
    /// at 1.5 gives 0.75, which just counts as under water by default. A body without height never
    /// does.
    /// </summary>
    private bool WaterCheck()
    {
        if (!_waterCollider.Exists())
            return false;
        var body = EntityMovement.GetBounds();
        return body.Size.Y > 0 && (_waterCollider.Bounds.Max.Y - body.Min.Y) / body.Size.Y >= Settings.underWaterThreshold;
    }

    /// <summary>
    /// A path goes before _clientTargetPosition, and that before the input. Sets _moveDirection,
    /// _target and _targetDistance for the rest of the frame.
    /// </summary>
    private void FindWay(Vector3 position)
    {
        _targetDistance = 0;
        if (HasNavPaths && _isUnderWater && _knownGround is not null)
            _knownGround = -1; // on the other shore he looks for the way from there
        if (HasNavPaths && !_isUnderWater && _knownGround is { } known && known != Navigation.Version)
        {
            // Noted before the search, because SetMovePaths may return without finding a way and
            // would otherwise be called again every frame.
            _knownGround = Navigation.Version;
            SetMovePaths(_destination, true); // something came that may stand in his way
        }
        while (HasNavPaths)
        {
            _target = NavPaths!.Peek();
            _moveDirection = (_target - position).Normalized();
            _tempMovementState |= MovementState.Forward;
            // Height is left out, so a corner somewhat above or below the feet can still be
            // reached.
            _targetDistance = ((_target - position) with { Y = 0 }).Length();
            if (_targetDistance >= Settings.stoppingDistance)
                return;
            // With the default 0.1, a corner 0.05 away is taken off but still walked to in this
            // frame; one 0.01 away gives way to the next corner at once.
            NavPaths.Dequeue();
            _aside = null;
            if (NavPaths.Count == 0)
            {
                StopMoveFunction();
                _moveDirection = Vector3.Zero;
                return;
            }
            // Who stands right on a corner goes on at once: along a bent fence there are many, and frames may be long.
            if (_targetDistance > OnCorner)
                return;
        }
        if (_clientTargetPosition is { } target)
        {
            _target = target;
            _moveDirection = (target - position).Normalized();
            _targetDistance = Vector3.Distance(target, position);
            if (_targetDistance >= 0.01f)
                return;
            _clientTargetPosition = null;
            StopMoveFunction();
            _moveDirection = Vector3.Zero;
        }
        else
        {
            _moveDirection = _inputDirection.Normalized();
            _target = position + _moveDirection;
        }
    }

    private void UpdateJump(float deltaTime)
    {
        // An accepted jump starts regardless of pause and ground; a local one needs both to allow
        // it.
        if (_acceptedJump || _pauseMovementCountDown <= 0 && _isGrounded && _isJumping)
        {
            _sendingJump = true;
            _extraMovementStateWhenJump = _tempExtraMovementState;
            // If the force comes in this same frame, the next one off the ground counts as
            // airborne without the delay.
            _airborneElapsed = Settings.airborneDelay;
            Entity.PlayJumpAnimation();
            _applyingJumpForce = true;
            _applyJumpForceCountDown = Settings.applyJumpForceMode switch
            {
                ApplyJumpForceMode.ApplyAfterFixedDuration => Settings.applyJumpForceFixedDuration,
                ApplyJumpForceMode.ApplyAfterJumpDuration => (Entity.Model as IJumppableModel)?.GetJumpAnimationDuration() ?? 0,
                _ => 0,
            };
        }
        if (!_applyingJumpForce)
            return;
        // The starting frame counts too: a duration of 0.25 with frames of 0.1 launches in the
        // third.
        _applyJumpForceCountDown -= deltaTime;
        if (_applyJumpForceCountDown > 0)
            return;
        _applyingJumpForce = _isGrounded = false;
        // For a height of 2 and gravity 9.81 this is the root of 39.24, about 6.26 m/s.
        var speed = CalculateJumpVerticalSpeed();
        if (!Settings.useRootMotionForJump)
            _verticalVelocity = speed;
        EntityMovement.OnJumpForceApplied(speed);
        Entity.OnJumpForceApplied(speed);
    }

    private Vector3 Walk(Vector3 position, float maxMoveSpeed, float deltaTime)
    {
        // Flattened before normalizing, so a target higher up doesn't slow the walk.
        var direction = (_moveDirection with { Y = 0 }).Normalized();
        if (Angles.Between(direction, Entity.EntityTransform.Forward) > 120)
            maxMoveSpeed *= Settings.backwardMoveSpeedRate;
        CurrentMoveSpeed = CalculateCurrentMoveSpeed(maxMoveSpeed, deltaTime);
        if (HasNavPaths || _clientTargetPosition is not null)
            EndAt(_targetDistance, deltaTime);
        _velocityBeforeAirborne = direction * CurrentMoveSpeed;

        _currentInput = Entity.SetInputMovementState(_currentInput, _tempMovementState);
        // On a path the corner itself is the input, otherwise the place where this step should
        // end.
        _currentInput = Entity.SetInputPosition(_currentInput, HasNavPaths ? _target : position + _velocityBeforeAirborne * deltaTime);
        _currentInput = Entity.SetInputIsKeyMovement(_currentInput, !HasNavPaths);
        return _velocityBeforeAirborne;
    }

    // A pause shows a character that stands.
    private void UpdatePause(float deltaTime)
    {
        if (!Entity.IsOwnerClientOrOwnedByServer)
            return;
        var isCrawling = _tempExtraMovementState == ExtraMovementState.IsCrawling;
        var wasCrawling = _previouslyExtraMovementState == ExtraMovementState.IsCrawling;
        // The first case that fits wins, landing before crawling. It runs after Walk, so a new
        // pause holds the character from the next frame on.
        if (_isGrounded && _previouslyAirborne)
            _pauseMovementCountDown = Settings.landedPauseMovementDuration;
        else if (_isGrounded && isCrawling && !wasCrawling)
            _pauseMovementCountDown = Settings.beforeCrawlingPauseMovementDuration;
        else if (_isGrounded && wasCrawling && !isCrawling)
            _pauseMovementCountDown = Settings.afterCrawlingPauseMovementDuration;
        else if (_pauseMovementCountDown > 0)
            _pauseMovementCountDown -= deltaTime;
        if (_pauseMovementCountDown > 0)
            _tempMovementState &= ~(MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right);
    }

    private float Swim(Vector3 position, float maxMoveSpeed, float deltaTime)
    {
        // Walk is done by now, so this adds a rise without changing the horizontal speed.
        if (Settings.autoSwimToSurface)
            _moveDirection.Y = 1;
        if (_moveDirection.Y == 0 || !_waterCollider.Exists())
            return 0;
        CurrentMoveSpeed = maxMoveSpeed * (_lagMoveSpeedRate ?? 1);
        // The height of the feet at which just enough of the body is submerged: surface 10, height
        // 2 and threshold 0.75 give 8.5.
        var surface = _waterCollider.Bounds.Max.Y - EntityMovement.GetBounds().Size.Y * Settings.underWaterThreshold;
        // Divided by Y because the rise is only that share of the speed: 0.1 m to go at Y 0.5
        // allows a distance of 0.2. Above that height the distance is negative and EndAt makes the
        // speed 0.
        if (_moveDirection.Y > 0)
            EndAt((surface - position.Y) / _moveDirection.Y, deltaTime);
        var velocity = _moveDirection.Y * CurrentMoveSpeed;
        if (!HasNavPaths)
            _currentInput = Entity.SetInputYPosition(_currentInput, position.Y + velocity * deltaTime);
        return velocity;
    }

    /// <summary>The last step doesn't go past its end.</summary>
    private void EndAt(float distance, float deltaTime)
    {
        // With 0.05 m left and a frame of 0.02 s, at most 2.5 m/s.
        CurrentMoveSpeed = MathF.Min(CurrentMoveSpeed, distance / deltaTime);
        if (CurrentMoveSpeed < 0.01f)
            CurrentMoveSpeed = 0;
    }

    private Vector3 GetPlatformVelocity(float deltaTime)
    {
        if (_isUnderWater || _groundedTransform is not { } platform || !platform.GameObject.Exists())
            return Vector3.Zero;
        var velocity = (platform.Position - _previousPlatformPosition) / deltaTime;
        // Remembered for the next difference. OnControllerColliderHit sets it on a new platform,
        // so stepping on gives no leap.
        _previousPlatformPosition = platform.Position;
        return velocity;
    }
}
