using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine.Space;

/// <summary>A collider's entry in the index: where it stands and what it fills.</summary>
internal sealed class Leaf(Collider collider) : IDynamicTreeProxy
{
    private static int lastOrder;

    public readonly Collider Collider = collider;
    public Shape Shape;

    /// <summary>For meshes: their triangles, and what turns these into places in the world.</summary>
    public TriangleTree? Triangles;
    public Vector3 Origin;
    public Vector3 Scale;

    /// <summary>What only walkers and their map meet besides.</summary>
    public Task<TriangleTree>? Outline;

    public DynamicTree? Tree;

    /// <summary>In the order they were made; settles who comes first of two that are equally near.</summary>
    public readonly int Order = ++lastOrder;

    /// <summary>Moved or changed since the index last looked.</summary>
    public bool IsStale;

    /// <summary>Moved, changed or new since the triggers last looked.</summary>
    public bool IsNews;

    /// <summary>Somebody on its object wants to be told about triggers.</summary>
    public bool IsListening;

    /// <summary>How many components its object had when that was found out.</summary>
    public int ComponentCount;

    /// <summary>With how many others it shares trigger events.</summary>
    public int Touching;

    /// <summary>The last step of the triggers in which it was news.</summary>
    public int ChangedAt;

    int IPartitionedSetIndex.SetIndex { get; set; } = -1;

    int IDynamicTreeProxy.NodePtr { get; set; } = DynamicTree.NullNode;

    JVector IDynamicTreeProxy.Velocity => default;

    public JBoundingBox WorldBoundingBox { get; private set; }

    public Vector3 Low => Unsafe.BitCast<JVector, Vector3>(WorldBoundingBox.Min);

    public Vector3 High => Unsafe.BitCast<JVector, Vector3>(WorldBoundingBox.Max);

    /// <summary>Takes up the collider's pose and size, unless they are known; false if it fills nothing that can be told.</summary>
    public bool IsUpToDate() => (Tree is not null && !IsStale) || Refresh();

    /// <summary>The same in any case.</summary>
    public bool Refresh()
    {
        Collider.Place(this);
        var reach = Shape.Reach;
        var (low, high) = (Shape.Centre - reach, Shape.Centre + reach);
        WorldBoundingBox = new JBoundingBox(Unsafe.BitCast<Vector3, JVector>(low), Unsafe.BitCast<Vector3, JVector>(high));
        // Not "greater than": numbers that aren't any fail here, too.
        return low.LengthSquared() + high.LengthSquared() < ColliderIndex.Farthest * ColliderIndex.Farthest
            && Math.Min(reach.X, Math.Min(reach.Y, reach.Z)) >= 0
            && Math.Max(reach.X, Math.Max(reach.Y, reach.Z)) > 0;
    }

    public Shape TriangleAt(int index) => TriangleOf(Triangles!, index);

    public Shape TriangleOf(TriangleTree triangles, int index)
    {
        var corners = triangles.Triangle(index);
        var (a, b, c) = (ToWorld(corners[0]), ToWorld(corners[1]), ToWorld(corners[2]));
        return Scale.X * Scale.Y * Scale.Z < 0 ? Shape.Triangle(a, c, b) : Shape.Triangle(a, b, c);
    }

    public Sweep ToOwn(in Sweep sweep)
    {
        var reach = new Vector3(
            Vector3.Dot(Vector3.Abs(Shape.X), sweep.Reach),
            Vector3.Dot(Vector3.Abs(Shape.Y), sweep.Reach),
            Vector3.Dot(Vector3.Abs(Shape.Z), sweep.Reach)
        );
        return new Sweep(
            Shape.ToOwnAxes(sweep.Origin - Origin) / Scale,
            Shape.ToOwnAxes(sweep.Direction) / Scale,
            reach / Vector3.Abs(Scale),
            sweep.Length
        );
    }

    private Vector3 ToWorld(Vector3 point) => Origin + Shape.FromOwnAxes(point * Scale);
}
