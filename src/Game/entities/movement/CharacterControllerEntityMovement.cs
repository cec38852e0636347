/*
 * Ties an entity to its walking logic and to the Mover that shifts its body. Calls from the
 * entity, the network and triggers go to Functions, which decides; Functions calls back through
 * GroundCheck, Move, RotateY and GetBounds to act on the body. EntityAwake has to come first, as
 * body and Functions are null until then.
 */
using Engine.Net;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Moves somebody on foot.</summary>
public partial class CharacterControllerEntityMovement
    : BaseNetworkedGameEntityComponent<BaseGameEntity>, IEntityMovementComponent, IBuiltInEntityMovement3D, ITriggerListener, IContactListener
{
    /// <summary>
    /// Functions gets this same object in EntityAwake: later changes to its fields reach it, but a
    /// new object put here would not.
    /// </summary>
    public BuiltInMovementSettings settings = new();

    private Mover body = null!;

    public BuiltInEntityMovementFunctions3D Functions { get; private set; } = null!;

    BaseGameEntity IEntityMovement.Entity => Entity;

    public float StoppingDistance => settings.stoppingDistance;

    public MovementState MovementState => Functions.MovementState;

    public ExtraMovementState ExtraMovementState => Functions.ExtraMovementState;

    /// <summary>
    /// Fixed, and what is set is ignored: the direction on foot comes from the rotation.
    /// </summary>
    public Vector2 Direction2D { get => new(0, -1); set { } }

    public float CurrentMoveSpeed => Functions.CurrentMoveSpeed;

    public override void EntityAwake()
    {
        body = GetOrAdd<Mover>();
        Functions = new BuiltInEntityMovementFunctions3D(Entity, this, settings);
        // Looked for once, hidden models included. Without root motion nothing subscribes, and the
        // speeds in the settings do all the moving.
        if (settings.UsesRootMotion && GetInChildren<ModelView>(includeInactive: true) is { } animator)
            animator.Moved += Functions.OnAnimatorMove;
    }

    public override void EntityUpdate()
    {
        // Movement first: AfterMovementUpdate publishes what this call found out about ground,
        // water and direction.
        Functions.UpdateMovement(Time.Delta);
        Functions.AfterMovementUpdate();
    }

    /// <summary>
    /// The step in EntityUpdate is made with the old rotation; the turn asked for there is carried
    /// out here.
    /// </summary>
    public override void EntityLateUpdate() => Functions.UpdateRotation(Time.Delta);

    public override void ComponentOnEnable()
    {
        body.IsEnabled = true;
        // Clears the falling speed, so a fall from before doesn't go on.
        Functions.ComponentEnabled();
    }

    // Whoever sits in a saddle still is there to be hit.
    public override void ComponentOnDisable() { }

    /// <summary>
    /// Drops the path and the followed target whether ownership was won or lost, as both belong to
    /// whoever decided before.
    /// </summary>
    protected override void OnSetOwnerClient(bool isOwnerClient) => Functions.OnSetOwnerClient();

    public override void EntityOnDeath() => StopMove();

    public void StopMove() => Functions.StopMove();

    public void KeyMovement(Vector3 moveDirection, MovementState movementState) => Functions.KeyMovement(moveDirection, movementState);

    public void PointClickMovement(Vector3 position) => Functions.PointClickMovement(position);

    public void SetExtraMovementState(ExtraMovementState extraMovementState) => Functions.SetExtraMovementState(extraMovementState);

    public void SetLookRotation(Quaternion rotation) => Functions.SetLookRotation(rotation);

    public Quaternion GetLookRotation() => Functions.GetLookRotation();

    public void SetSmoothTurnSpeed(float speed) => Functions.SetSmoothTurnSpeed(speed);

    public float GetSmoothTurnSpeed() => Functions.GetSmoothTurnSpeed();

    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport) =>
        Functions.Teleport(position, rotation, stillMoveAfterTeleport);

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result) =>
        Functions.FindGroundedPosition(fromPosition, findDistance, out result);

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably) =>
        Functions.WriteClientState(writeTimestamp, writer, out shouldSendReliably);

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably) =>
        Functions.WriteServerState(writeTimestamp, writer, out shouldSendReliably);

    public void ReadClientStateAtServer(long peerTimestamp, NetReader reader) => Functions.ReadClientStateAtServer(peerTimestamp, reader);

    public void ReadServerStateAtClient(long peerTimestamp, NetReader reader) => Functions.ReadServerStateAtClient(peerTimestamp, reader);

    public bool GroundCheck() => body.IsGrounded;

    /// <summary>
    /// Takes a displacement in metres, already multiplied by the frame time, not a speed.
    /// </summary>
    public void Move(Vector3 motion) => body.Move(motion);

    /// <summary>
    /// Replaces the whole rotation, so any pitch or roll is lost.
    /// </summary>
    public void RotateY(float yAngle) => Entity.EntityTransform.Rotation = Angles.FromEuler(0, yAngle, 0);

    /// <summary>
    /// Nothing to do: by now the launch speed is in _verticalVelocity, or the lift is left to the
    /// animation.
    /// </summary>
    public void OnJumpForceApplied(float verticalVelocity) { }

    /// <summary>
    /// Measures how deep the body is in water, and its width decides where a vehicle fits through.
    /// </summary>
    public Bounds GetBounds() => body.Bounds;

    public void OnTriggerEnter(Collider other) => Functions.OnTriggerEnter(other);

    public void OnTriggerLeave(Collider other) => Functions.OnTriggerLeave(other);

    public void OnContact(in Contact contact) => Functions.OnControllerColliderHit(contact.Point, contact.Transform);
}
