using Engine.Space;

namespace Torvane;

public static partial class GenericUtils
{
    private static readonly Collider[] met = new Collider[128];

    /// <summary>
    /// Whether a box around the first collider, turned like it and of its size times the rate, meets the second. A building may
    /// so overlap its neighbours a little.
    /// </summary>
    public static bool ColliderIntersect(this Collider source, Collider dest, float sourceSizeRate)
    {
        var box = source.GetTurnedBox();
        var count = Physics.OverlapBox(
            box.Centre, box.Size * sourceSizeRate / 2, source.Transform.Rotation, met, 1 << dest.GameObject.Layer, Triggers.Include);
        return met.AsSpan(0, count).Contains(dest);
    }

    /// <summary>The box that turns with the collider's object: where its middle is, and its size before it is turned.</summary>
    public static Bounds GetTurnedBox(this Collider collider)
    {
        var transform = collider.Transform;
        if (collider is BoxCollider box)
            return new Bounds(transform.ToWorld(box.Centre), Vector3.Abs(transform.Scale) * box.Size);
        collider.GetActualSizeBoundsPoints(out var size, out var points);
        return new Bounds((points[0] + points[7]) / 2, size);
    }

    /// <summary>The corners of the box that turns with the collider's object, in the world, and its size.</summary>
    public static void GetActualSizeBoundsPoints(this Collider collider, out Vector3 size, out Vector3[] points)
    {
        var transform = collider.Transform;
        var turn = transform.Rotation;
        transform.Rotation = Quaternion.Identity;
        var own = collider.Bounds;
        transform.Rotation = turn;
        size = own.Size;
        points = new Vector3[8];
        for (var i = 0; i < points.Length; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? own.Min.X : own.Max.X, (i & 2) == 0 ? own.Min.Y : own.Max.Y, (i & 4) == 0 ? own.Min.Z : own.Max.Z);
            points[i] = transform.Position + Vector3.Transform(corner - transform.Position, turn);
        }
    }
}
