/*
 * Carries three floats over the network and converts to and from Vector3 implicitly, so either can
 * stand where the other is expected. Both directions keep the order x, y, z.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A position or three angles in records and messages.</summary>
public record struct Vec3 : INetRecord
{
    /// <summary>
    /// As a record struct it is compared by these values: two of (1, 2, 3) are equal.
    /// </summary>
    public float x;
    public float y;
    public float z;

    public Vec3(float x, float y, float z) => (this.x, this.y, this.z) = (x, y, z);

    public Vec3(Vector3 vector) : this(vector.X, vector.Y, vector.Z) { }

    public static implicit operator Vec3(Vector3 vector) => new(vector);

    public static implicit operator Vector3(Vec3 vector) => new(vector.x, vector.y, vector.z);

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteFloat(x);
        writer.WriteFloat(y);
        writer.WriteFloat(z);
    }

    public void Deserialize(NetReader reader)
    {
        x = reader.ReadFloat();
        y = reader.ReadFloat();
        z = reader.ReadFloat();
    }
}
