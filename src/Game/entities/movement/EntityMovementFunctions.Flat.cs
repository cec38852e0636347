/*
 * Puts flat-map movement into network messages and takes it out again. An owner client writes its
 * input, and either an owner client or the server writes the entity's present state; the public
 * writers write nothing on any other peer. Each message has a reader that takes the fields in the
 * order they were written, so a change on one side needs the same change on the other. Positions
 * travel as two floats, directions as two signed bytes.
 */
using Engine.Net;

namespace Torvane;

/// <summary>How movement over a flat map travels.</summary>
public static partial class EntityMovementFunctions
{
    public static void ClientWriteMovementInput2D(
        this IEntityMovement entityMovement,
        NetWriter writer,
        EntityMovementInputState inputState,
        MovementState movementState,
        ExtraMovementState extraMovementState,
        Vector2 position,
        Vector2 direction2D
    )
    {
        if (!entityMovement.Entity.IsOwnerClient)
            return;
        writer.WriteByte((byte)inputState);
        writer.WriteByte((byte)movementState);
        // A stop leaves the gait byte out. The flag went ahead in the first byte, so the reader
        // knows that it mustn't expect one.
        if (!inputState.Has(EntityMovementInputState.IsStopped))
            writer.WriteByte((byte)extraMovementState);
        if (inputState.Has(EntityMovementInputState.PositionChanged))
            WritePosition(writer, position);
        // Goes out with every input, unlike the position. No flag announces it, so the reader
        // takes it unconditionally.
        WriteDirection(writer, direction2D);
    }

    public static void ReadMovementInputMessage2D(
        this NetReader reader,
        out EntityMovementInputState inputState,
        out MovementState movementState,
        out ExtraMovementState extraMovementState,
        out Vector2 position,
        out Vector2 direction2D
    )
    {
        inputState = (EntityMovementInputState)reader.ReadByte();
        movementState = (MovementState)reader.ReadByte();
        extraMovementState = inputState.Has(EntityMovementInputState.IsStopped) ? ExtraMovementState.None : (ExtraMovementState)reader.ReadByte();
        // Zero here means that no position was sent, not the map's origin; the caller has to test
        // PositionChanged before using it.
        position = inputState.Has(EntityMovementInputState.PositionChanged) ? ReadPosition(reader) : Vector2.Zero;
        direction2D = ReadDirection(reader);
    }

    public static void ClientWriteSyncTransform2D(this IEntityMovement entityMovement, NetWriter writer)
    {
        if (entityMovement.Entity.IsOwnerClient)
            WriteSyncTransform2D(entityMovement, writer);
    }

    public static void ServerWriteSyncTransform2D(this IEntityMovement entityMovement, NetWriter writer)
    {
        if (entityMovement.Entity.IsServer)
            WriteSyncTransform2D(entityMovement, writer);
    }

    public static void ReadSyncTransformMessage2D(
        this NetReader reader,
        out MovementState movementState,
        out ExtraMovementState extraMovementState,
        out Vector2 position,
        out Vector2 direction2D
    )
    {
        movementState = (MovementState)reader.ReadByte();
        extraMovementState = (ExtraMovementState)reader.ReadByte();
        position = ReadPosition(reader);
        direction2D = ReadDirection(reader);
    }

    private static void WriteSyncTransform2D(IEntityMovement entityMovement, NetWriter writer)
    {
        var position = entityMovement.Entity.EntityTransform.Position;
        writer.WriteByte((byte)entityMovement.MovementState);
        writer.WriteByte((byte)entityMovement.ExtraMovementState);
        WritePosition(writer, new Vector2(position.X, position.Y));
        WriteDirection(writer, entityMovement.Direction2D);
    }

    private static void WritePosition(NetWriter writer, Vector2 position)
    {
        writer.WriteFloat(position.X);
        writer.WriteFloat(position.Y);
    }

    /// <summary>
    /// C# evaluates arguments from left to right, so X is read before Y, just as WritePosition
    /// wrote them.
    /// </summary>
    private static Vector2 ReadPosition(NetReader reader) => new(reader.ReadFloat(), reader.ReadFloat());

    private static void WriteDirection(NetWriter writer, Vector2 direction)
    {
        var compact = new CompactDirection(new Vector3(direction, 0));
        writer.WriteSByte(compact.X);
        writer.WriteSByte(compact.Y);
    }

    /// <summary>
    /// Each byte counts hundredths: 71 comes back as 0.71 and -100 as -1, so a direction arrives in
    /// steps of 0.01.
    /// </summary>
    private static Vector2 ReadDirection(NetReader reader) => new(reader.ReadSByte() / 100f, reader.ReadSByte() / 100f);
}
