/*
 * Base for colliders made of triangles. A subclass finds the tree in FindTriangles; Place fetches
 * it on first need and keeps it until Rebuild drops it.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>Triangles that keep their form; many colliders can share them.</summary>
public abstract class TriangleCollider : Collider
{
    private TriangleTree? triangles;

    private protected TriangleCollider() { }

    private protected abstract TriangleTree? FindTriangles();

    /// <summary>Takes the triangles anew.</summary>
    private protected void Rebuild()
    {
        triangles = null;
        MarkChanged();
    }

    internal override void Place(Leaf leaf)
    {
        triangles ??= FindTriangles();
        leaf.Triangles = triangles;
        leaf.Origin = Transform.Position;
        leaf.Scale = Transform.Scale;
        // A scale of 0 on any axis counts as empty too, and leaves a box without size at the
        // object's origin.
        var isEmpty = triangles is not { Count: > 0 } || leaf.Scale.X * leaf.Scale.Y * leaf.Scale.Z == 0;
        var (low, high) = isEmpty ? default : (triangles!.Low, triangles.High);
        leaf.Shape = Shape.Box(Transform.ToWorld((low + high) / 2), Vector3.Abs(leaf.Scale) * (high - low) / 2, Transform.Rotation);
        // Has to follow the line above, which sets the whole shape anew as a box.
        leaf.Shape.Kind = ShapeKind.Mesh;
    }
}
