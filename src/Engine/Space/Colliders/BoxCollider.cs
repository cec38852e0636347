/*
 * A box that follows its object: a setter that changes a value marks the collider, and Place later
 * builds the world shape from it.
 */
using System.Numerics;

namespace Engine.Space;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 centre;
    [Authored] private Vector3 size = Vector3.One;

    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    /// <summary>Along the object's own axes, before its scale.</summary>
    public Vector3 Size
    {
        get => size;
        set => Set(ref size, value);
    }

    /// <summary>
    /// Shapes take half extents: size 2 at scale -3 gives 3.
    /// </summary>
    internal override void Place(Leaf leaf) =>
        leaf.Shape = Shape.Box(Transform.ToWorld(centre), Vector3.Abs(Transform.Scale) * size / 2, Transform.Rotation);
}
