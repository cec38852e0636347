/*
 * Moves a body over a flat map by setting its velocity each update. Orders and messages leave a
 * waypoint, a target or a key direction; FindWay picks one of them, and UpdateMovement turns it
 * into speed and velocity. EntityUpdate then derives the movement states from the direction, but
 * only where this side moves the entity. An owner's steps are gathered in _currentInput for the
 * synchronisation code to send. EntityAwake has to come first, because it provides the body.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Moves over a flat map, straight to where it is told to go, and slides along what is in the way.</summary>
public partial class RigidBodyEntityMovement2D : BaseNetworkedGameEntityComponent<BaseGameEntity>, IEntityMovementComponent
{
    /// <summary>
    /// Targets from messages are followed this closely, much closer than stoppingDistance, so that
    /// copies don't stay behind by a visible gap.
    /// </summary>
    private const float Reached = 0.001f;

    /// <summary>So near a point counts as reached.</summary>
    public float stoppingDistance = 0.1f;
    public MovementSecure movementSecure;

    /// <summary>From this distance on a client jumps to where the server has the entity.</summary>
    public float snapThreshold = 5;

    private EntityMovementInput? _oldInput;
    private EntityMovementInput? _currentInput;
    /// <summary>
    /// The state wished for by keys or messages; it reaches MovementState only while there is a
    /// direction to move in.
    /// </summary>
    private MovementState _tempMovementState;
    private ExtraMovementState _tempExtraMovementState;
    private Vector2 _inputDirection;
    private Vector2 _moveDirection;
    private Vector2? _waypoint;
    /// <summary>
    /// A place from a message that is still to be walked to. It is used by clients for copies and
    /// by the server for key steps.
    /// </summary>
    private Vector2? _clientTargetPosition;
    /// <summary>
    /// Null means that the next walk starts slowly again.
    /// </summary>
    private float? _lagMoveSpeedRate;

    public Body CacheRigidbody2D { get; private set; } = null!;

    BaseGameEntity IEntityMovement.Entity => Entity;

    public float StoppingDistance => stoppingDistance;

    public MovementState MovementState { get; private set; }

    public ExtraMovementState ExtraMovementState { get; private set; }

    public Vector2 Direction2D { get; set; } = new(0, -1);

    public float CurrentMoveSpeed { get; private set; }

    public bool HasNavPaths => _waypoint is not null;

    /// <summary>
    /// Setting it puts Z back to 0, which keeps the entity in the plane.
    /// </summary>
    private Vector2 Place
    {
        get => new(CacheTransform.Position.X, CacheTransform.Position.Y);
        set => CacheTransform.Position = new Vector3(value, 0);
    }

    private bool IsPredicting => Entity.IsMovedHere(movementSecure);

    public override void EntityAwake()
    {
        // Without gravity, turning, bounce or friction, the velocity set in UpdateMovement decides
        // how the body moves until something blocks it.
        CacheRigidbody2D = GetOrAdd<Body>();
        (CacheRigidbody2D.UsesGravity, CacheRigidbody2D.keepsRotation) = (false, true);
        (CacheRigidbody2D.bounce, CacheRigidbody2D.friction) = (0, 0);
        _ownersWay = OwnersWay.Begin();
        EndPath();
    }

    public override void ComponentOnEnable() => CacheRigidbody2D.IsKinematic = false;

    public override void ComponentOnDisable() => CacheRigidbody2D.IsKinematic = true;

    /// <summary>
    /// Goals set under the former ownership would otherwise be walked on by the new one.
    /// </summary>
    protected override void OnSetOwnerClient(bool isOwnerClient)
    {
        base.OnSetOwnerClient(isOwnerClient);
        (_waypoint, _clientTargetPosition) = (null, null);
    }

    public override void EntityOnDeath() => StopMove();

    public void StopMove()
    {
        if (movementSecure == MovementSecure.ServerAuthoritative)
            _currentInput = Entity.SetInputStop(_currentInput);
        EndPath();
    }

    public void KeyMovement(Vector3 moveDirection, MovementState movementState)
    {
        if (!Entity.CanMove() || !IsPredicting)
            return;
        _tempMovementState = movementState;
        _inputDirection = new Vector2(moveDirection.X, moveDirection.Y);
        // A zero direction leaves the waypoint, so that keys at rest don't cancel a click.
        if (_inputDirection != Vector2.Zero)
            _waypoint = null;
    }

    public void PointClickMovement(Vector3 position)
    {
        if (Entity.CanMove() && IsPredicting)
            _waypoint = new Vector2(position.X, position.Y);
    }

    public void SetExtraMovementState(ExtraMovementState extraMovementState)
    {
        if (Entity.CanMove() && IsPredicting)
            _tempExtraMovementState = extraMovementState;
    }

    public void SetLookRotation(Quaternion rotation)
    {
        // On the way to a waypoint FindWay sets the direction itself each update and would
        // overwrite the look.
        if (!Entity.CanLookAbout() || !IsPredicting || HasNavPaths)
            return;
        // The rotated Z axis is taken as forward and its depth is dropped, so the result can be
        // shorter than 1.
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        Direction2D = new Vector2(forward.X, forward.Y);
    }

    public Quaternion GetLookRotation() => Angles.LookRotation(new Vector3(Direction2D, 0));

    public void SetSmoothTurnSpeed(float speed) { }

    public float GetSmoothTurnSpeed() => 0;

    public void DodgeRoll(Vector3 position, float rollDistance, float rollDuration) => Log.Info("NotImplementedException DodgeRoll 2D");

    /// <summary>
    /// A flat map has no ground to search for, so any point is accepted as it is.
    /// </summary>
    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result)
    {
        result = fromPosition;
        return true;
    }

    public override void EntityUpdate()
    {
        // Runs first because the states below depend on the _moveDirection it leaves.
        UpdateMovement(Time.Delta);
        // Here the states come from messages; only Forward is added while a waypoint is being
        // walked to.
        if (!IsPredicting)
        {
            if (HasNavPaths)
                MovementState |= MovementState.Forward;
            return;
        }
        MovementState = MovementState.IsGrounded | (_moveDirection == Vector2.Zero ? MovementState.None : _tempMovementState);
        // Written back so that standing still also clears the wish; the next walk has to set
        // Forward anew.
        _tempMovementState = MovementState;
        ExtraMovementState = Entity.ValidateExtraMovementState(MovementState, _tempExtraMovementState);
        // Standing still doesn't take back that it has been stopped.
        if (!Entity.IsOwnerClient || _moveDirection == Vector2.Zero)
            return;
        _currentInput = Entity.SetInputMovementState2D(_currentInput, MovementState);
        _currentInput = Entity.SetInputExtraMovementState(_currentInput, ExtraMovementState);
    }

    protected virtual void UpdateMovement(float deltaTime)
    {
        var place = Place;
        // FindWay sets _moveDirection as it goes, so the check of CanMove must follow it to have
        // the last word.
        var (target, distance) = FindWay(place);
        if (!Entity.CanMove())
            _moveDirection = Vector2.Zero;
        // A frame without time stops here as well, which keeps the division by deltaTime below
        // from meeting 0.
        if (_moveDirection == Vector2.Zero || deltaTime <= 0)
        {
            CacheRigidbody2D.Velocity = Vector3.Zero;
        }
        else
        {
            // At speed 4 a frame of 0.02 seconds covers 0.08. If only 0.05 is left, the speed
            // becomes 2.5; a distance of 0 means no end and leaves it at 4.
            CurrentMoveSpeed = CalculateCurrentMoveSpeed(Entity.GetMoveSpeed(), deltaTime);
            // The last step ends just there.
            if (distance > 0 && CurrentMoveSpeed * deltaTime > distance)
                CurrentMoveSpeed = distance / deltaTime;
            // Velocity is used instead of setting Place, so that the physics can let the body
            // slide along obstacles.
            CacheRigidbody2D.Velocity = new Vector3(_moveDirection * CurrentMoveSpeed, 0);
            if (Entity.IsOwnerClient)
            {
                // A waypoint is sent whole, key movement only as the place one step ahead.
                // IsKeyMovement tells the server which of the two it got.
                var next = HasNavPaths ? target : place + _moveDirection * CurrentMoveSpeed * deltaTime;
                _currentInput = Entity.SetInputPosition(_currentInput, new Vector3(next, 0));
                _currentInput = Entity.SetInputIsKeyMovement(_currentInput, !HasNavPaths);
            }
        }
        // Looking about doesn't take back that it has been stopped.
        if (Entity.IsOwnerClient)
            _currentInput = Entity.SetInputDirection2D(_currentInput, Direction2D) with { IsStopped = _currentInput?.IsStopped ?? false };
    }

    /// <summary>Sets the direction; the distance is 0 if the way has no end.</summary>
    private (Vector2 Target, float Distance) FindWay(Vector2 place)
    {
        // A waypoint comes before a target from a message, and both come before held keys.
        if (_waypoint is { } waypoint)
        {
            var way = waypoint - place;
            _tempMovementState |= MovementState.Forward;
            if (way.Length() < stoppingDistance)
            {
                EndPath();
                _moveDirection = Vector2.Zero;
                return (waypoint, 0);
            }
            // Normalize needs a way longer than 0, which holds as long as stoppingDistance is
            // above 0. The entity also faces where it goes.
            _moveDirection = Direction2D = Vector2.Normalize(way);
            return (waypoint, way.Length());
        }
        if (_clientTargetPosition is { } target)
        {
            var way = target - place;
            if (way.Length() >= Reached)
            {
                // Direction2D is left alone here, since the message that set the target brought
                // its own.
                _moveDirection = Vector2.Normalize(way);
                return (target, way.Length());
            }
            _clientTargetPosition = null;
            EndPath();
            _moveDirection = Vector2.Zero;
            return (target, 0);
        }
        // Tiny input counts as none. Anything more is brought to length 1, so (0.3, 0.4) walks as
        // fast as (0.6, 0.8).
        _moveDirection = _inputDirection.Length() > 1e-5f ? Vector2.Normalize(_inputDirection) : Vector2.Zero;
        return (place + _moveDirection, 0);
    }

    /// <summary>Where the server decides, the owner starts slowly, so that both are at the same place.</summary>
    private float CalculateCurrentMoveSpeed(float maxMoveSpeed, float deltaTime)
    {
        // Only an owner on a pure client, where the server has a say, starts slowly; everyone else
        // has full speed at once.
        if (Entity.IsServer || !Entity.IsOwnerClient || movementSecure == MovementSecure.NotSecure)
            return maxMoveSpeed;
        // The rate is carried from frame to frame, starting at 0 and growing with the round trip
        // time taken into account, until EndPath resets it.
        var rate = EntityMovementFunctions.SpeedUp(_lagMoveSpeedRate ?? 0, Entity.CurrentGameManager.Rtt, deltaTime);
        _lagMoveSpeedRate = rate;
        return rate * maxMoveSpeed;
    }

    /// <summary>
    /// Leaves _clientTargetPosition alone; those who want that dropped too must clear it
    /// themselves.
    /// </summary>
    private void EndPath() => (_waypoint, _lagMoveSpeedRate) = (null, null);

    // What judges ways takes the second number for height.
    private static Vector3 ToMap(Vector2 place) => new(place.X, 0, place.Y);
}
