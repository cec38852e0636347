/*
 * Passes movement orders and questions on to ActiveMovement and gives fixed answers where there is
 * none, so callers needn't check. Teleport works in steps: it waits if nothing can move the
 * entity, finds a standing place and the ground, moves it on the server and then tells OnTeleport.
 * A call that must wait is kept in four fields until TeleportIfPending, run in each late frame,
 * finds a movement component.
 */
namespace Torvane;

// Whatever moves it is reached through itself: its own movement component, or that of the vehicle in which it sits.
public abstract partial class BaseGameEntity
{
    public const float GROUND_DETECTION_DISTANCE = 100;

    /// <summary>
    /// While true, the three fields below hold a teleport that waits; a later one overwrites it.
    /// </summary>
    private bool isTeleporting;
    private bool stillMoveAfterTeleport;
    private Vector3 teleportingPosition;
    private Quaternion teleportingRotation;

    public event JumpForceAppliedDelegate? onJumpForceApplied;

    /// <summary>
    /// A vehicle without a movement component gives null; the entity's own isn't used instead.
    /// </summary>
    public IEntityMovementComponent? ActiveMovement => PassengingVehicleEntity is { } vehicle ? vehicle.Entity.Movement : Movement;

    public Transform MovementTransform => PassengingVehicleEntity is { } vehicle ? vehicle.Entity.Transform : Transform;

    public float StoppingDistance => ActiveMovement?.StoppingDistance ?? 0.1f;

    /// <summary>
    /// Counts as standing on the ground when nothing can move it.
    /// </summary>
    public MovementState MovementState => ActiveMovement?.MovementState ?? MovementState.IsGrounded;

    public ExtraMovementState ExtraMovementState => ActiveMovement?.ExtraMovementState ?? ExtraMovementState.None;

    public Vector2 Direction2D
    {
        get => ActiveMovement?.Direction2D ?? new Vector2(0, -1);
        set
        {
            // Without a movement component the value is dropped.
            if (ActiveMovement is { } movement)
                movement.Direction2D = value;
        }
    }

    public float CurrentMoveSpeed => ActiveMovement?.CurrentMoveSpeed ?? 0;

    /// <summary>Else it may walk one way and look another.</summary>
    public virtual bool TurnsToItsWay => true;

    /// <summary>However smoothly it turns at other times, and however seldom it's heard of.</summary>
    public virtual bool TurnsSwiftly => false;

    public void StopMove() => ActiveMovement?.StopMove();

    public void KeyMovement(Vector3 moveDirection, MovementState movementState) => ActiveMovement?.KeyMovement(moveDirection, movementState);

    public void PointClickMovement(Vector3 position) => ActiveMovement?.PointClickMovement(position);

    public void SetExtraMovementState(ExtraMovementState extraMovementState) => ActiveMovement?.SetExtraMovementState(extraMovementState);

    public void SetLookRotation(Quaternion rotation) => ActiveMovement?.SetLookRotation(rotation);

    public Quaternion GetLookRotation() => ActiveMovement?.GetLookRotation() ?? Quaternion.Identity;

    public void SetSmoothTurnSpeed(float speed) => ActiveMovement?.SetSmoothTurnSpeed(speed);

    public float GetSmoothTurnSpeed() => ActiveMovement?.GetSmoothTurnSpeed() ?? 0;

    /// <summary>
    /// Waits, if nothing can move it yet. Only the server's call moves it. A driver takes the vehicle along, a passenger gets off.
    /// </summary>
    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport)
    {
        // Must come before ActiveMovement is read, or a passenger in seat 1 would take the vehicle
        // along as the driver in seat 0 does.
        if (IsServer && PassengingVehicleEntity is not null && PassengingVehicleSeatIndex > 0)
            ExitVehicle();
        if (ActiveMovement is not { } movement)
        {
            (teleportingPosition, teleportingRotation) = (position, rotation);
            this.stillMoveAfterTeleport = stillMoveAfterTeleport;
            isTeleporting = true;
            return;
        }
        if (IsServer)
            position = StandingPlace.Find(position);
        // Looks for ground from the place just found; if there is none within reach, that place
        // stays.
        if (FindGroundedPosition(position, GROUND_DETECTION_DISTANCE, out var grounded))
            position = grounded;
        if (IsServer)
            movement.Teleport(position, rotation, stillMoveAfterTeleport);
        // Gets the corrected position, on clients too, though this call has moved nothing there.
        OnTeleport(position, rotation);
    }

    /// <summary>Known to every peer. Whoever was only put back on his way doesn't count.</summary>
    public int TimesTeleported { get; internal set; }

    protected virtual void OnTeleport(Vector3 position, Quaternion rotation) { }

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result)
    {
        // Without a movement component the answer is true with its present place, and fromPosition
        // is ignored.
        result = Transform.Position;
        return ActiveMovement is not { } movement || movement.FindGroundedPosition(fromPosition, findDistance, out result);
    }

    public float GetMoveSpeed() => GetMoveSpeed(MovementState, ExtraMovementState);

    /// <summary>
    /// The form to override; the one without arguments passes it the present states. Jump height
    /// and gravity work likewise.
    /// </summary>
    public virtual float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState) => 0;

    public float GetJumpHeight() => GetJumpHeight(MovementState, ExtraMovementState);

    public virtual float GetJumpHeight(MovementState movementState, ExtraMovementState extraMovementState) => 0;

    public float GetGravityRate() => GetGravityRate(MovementState, ExtraMovementState);

    public virtual float GetGravityRate(MovementState movementState, ExtraMovementState extraMovementState) => 1;

    /// <summary>From the movement component.</summary>
    public void OnJumpForceApplied(float verticalVelocity) => onJumpForceApplied?.Invoke(verticalVelocity);

    private void TeleportIfPending()
    {
        if (!isTeleporting || ActiveMovement is null)
            return;
        // Cleared before the call, since Teleport sets it again if it has to wait once more.
        isTeleporting = false;
        Teleport(teleportingPosition, teleportingRotation, stillMoveAfterTeleport);
    }
}
