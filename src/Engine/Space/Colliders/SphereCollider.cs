/*
 * A ball that follows its object, described to the index as a capsule without length.
 */
using System.Numerics;

namespace Engine.Space;

public sealed class SphereCollider : Collider
{
    [Authored] private Vector3 centre;
    [Authored] private float radius = 0.5f;

    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    /// <summary>The greatest of the object's scales counts.</summary>
    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    internal override void Place(Leaf leaf)
    {
        var scale = Vector3.Abs(Transform.Scale);
        // Scales of 1, -3 and 2 make a radius of 0.5 into 1.5, since a ball can't be stretched
        // along one axis.
        leaf.Shape = Shape.Capsule(
            Transform.ToWorld(centre),
            Vector3.Zero,
            radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z))
        );
    }
}
