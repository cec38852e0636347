/*
 * Finds where a moving point or solid first meets one collider, and fills a hit with place, normal
 * and distance. Simple shapes go straight to the ray or sweep tests. Meshes are walked triangle by
 * triangle with the sweep brought into the mesh's own space, and each hit shortens that sweep, so
 * a later one can't be farther. Physics calls this once for each collider near the cast, and the
 * hit's collider stays null when nothing was met.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>A moving point, ball or box against one collider. What it starts in counts only if asked for.</summary>
internal static class Casts
{
    public static bool Ray(Leaf leaf, in Sweep sweep, bool inside, out Hit hit)
    {
        hit = default;
        if (leaf.Shape.Kind == ShapeKind.Mesh)
            return RayOnMesh(leaf, sweep, out hit);
        var found = leaf.Shape.Kind == ShapeKind.Box
            ? RayTest.Box(leaf.Shape, sweep.Origin, sweep.Direction, out var distance, out var normal)
            : RayTest.Capsule(leaf.Shape, sweep.Origin, sweep.Direction, out distance, out normal);
        // A surface met beyond the length gives no hit, even with inside set. The touch test, with
        // a capsule of no length or radius as the point, runs only when the ray met no surface at
        // all.
        if (found && distance <= sweep.Length)
            hit = new Hit(leaf.Collider, sweep.Origin + sweep.Direction * distance, normal, distance);
        else if (!found && inside && Touch.Between(Shape.Capsule(sweep.Origin, Vector3.Zero, 0), leaf))
            hit = AtStart(leaf, sweep);
        return hit.Collider is not null;
    }

    public static bool Solid(Leaf leaf, in Sweep sweep, in Shape moving, bool inside, out Hit hit)
    {
        hit = default;
        // The shrunk shape lets one that merely rests against the collider go on to the sweep. A
        // deeper overlap ends here: either a hit at distance 0 or none.
        if (Touch.Between(moving.Shrunk(), leaf))
        {
            if (inside)
                hit = AtStart(leaf, sweep);
            return inside;
        }
        if (leaf.Shape.Kind != ShapeKind.Mesh)
            return Solid(leaf, leaf.Shape, sweep, sweep.Length, moving, ref hit);
        var own = leaf.ToOwn(sweep);
        var walk = new TriangleTree.Walk();
        for (int i; (i = leaf.Triangles!.Next(own, ref walk)) >= 0;)
        {
            var triangle = leaf.TriangleAt(i);
            // A triangle's Half is its normal, so only triangles facing the movement count. A
            // hit's distance is used as length in both spaces, which needs ToOwn to keep distances
            // along the sweep.
            if (Vector3.Dot(sweep.Direction, triangle.Half) < 0 && Solid(leaf, triangle, sweep, own.Length, moving, ref hit))
                own.Length = hit.Distance;
        }
        return hit.Collider is not null;
    }

    private static bool Solid(Leaf leaf, in Shape shape, in Sweep sweep, float length, in Shape moving, ref Hit hit)
    {
        float distance;
        if (moving.Kind == ShapeKind.Capsule)
        {
            var (a, b) = (moving.Centre - moving.Half, moving.Centre + moving.Half);
            if (!CapsuleSweep.Run(shape, a, b, moving.Radius, sweep.Direction, length, out distance, out var gap))
                return false;
            hit = new Hit(leaf.Collider, gap.Point, gap.Normal, distance);
            return true;
        }
        if (shape.Kind == ShapeKind.Capsule)
        {
            // The same as the capsule coming towards the box.
            var (a, b) = (shape.Centre - shape.Half, shape.Centre + shape.Half);
            // The box stands at its start here, so the point found has to be moved along by the
            // distance, and the normal turned round to point away from the capsule.
            if (!CapsuleSweep.Run(moving, a, b, shape.Radius, -sweep.Direction, length, out distance, out var gap))
                return false;
            hit = new Hit(leaf.Collider, gap.Point + sweep.Direction * distance, -gap.Normal, distance);
            return true;
        }
        if (!BoxSweep.Run(moving, shape, sweep.Direction, length, out distance, out var normal))
            return false;
        hit = new Hit(leaf.Collider, FindContact(moving, shape, sweep.Direction * distance, normal), normal, distance);
        return true;
    }

    /// <summary>The middle of the face, edge or corner that went ahead, brought onto the other's surface.</summary>
    private static Vector3 FindContact(in Shape box, in Shape shape, Vector3 moved, Vector3 normal)
    {
        // Goes from the moved centre against the normal by each half size. An axis nearly square
        // to the normal adds nothing, which leaves the middle of a face or edge: half sizes of 1,
        // centre (0, 5, 0) and normal (0, 1, 0) give (0, 4, 0).
        var ahead = box.Centre + moved - Lean(box.X, box.Half.X) - Lean(box.Y, box.Half.Y) - Lean(box.Z, box.Half.Z);
        if (shape.Kind == ShapeKind.Triangle)
            return Gap.NearestOn(shape, ahead);
        ahead += normal * 1e-3f;
        return Gap.Between(shape, ahead, ahead).Point;

        Vector3 Lean(Vector3 axis, float half)
        {
            var share = Vector3.Dot(axis, normal);
            return MathF.Abs(share) < 1e-3f ? Vector3.Zero : axis * (half * MathF.Sign(share));
        }
    }

    private static bool RayOnMesh(Leaf leaf, in Sweep sweep, out Hit hit)
    {
        hit = default;
        var own = leaf.ToOwn(sweep);
        var walk = new TriangleTree.Walk();
        var nearest = -1;
        for (int i; (i = leaf.Triangles!.Next(own, ref walk)) >= 0;)
        {
            var corners = leaf.Triangles.Triangle(i);
            if (RayTest.Triangle(corners[0], corners[1], corners[2], own.Origin, own.Direction, out var distance) && distance <= own.Length)
                (nearest, own.Length) = (i, distance);
        }
        if (nearest < 0)
            return false;
        // Only the winner is turned into a world triangle, for its normal. The point comes from
        // the world sweep and the shortened length.
        hit = new Hit(leaf.Collider, sweep.Origin + sweep.Direction * own.Length, leaf.TriangleAt(nearest).Half, own.Length);
        return true;
    }

    private static Hit AtStart(Leaf leaf, in Sweep sweep) => new(leaf.Collider, sweep.Origin, -sweep.Direction, 0);
}
