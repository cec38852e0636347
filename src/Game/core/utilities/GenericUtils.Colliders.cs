using Engine.Space;

namespace Torvane;

public static partial class GenericUtils
{
    private static readonly Collider[] met = new Collider[128];

    /// <summary>
    /// Whether an upright box of the first collider's own size, times the rate, meets the second. A building may so overlap
    /// its neighbours a little.
    /// </summary>
    public static bool ColliderIntersect(this Collider source, Collider dest, float sourceSizeRate)
    {
        var transform = source.Transform;
        var turn = transform.Rotation;
        transform.Rotation = Quaternion.Identity;
        var own = source.Bounds;
        transform.Rotation = turn;
        var centre = transform.Position + Vector3.Transform(own.Centre - transform.Position, turn);
        var half = own.Size * sourceSizeRate / 2;
        var count = Physics.OverlapBox(centre, half, Quaternion.Identity, met, 1 << dest.GameObject.Layer, Triggers.Include);
        return met.AsSpan(0, count).Contains(dest);
    }
}
