using Engine.Space;

namespace Torvane;

/// <summary>
/// Walking, jumping, falling, swimming and riding on platforms. It runs on every peer; the one that decides about the
/// entity moves it as it is told, the others let it follow what they hear.
/// </summary>
public partial class BuiltInEntityMovementFunctions3D
{
    /// <summary>So far from where one may walk a place still counts as there.</summary>
    public const float NavMeshReach = 5;
    private const int WaterLayer = 4;
    private const float WedgedDistance = 0.3f;
    private const float Ford = 1.5f;

    private static readonly Hit[] s_findGroundRaycastHits = new Hit[4];
    private static readonly Collider[] s_water = new Collider[1];

    private readonly Route _route = new();
    private Vector3 _destination;
    private int? _knownGround; // none if the way doesn't lead along the map
    private bool _isJumping;
    private Vector3 _inputDirection;
    private MovementState _tempMovementState;
    private ExtraMovementState _tempExtraMovementState;
    private EntityMovementInput? _oldInput;
    private EntityMovementInput? _currentInput;
    private bool _sendingJump;
    private float? _lagMoveSpeedRate;
    private float _verticalVelocity;
    private Vector3 _velocityBeforeAirborne;
    private Collider? _waterCollider;
    private Transform? _groundedTransform;
    private Vector3 _previousPlatformPosition;
    private bool _isGrounded = true;
    private bool _isUnderWater;
    private bool _previouslyAirborne;
    private ExtraMovementState _previouslyExtraMovementState;
    private float _pauseMovementCountDown;
    private Vector3 _moveDirection;
    private float _airborneElapsed;
    private ExtraMovementState _extraMovementStateWhenJump;
    private bool _applyingJumpForce;
    private float _applyJumpForceCountDown;
    private YawTurn _turn;
    private Vector3? _clientTargetPosition;

    public BuiltInEntityMovementFunctions3D(BaseGameEntity entity, IBuiltInEntityMovement3D entityMovement, BuiltInMovementSettings settings)
    {
        Entity = entity;
        EntityMovement = entityMovement;
        Settings = settings;
        _turn = YawTurn.At(entity.EntityTransform.Euler.Y);
        _ownersWay = OwnersWay.Begin();
    }

    public BaseGameEntity Entity { get; }

    public IBuiltInEntityMovement3D EntityMovement { get; }

    public BuiltInMovementSettings Settings { get; }

    public MovementState MovementState { get; private set; }

    public ExtraMovementState ExtraMovementState { get; private set; }

    public float CurrentMoveSpeed { get; private set; }

    public Queue<Vector3>? NavPaths { get; private set; }

    public bool HasNavPaths => NavPaths is { Count: > 0 };

    /// <summary>As near as one gets, also after it. Some places are towers or ponds.</summary>
    public Vector3 EndOfWay { get; private set; }

    /// <summary>On the rest of its way.</summary>
    public bool PassesWithin(Vector3 place, float distance)
    {
        if (NavPaths is not { } way)
            return false;
        var from = Entity.EntityTransform.Position;
        foreach (var corner in way)
        {
            var (step, toPlace) = (MapPlane.Along(corner - from), MapPlane.Along(place - from));
            var share = Math.Clamp(Vector3.Dot(toPlace, step) / MathF.Max(step.LengthSquared(), 1e-6f), 0, 1);
            if (Vector3.Distance(toPlace, step * share) < distance)
                return true;
            from = corner;
        }
        return false;
    }

    public bool CanPredictMovement() => Entity.IsMovedHere(Settings.movementSecure);

    public void KeyMovement(Vector3 moveDirection, MovementState movementState)
    {
        if (!Entity.CanMove() || !CanPredictMovement())
            return;
        _tempMovementState = movementState;
        _inputDirection = moveDirection;
        if (moveDirection != Vector3.Zero)
            NavPaths = null;
        if (!_isJumping && !_applyingJumpForce)
            _isJumping = _isGrounded && movementState.Has(MovementState.IsJump);
    }

    public void PointClickMovement(Vector3 position)
    {
        if (!Entity.CanMove() || !CanPredictMovement())
            return;
        _inputDirection = Vector3.Zero; // or he would walk on at the end of the way, if nobody steers him there
        _route.Shunned.Clear();
        SetMovePaths(position, true);
    }

    /// <summary>On the way that it has just been sent, unless that leads right there.</summary>
    public void GoAround(List<ShunnedPlace> places)
    {
        if (!HasNavPaths)
            return;
        foreach (var place in places)
        {
            if (!place.Contains(_destination))
                _route.Shunned.Add(place);
        }
        if (_route.Shunned.Count > 0)
            SetMovePaths(_destination, true);
    }

    public void SetExtraMovementState(ExtraMovementState extraMovementState)
    {
        if (Entity.CanMove() && CanPredictMovement() && !_isJumping)
            _tempExtraMovementState = extraMovementState;
    }

    public void SetLookRotation(Quaternion rotation)
    {
        if (!Entity.CanLookAbout() || !CanPredictMovement())
            return;
        _turn.IsLookApplied = false;
        _turn.Target = Angles.ToEuler(rotation).Y;
    }

    public Quaternion GetLookRotation() => Angles.FromEuler(0, _turn.Angle, 0);

    public void SetSmoothTurnSpeed(float speed) => _turn.Speed = speed;

    public float GetSmoothTurnSpeed() => _turn.Speed;

    public void StopMove()
    {
        if (Settings.movementSecure == MovementSecure.ServerAuthoritative && _currentInput is not null)
            _currentInput = Entity.SetInputStop(_currentInput);
        StopMoveFunction();
    }

    public void StopMoveFunction()
    {
        NavPaths = null;
        _lagMoveSpeedRate = null;
    }

    public void OnSetOwnerClient()
    {
        NavPaths = null;
        _clientTargetPosition = null;
    }

    public void ComponentEnabled() => _verticalVelocity = 0;

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result) =>
        PhysicUtils.FindGroundedPosition(
            fromPosition,
            s_findGroundRaycastHits,
            findDistance,
            GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(),
            out result,
            Entity.EntityTransform
        );

    public void OnTriggerEnter(Collider other)
    {
        if (other.GameObject.Layer == WaterLayer)
            _waterCollider = other;
    }

    public void OnTriggerLeave(Collider other)
    {
        if (other == _waterCollider)
            _waterCollider = null;
    }

    /// <summary>Whatever it stands on takes it along, also while it jumps there.</summary>
    public void OnControllerColliderHit(Vector3 hitPoint, Transform hitTransform)
    {
        if (!_isGrounded)
            _groundedTransform = null;
        if (!_isGrounded || hitPoint.Y > Entity.EntityTransform.Position.Y + 0.1f || _groundedTransform == hitTransform)
            return;
        _groundedTransform = hitTransform;
        _previousPlatformPosition = hitTransform.Position;
    }

    public float CalculateGravity() => Settings.gravity * Entity.GetGravityRate();

    public float CalculateMaxFallVelocity() => Settings.maxFallVelocity * Entity.GetGravityRate();

    public float CalculateJumpVerticalSpeed() => MathF.Sqrt(2 * (Settings.jumpHeight + Entity.GetJumpHeight()) * CalculateGravity());

    public float GetHorizontalMoveSpeed() => Entity.GetMoveSpeed();

    public float GetVericalMoveSpeed(bool falling) => falling ? CalculateMaxFallVelocity() : CalculateJumpVerticalSpeed();

    /// <summary>Keeps an owner from running ahead of the server.</summary>
    public float CalculateCurrentMoveSpeed(float maxMoveSpeed, float deltaTime)
    {
        if (!Entity.IsOwnerClient || Entity.IsServer || Settings.movementSecure != MovementSecure.ServerAuthoritative)
            return maxMoveSpeed;
        var rate = EntityMovementFunctions.SpeedUp(_lagMoveSpeedRate ?? 0, Entity.CurrentGameManager.Rtt, deltaTime);
        _lagMoveSpeedRate = rate;
        return rate * maxMoveSpeed;
    }

    internal static bool IsInWater(Vector3 place) =>
        Physics.OverlapSphere(place, 0.1f, s_water, 1 << WaterLayer) > 0;

    // Where no way leads, he keeps the one that he has.
    private void SetMovePaths(Vector3 position, bool useNavMesh)
    {
        if (!useNavMesh)
        {
            NavPaths = new Queue<Vector3>([position]);
            _knownGround = null;
            return;
        }
        if (!Navigation.NearestPoint(position, NavMeshReach, out var nearest))
            return;
        var start = GetStartOfWay();
        var isFound = Entity is IVehicleEntity
            ? Navigation.FindRoute(start, nearest, _route, EntityMovement.GetBounds().Size.X / 2)
            : Navigation.FindRoute(start, nearest, _route);
        // Whoever swims near a shore would be led back to it.
        if (isFound && !(_isUnderWater && _route.Status == RouteStatus.Partial && Entity is BasePlayerCharacterEntity))
        {
            // A wagon between two trees gets out from there first.
            var isWedged = Vector3.Distance(_route.Corners[0], start) > Settings.stoppingDistance + WedgedDistance;
            NavPaths = new Queue<Vector3>(_route.Corners.Skip(_aside is not null || Entity is IVehicleEntity && isWedged ? 0 : 1));
            _knownGround = Navigation.Version;
            EndOfWay = _route.Corners[^1];
            if (_route.Status == RouteStatus.Partial && Entity is BasePlayerCharacterEntity && IsInWater(_route.Corners[^1]))
            {
                // Who has just begun to swim would go to and fro between the last place to stand and the first without.
                if (Vector3.Distance(EndOfWay, start) < Ford)
                    NavPaths.Clear();
                SwimTo(EndOfWay, nearest);
            }
        }
        else if (_isUnderWater)
        {
            // The map ends at the shore. He swims there and looks for a way as soon as he can stand.
            NavPaths = new Queue<Vector3>();
            SwimTo(start, nearest);
            _knownGround = -1;
        }
        else
        {
            return;
        }
        _destination = position;
    }
}
