/*
 * Tells whether two standing things touch, and which point of a collider is nearest to a given
 * one. The overloads of Between narrow the question down from two leaves, to a shape and a leaf,
 * to two simple shapes, where the distance is measured. Meshes are searched through their triangle
 * tree in their own space, while the triangles themselves are compared in world space.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>What touches what, standing.</summary>
internal static class Touch
{
    /// <summary>
    /// The side that isn't a mesh becomes the shape, so that at most one side's triangles are
    /// walked.
    /// </summary>
    public static bool Between(Leaf first, Leaf second)
    {
        if (first.Shape.Kind != ShapeKind.Mesh)
            return Between(first.Shape, second);
        if (second.Shape.Kind != ShapeKind.Mesh)
            return Between(second.Shape, first);
        // Nobody needs two meshes to know each other's triangles.
        return Between(first.Shape with { Kind = ShapeKind.Box }, second);
    }

    /// <summary>A capsule, ball or box and a collider.</summary>
    public static bool Between(in Shape shape, Leaf leaf)
    {
        if (leaf.Shape.Kind != ShapeKind.Mesh)
            return Between(shape, leaf.Shape);
        var own = leaf.ToOwn(new Sweep(shape.Centre, Vector3.Zero, shape.Reach, 0));
        var walk = new TriangleTree.Walk();
        for (int i; (i = leaf.Triangles!.Next(own, ref walk)) >= 0;)
        {
            if (Between(shape, leaf.TriangleAt(i)))
                return true;
        }
        return false;
    }

    /// <summary>The point itself if it is inside.</summary>
    public static Vector3 Closest(Leaf leaf, Vector3 point)
    {
        if (leaf.Shape.Kind != ShapeKind.Mesh)
        {
            var gap = Gap.Between(leaf.Shape, point, point);
            return gap.Distance <= 0 ? point : gap.Point;
        }
        var nearest = leaf.Shape.Centre;
        // An upper bound to start from: no point of the mesh's box is farther than its centre plus
        // its half diagonal. A centre 10 away and half sizes (1, 2, 2) give 13.
        var distance = Vector3.Distance(point, nearest) + leaf.Shape.Half.Length();
        var sweep = new Sweep(point, Vector3.Zero, new Vector3(distance), 0);
        var own = leaf.ToOwn(sweep);
        var walk = new TriangleTree.Walk();
        for (int i; (i = leaf.Triangles!.Next(own, ref walk)) >= 0;)
        {
            var on = Gap.NearestOn(leaf.TriangleAt(i), point);
            var apart = Vector3.Distance(on, point);
            if (apart >= distance)
                continue;
            (nearest, distance) = (on, apart);
            // Shrinks the search to what could still be nearer. The own-space sweep has to be made
            // again, as it doesn't follow the world one.
            sweep.Reach = new Vector3(distance);
            own = leaf.ToOwn(sweep);
        }
        return nearest;
    }

    private static bool Between(in Shape shape, in Shape other)
    {
        if (shape.Kind == ShapeKind.Box)
        {
            return other.Kind == ShapeKind.Capsule
                ? Gap.Between(shape, other.Centre - other.Half, other.Centre + other.Half).Distance <= other.Radius
                : BoxSweep.Touches(shape, other);
        }
        // From here on the shape is a capsule, or a ball if both ends coincide.
        var (a, b) = (shape.Centre - shape.Half, shape.Centre + shape.Half);
        if (other.Kind != ShapeKind.Triangle)
            return Gap.Between(other, a, b).Distance <= shape.Radius;
        // Triangles have a front only, but what reaches through one from behind touches it all the same.
        if (Vector3.Dot(a - other.X, other.Half) >= 0 || Vector3.Dot(b - other.X, other.Half) >= 0)
            return Gap.Between(other, a, b).Distance <= shape.Radius;
        // Both ends are behind the plane. Swapping two corners turns the front towards them: ends
        // 0.2 and 1 below an upward triangle, with radius 0.5, then touch, as 0.2 is within 0.5.
        return Gap.Between(Shape.Triangle(other.X, other.Z, other.Y), a, b).Distance <= shape.Radius;
    }
}
