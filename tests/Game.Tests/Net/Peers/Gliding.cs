/*
 * Moves the entity by writing straight to its transform, with no speed or path in between, and
 * exchanges its position with the other side. Both directions of the network share one Write and
 * one Read, which must agree on the format: a single vector. The last position sent or received is
 * remembered, so only a change is written.
 */
using Engine.Net;

namespace Net;

/// <summary>Tells where the entity is, and puts it where the other side says.</summary>
public sealed class Gliding : BaseNetworkedGameEntityComponent<BaseGameEntity>, IEntityMovementComponent
{
    /// <summary>
    /// The position both sides last agreed on. It starts at zero, so an entity standing at the
    /// origin writes nothing until it moves.
    /// </summary>
    private Vector3 told;

    BaseGameEntity IEntityMovement.Entity => Entity;

    public float StoppingDistance => 0.1f;

    public MovementState MovementState { get; set; } = MovementState.IsGrounded;

    public ExtraMovementState ExtraMovementState { get; private set; }

    public Vector2 Direction2D { get; set; }

    public float CurrentMoveSpeed => 0;

    /// <summary>
    /// Counts calls to StopMove, including the one made on death; stopping changes nothing else.
    /// </summary>
    public int Stops { get; private set; }

    public override void EntityOnDeath() => StopMove();

    public void StopMove() => Stops++;

    public void KeyMovement(Vector3 moveDirection, MovementState movementState) => Transform.Position += moveDirection;

    public void PointClickMovement(Vector3 position) => Transform.Position = position;

    public void SetExtraMovementState(ExtraMovementState extraMovementState) => ExtraMovementState = extraMovementState;

    public void SetLookRotation(Quaternion rotation) => Transform.Rotation = rotation;

    public Quaternion GetLookRotation() => Transform.Rotation;

    public void SetSmoothTurnSpeed(float speed) { }

    public float GetSmoothTurnSpeed() => 0;

    public void Teleport(Vector3 position, Quaternion rotation, bool stillMoveAfterTeleport) => Transform.SetPose(position, rotation);

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result)
    {
        // Keeps X and Z and puts the ground at height 0, so (3, 8, 2) gives (3, 0, 2);
        // findDistance plays no part.
        result = fromPosition with { Y = 0 };
        return true;
    }

    public bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably) => Write(writer, out shouldSendReliably);

    public bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably) => Write(writer, out shouldSendReliably);

    public void ReadClientStateAtServer(long peerTimestamp, NetReader reader) => Read(reader);

    public void ReadServerStateAtClient(long peerTimestamp, NetReader reader) => Read(reader);

    private bool Write(NetWriter writer, out bool shouldSendReliably)
    {
        shouldSendReliably = true;
        // Returning false leaves the writer untouched, so there is nothing for Read to consume.
        if (told == Transform.Position)
            return false;
        writer.WriteVector3(told = Transform.Position);
        return true;
    }

    private void Read(NetReader reader)
    {
        var position = reader.ReadVector3();
        // A broken read leaves both the entity and the remembered position as they were. On
        // success both are set, so a received position isn't written back as if it were a new
        // move.
        if (!reader.IsBroken)
            Transform.Position = told = position;
    }
}
