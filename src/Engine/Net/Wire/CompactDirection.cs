/*
 * Squeezes a direction into three signed bytes and gives it back as a Vector3 through implicit
 * conversions. Serialize and Deserialize keep the order X, Y, Z, and equality compares the stored
 * hundredths, so directions that differ only below that step can be equal.
 */
using System.Numerics;

namespace Engine.Net;

/// <summary>A unit vector in three bytes, as hundredths.</summary>
public struct CompactDirection : INetRecord, IEquatable<CompactDirection>
{
    public sbyte X;
    public sbyte Y;
    public sbyte Z;

    public CompactDirection(Vector3 direction)
    {
        X = Hundredths(direction.X);
        Y = Hundredths(direction.Y);
        Z = Hundredths(direction.Z);
    }

    public readonly Vector3 Vector => new(X / 100f, Y / 100f, Z / 100f);

    public static implicit operator CompactDirection(Vector3 direction) => new(direction);

    public static implicit operator Vector3(CompactDirection direction) => direction.Vector;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteSByte(X);
        writer.WriteSByte(Y);
        writer.WriteSByte(Z);
    }

    public void Deserialize(NetReader reader)
    {
        X = reader.ReadSByte();
        Y = reader.ReadSByte();
        Z = reader.ReadSByte();
    }

    public readonly bool Equals(CompactDirection other) => X == other.X && Y == other.Y && Z == other.Z;

    public override readonly bool Equals(object? other) => other is CompactDirection direction && Equals(direction);

    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);

    /// <summary>
    /// Cuts towards zero, so 0.567 becomes 56 and comes back as 0.56. Parts from -1 to 1 fit;
    /// beyond the sbyte range the number wraps, as 2 gives 200 and then -56. NaN and infinities
    /// become 0.
    /// </summary>
    private static sbyte Hundredths(float part)
    {
        var scaled = part * 100;
        return float.IsFinite(scaled) ? unchecked((sbyte)(long)scaled) : (sbyte)0;
    }
}
