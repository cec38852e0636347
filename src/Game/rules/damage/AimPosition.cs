/*
 * Carries an aim over the network as a type byte followed only by the fields which that type uses.
 * Serialize and Deserialize must keep the same order and conditions, or the reader loses its place
 * in the stream.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Where an attack or a skill is aimed.</summary>
public partial record struct AimPosition : INetRecord
{
    public AimPositionType type;
    public Vector3 position;
    public CompactDirection direction;

    public static AimPosition CreatePosition(Vector3 position) => new() { type = AimPositionType.Position, position = position };

    public static AimPosition CreateDirection(Vector3 position, Vector3 direction) =>
        new() { type = AimPositionType.Direction, position = position, direction = direction };

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)type);
        if (type == AimPositionType.None)
            return;
        writer.WriteVector3(position);
        if (type == AimPositionType.Direction)
            writer.WriteRecord(direction);
    }

    public void Deserialize(NetReader reader)
    {
        // Clears old values first, so None leaves no earlier position behind, and Position no
        // earlier direction.
        this = default;
        type = (AimPositionType)reader.ReadByte();
        // Direction is the highest known type; a larger byte is reported to the reader.
        if (type > AimPositionType.Direction)
            reader.Break();
        if (type == AimPositionType.None)
            return;
        position = reader.ReadVector3();
        if (type == AimPositionType.Direction)
            direction = reader.ReadRecord<CompactDirection>();
    }
}
