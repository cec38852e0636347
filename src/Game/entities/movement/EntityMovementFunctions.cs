/*
 * Writes and reads the messages that carry an entity's movement in space, decides whether a wanted
 * gait is possible, and reckons how speed builds up under network lag. The first byte of an input
 * holds flags that say which later fields follow, so writer and reader must branch alike. The sync
 * message has no such flags and carries all its fields each time. Of the rotation only the turn
 * about Y travels, as a whole number.
 */
using Engine.Net;

namespace Torvane;

/// <summary>How movement travels, and which gait is possible now.</summary>
public static partial class EntityMovementFunctions
{
    public static void ClientWriteMovementInput3D(
        this IEntityMovement entityMovement,
        NetWriter writer,
        EntityMovementInputState inputState,
        MovementState movementState,
        ExtraMovementState extraMovementState,
        Vector3 position,
        Quaternion rotation
    )
    {
        if (!entityMovement.Entity.IsOwnerClient)
            return;
        writer.WriteByte((byte)inputState);
        writer.WriteByte((byte)movementState);
        if (!inputState.Has(EntityMovementInputState.IsStopped))
            writer.WriteByte((byte)extraMovementState);
        if (inputState.Has(EntityMovementInputState.PositionChanged))
            writer.WriteVector3(position);
        // Pitch and roll are dropped here, which is why the reader hands back a single angle
        // instead of a rotation.
        if (inputState.Has(EntityMovementInputState.RotationChanged))
            writer.WritePackedInt(GetCompressedAngle(Angles.ToEuler(rotation).Y));
    }

    public static void ReadMovementInputMessage3D(
        this NetReader reader,
        out EntityMovementInputState inputState,
        out MovementState movementState,
        out ExtraMovementState extraMovementState,
        out Vector3 position,
        out float yAngle
    )
    {
        inputState = (EntityMovementInputState)reader.ReadByte();
        movementState = (MovementState)reader.ReadByte();
        extraMovementState = inputState.Has(EntityMovementInputState.IsStopped) ? ExtraMovementState.None : (ExtraMovementState)reader.ReadByte();
        position = inputState.Has(EntityMovementInputState.PositionChanged) ? reader.ReadVector3() : Vector3.Zero;
        // An angle that wasn't sent comes out as 0, which is a valid angle too, so the caller has
        // to ask for RotationChanged.
        yAngle = inputState.Has(EntityMovementInputState.RotationChanged) ? GetDecompressedAngle(reader.ReadPackedInt()) : 0;
    }

    public static void ClientWriteSyncTransform3D(this IEntityMovement entityMovement, NetWriter writer)
    {
        if (entityMovement.Entity.IsOwnerClient)
            WriteSyncTransform3D(entityMovement, writer);
    }

    public static void ServerWriteSyncTransform3D(this IEntityMovement entityMovement, NetWriter writer)
    {
        if (entityMovement.Entity.IsServer)
            WriteSyncTransform3D(entityMovement, writer);
    }

    public static void ReadSyncTransformMessage3D(
        this NetReader reader,
        out MovementState movementState,
        out ExtraMovementState extraMovementState,
        out Vector3 position,
        out float yAngle
    )
    {
        movementState = (MovementState)reader.ReadByte();
        extraMovementState = (ExtraMovementState)reader.ReadByte();
        position = reader.ReadVector3();
        yAngle = GetDecompressedAngle(reader.ReadPackedInt());
    }

    /// <summary>In thousandths of a degree.</summary>
    public static int GetCompressedAngle(float angle) => Numbers.RoundToInt(angle * 1000);

    /// <summary>
    /// Undoes GetCompressedAngle up to its rounding: 90.1234 travels as 90123 and comes back as
    /// about 90.123.
    /// </summary>
    public static float GetDecompressedAngle(int compressedAngle) => compressedAngle * 0.001f;

    /// <summary>
    /// Gives back the wanted gait if the entity can have it now, otherwise None; it doesn't fall
    /// back to a slower gait. Being under water or unable to move rules out all of them before
    /// anything else is asked.
    /// </summary>
    public static ExtraMovementState ValidateExtraMovementState(
        this IEntityMovement movement,
        MovementState movementState,
        ExtraMovementState extraMovementState
    )
    {
        var entity = movement.Entity;
        if (movementState.Has(MovementState.IsUnderWater) || !entity.CanMove())
            return ExtraMovementState.None;
        // A sideways part spoils a sprint even on a diagonal: Forward with Left is 5, and 5 & 12
        // leaves 4, so it fails without CanSideSprint. Crouching and crawling need no direction.
        // Values not listed, None among them, pass.
        var isPossible = extraMovementState switch
        {
            ExtraMovementState.IsSprinting =>
                movementState.HasDirectionMovement()
                && entity.CanSprint()
                && (entity.CanSideSprint || (movementState & (MovementState.Left | MovementState.Right)) == 0)
                && (entity.CanBackwardSprint || !movementState.Has(MovementState.Backward)),
            ExtraMovementState.IsWalking => movementState.HasDirectionMovement() && entity.CanWalk(),
            ExtraMovementState.IsCrouching => entity.CanCrouch(),
            ExtraMovementState.IsCrawling => entity.CanCrawl(),
            _ => true,
        };
        return isPossible ? extraMovementState : ExtraMovementState.None;
    }

    /// <summary>Whether this peer moves the entity by its own will.</summary>
    internal static bool IsMovedHere(this BaseGameEntity entity, MovementSecure movementSecure) =>
        entity.IsOwnerClient
        || entity.IsOwnedByServer && movementSecure == MovementSecure.NotSecure
        || entity.IsServer && movementSecure == MovementSecure.ServerAuthoritative;

    /// <summary>What the server sees later starts slowly here: it's at full speed after twice the time to there and back.</summary>
    /// <param name="rate">How much of its speed it has.</param>
    internal static float SpeedUp(float rate, int rtt, float deltaTime) =>
        rtt <= 0 ? 1 : MathF.Min(1, rate + deltaTime * 0.5f / (rtt * 0.001f));

    /// <summary>How long it takes whatever speeds up like that for a way of so many seconds at full speed.</summary>
    internal static float FindDuration(float seconds, int rtt)
    {
        // Speeding up takes 2 * lag and covers as much as full speed does in one lag. A shorter
        // way ends during that time, hence the root: at 200 ms, a way of 0.05 s takes 2 *
        // sqrt(0.05 * 0.2) = 0.2 s. A longer way just costs one lag more, so 1 s becomes 1.2 s.
        // With no lag the seconds come back unchanged.
        var lag = rtt * 0.001f;
        return seconds < lag ? 2 * MathF.Sqrt(seconds * lag) : seconds + lag;
    }

    /// <summary>
    /// Behind both guarded writers, so owner and server send the same layout, and
    /// ReadSyncTransformMessage3D can read either.
    /// </summary>
    private static void WriteSyncTransform3D(IEntityMovement entityMovement, NetWriter writer)
    {
        writer.WriteByte((byte)entityMovement.MovementState);
        writer.WriteByte((byte)entityMovement.ExtraMovementState);
        writer.WriteVector3(entityMovement.Entity.EntityTransform.Position);
        writer.WritePackedInt(GetCompressedAngle(entityMovement.Entity.EntityTransform.Euler.Y));
    }
}
