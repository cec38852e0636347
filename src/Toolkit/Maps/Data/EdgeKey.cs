namespace Toolkit;

/// <summary>Names an edge by the nodes at its ends, in either order.</summary>
[Serializable]
public class EdgeKey(uint p1, uint p2) : IEquatable<EdgeKey>
{
    public uint p1 = p1;
    public uint p2 = p2;

    /// <summary>A missing key equals nothing, not even another missing one.</summary>
    public static bool operator ==(EdgeKey? left, EdgeKey? right) => left is not null && left.Equals(right);

    /// <summary>A missing key on the left differs from nothing.</summary>
    public static bool operator !=(EdgeKey? left, EdgeKey? right) => left is not null && !left.Equals(right);

    public bool Contains(uint id) => id == p1 || id == p2;

    public uint GetOtherId(uint id) => id == p1 ? p2 : p1;

    public bool Equals(EdgeKey? key) => key is not null && (p1 == key.p1 && p2 == key.p2 || p1 == key.p2 && p2 == key.p1);

    public override bool Equals(object? other) => other is EdgeKey key && Equals(key);

    public override int GetHashCode() => unchecked((int)(p1 + p2));

    public override string ToString() => $"({p1}, {p2})";
}
