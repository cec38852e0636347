/*
 * Walks an entity over the navigation mesh by steering an Agent, either along a path to a
 * destination or step by step from held keys. Orders only set the goal; EntityUpdate then sets the
 * speed, lets Predict work out states where this side moves the entity, and turns it. What an
 * owner does is gathered in _currentInput, which the synchronisation code sends and clears.
 * EntityAwake must run before anything else here, since it creates the agent that the other
 * methods use.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Walks on the map's navigation mesh. It neither jumps nor falls.</summary>
public partial class NavMeshEntityMovement : BaseNetworkedGameEntityComponent<BaseGameEntity>, IEntityMovementComponent
{
    public int obstacleAvoidanceWhileMoving = 2;
    public int obstacleAvoidanceWhileStationary;
    public MovementSecure movementSecure;

    /// <summary>From this distance on a client jumps to where the server has the entity.</summary>
    public float snapThreshold = 5;

    private YawTurn _turn;
    /// <summary>
    /// The input last sent, against which the next is compared. _currentInput gathers what has come
    /// since and is null just after sending.
    /// </summary>
    private EntityMovementInput? _oldInput;
    private EntityMovementInput? _currentInput;
    /// <summary>
    /// The state that is wished for; Predict has it validated before it becomes ExtraMovementState.
    /// </summary>
    private ExtraMovementState _tempExtraMovementState;
    /// <summary>
    /// Null while no key steers. It excludes _moveByDestination: setting either clears the other,
    /// and stopping clears both.
    /// </summary>
    private Vector3? _inputDirection;
    private bool _moveByDestination;

    public Agent CacheNavMeshAgent { get; private set; } = null!;

    BaseGameEntity IEntityMovement.Entity => Entity;

    public MovementState MovementState { get; private set; }

    public ExtraMovementState ExtraMovementState { get; private set; }

    public float StoppingDistance => CacheNavMeshAgent.StoppingDistance;

    public Vector2 Direction2D { get => new(0, -1); set { } }

    public float CurrentMoveSpeed => CacheNavMeshAgent.IsStopped ? 0 : CacheNavMeshAgent.Speed;

    /// <summary>
    /// Gates local orders and Predict. Messages don't pass through it, as their readers call
    /// SetMovePaths directly.
    /// </summary>
    private bool IsPredicting => Entity.IsMovedHere(movementSecure);

    public override void EntityAwake()
    {
        CacheNavMeshAgent = GetOrAdd<Agent>();
        // Starts from the yaw the entity was placed with, or the first RotateY would turn it away.
        _turn = YawTurn.At(CacheTransform.Euler.Y);
        _ownersWay = OwnersWay.Begin();
        StopMoveFunction();
    }

    public override void ComponentOnEnable() => CacheNavMeshAgent.IsEnabled = true;

    public override void ComponentOnDisable() => CacheNavMeshAgent.IsEnabled = false;

    public override void EntityOnDeath() => StopMove();

    public void StopMove()
    {
        // Marks the stop in the pending input for the server, while StopMoveFunction halts the
        // agent here.
        if (movementSecure == MovementSecure.ServerAuthoritative && _currentInput is not null)
            _currentInput = Entity.SetInputStop(_currentInput);
        StopMoveFunction();
    }

    public void KeyMovement(Vector3 moveDirection, MovementState movementState)
    {
        if (!Entity.CanMove())
            return;
        // Released keys clear only the direction, so a walk to a clicked destination goes on.
        if (moveDirection == Vector3.Zero)
        {
            _inputDirection = null;
            return;
        }
        if (!IsPredicting)
            return;
        _moveByDestination = false;
        _inputDirection = moveDirection;
        Drive(true);
        // Predict moves the agent itself while keys are held; a path still being followed would
        // pull it elsewhere.
        CacheNavMeshAgent.IsStopped = true;
    }

    public void PointClickMovement(Vector3 position)
    {
        if (IsPredicting)
            SetMovePaths(position);
    }

    public void SetExtraMovementState(ExtraMovementState extraMovementState)
    {
        if (Entity.CanMove() && IsPredicting)
            _tempExtraMovementState = extraMovementState;
    }

    public void SetLookRotation(Quaternion rotation)
    {
        if (!Entity.CanLookAbout() || !IsPredicting)
            return;
        _turn.Target = Angles.ToEuler(rotation).Y;
        // While this is false, Predict doesn't turn the target back toward the way walked.
        _turn.IsLookApplied = false;
    }

    public Quaternion GetLookRotation() => Angles.FromEuler(0, CacheTransform.Euler.Y, 0);

    /// <summary>
    /// Movement messages overwrite this with a rate of their own.
    /// </summary>
    public void SetSmoothTurnSpeed(float speed) => _turn.Speed = speed;

    public float GetSmoothTurnSpeed() => _turn.Speed;

    public void DodgeRoll(Vector3 position, float rollDistance, float rollDuration) => Log.Info("NotImplementedException DodgeRoll NavMesh");

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result)
    {
        if (Navigation.NearestPoint(fromPosition, findDistance, out result))
            return true;
        // On failure the caller still gets a usable point, the one it asked about, together with
        // false.
        result = fromPosition;
        return false;
    }

    public override void EntityUpdate()
    {
        var agent = CacheNavMeshAgent;
        // Set before Predict, which takes the length of a key step from it.
        agent.Speed = Entity.GetMoveSpeed();
        if (IsPredicting)
        {
            // IsOnMesh is asked first, so the remaining distance isn't read off the mesh. Walking
            // by keys counts as stationary here, because KeyMovement stops the agent.
            var isStationary = !agent.IsOnMesh || agent.IsStopped || agent.RemainingDistance <= agent.StoppingDistance;
            agent.Avoidance = isStationary ? obstacleAvoidanceWhileStationary : obstacleAvoidanceWhileMoving;
            Predict(agent);
        }
        else
        {
            agent.Avoidance = 0;
        }
        // Turning follows Predict, which may set a new target, and the rotation is put into the
        // input last, so that it holds this frame's yaw.
        _turn.Update(Time.Delta);
        RotateY();
        if (Entity.IsOwnerClient)
            _currentInput = Entity.SetInputRotation(_currentInput, CacheTransform.Rotation);
    }

    private void Predict(Agent agent)
    {
        var way = _inputDirection ?? agent.Velocity;
        // A direction of length 1 at speed 4 moves 0.08 in a frame of 0.02 seconds.
        if (_inputDirection is { } direction)
            agent.Move(direction * (agent.Speed * Time.Delta));
        MovementState = way == Vector3.Zero ? MovementState.IsGrounded : MovementState.Forward | MovementState.IsGrounded;
        if (_turn.IsLookApplied && Entity.CanTurn())
            _turn.Face(way);
        // Validated against the MovementState just worked out, so the order of the two matters.
        ExtraMovementState = Entity.ValidateExtraMovementState(MovementState, _tempExtraMovementState);
        if (!Entity.IsOwnerClient)
            return;
        _currentInput = Entity.SetInputMovementState(_currentInput, MovementState);
        _currentInput = Entity.SetInputExtraMovementState(_currentInput, ExtraMovementState);
        // Without keys or a destination no position is put into the input.
        if (_inputDirection is null && !_moveByDestination)
            return;
        _currentInput = Entity.SetInputIsKeyMovement(_currentInput, _inputDirection is not null);
        // With keys the server is told the place reached by now; with a click it is told the end
        // of the path and finds its own way there.
        _currentInput = Entity.SetInputPosition(_currentInput, _inputDirection is not null ? CacheTransform.Position : agent.Destination);
    }

    private void SetMovePaths(Vector3 position)
    {
        // The server refuses a path to whoever can't move; a pure client isn't held back here, so
        // it can follow what the server sends.
        if (Entity.IsServer && !Entity.CanMove())
            return;
        _moveByDestination = true;
        _inputDirection = null;
        Drive(true);
        CacheNavMeshAgent.IsStopped = false;
        CacheNavMeshAgent.SetDestination(position);
    }

    /// <summary>
    /// Records no input, unlike StopMove, so it also serves for setting up and for stops read from
    /// messages.
    /// </summary>
    private void StopMoveFunction()
    {
        _moveByDestination = false;
        _inputDirection = null;
        Drive(false);
        CacheNavMeshAgent.IsStopped = true;
    }

    // The direction is smoothed here.
    private void Drive(bool drivesPosition)
    {
        CacheNavMeshAgent.DrivesPosition = drivesPosition;
        // RotateY writes the rotation from _turn; an agent turning the entity as well would work
        // against it.
        CacheNavMeshAgent.DrivesRotation = false;
    }

    private void RotateY() => CacheTransform.Rotation = Angles.FromEuler(0, _turn.Angle, 0);
}
