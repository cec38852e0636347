using Engine.Net;

namespace Torvane;

/// <summary>Who was hit and where. Two hits on one object are equal, whatever the box.</summary>
public partial struct DamageHitObjectInfo : INetRecord, IEquatable<DamageHitObjectInfo>
{
    public uint ObjectId;
    public int HitBoxIndex;

    public readonly bool Equals(DamageHitObjectInfo other) => ObjectId == other.ObjectId;

    public override readonly bool Equals(object? obj) => obj is DamageHitObjectInfo other && Equals(other);

    public override readonly int GetHashCode() => ObjectId.GetHashCode();
}
