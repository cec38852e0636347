/*
 * Collects what is solid around a place into one reusable array, with meshes split into triangles
 * in world space, then answers sweeps, pushes and floor searches by scanning that array. A Gather
 * has to come first and replaces what the one before it found. The queries know nothing outside
 * the gathered area, so it must cover all the movement that is tested afterwards. Movers share a
 * single instance, which each fills for its own step and empties with Forget.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>What is solid in one place, down to single triangles: gathered once, then asked many times.</summary>
internal sealed class Obstacles
{
    // Sliding along a wall isn't running into it, in spite of rounding.
    private const float Parallel = 1e-3f;
    /// <summary>
    /// Only the first count entries are valid; the array doubles when full and keeps its size
    /// between gatherings.
    /// </summary>
    private Obstacle[] all = new Obstacle[64];
    private int count;

    public ReadOnlySpan<Obstacle> All => all.AsSpan(0, count);

    /// <summary>For a mover: what it may run into.</summary>
    public void Gather(Mover mover, Vector3 low, Vector3 high)
    {
        count = 0;
        // A sweep of no length serves as a plain box: its middle and half its size.
        var area = new Sweep((low + high) / 2, Vector3.Zero, (high - low) / 2, 0);
        foreach (var leaf in ColliderIndex.Near(area, true, false))
        {
            if (!leaf.Collider.IsDestroyed && !leaf.Collider.LetsWalkersPass && Physics.Meet(mover, leaf.Collider) && !leaf.Collider.Transform.IsWithin(mover.Transform))
                Add(leaf, area);
        }
    }

    /// <summary>
    /// Takes the list as it is, without the mover's filter; the area only narrows down the
    /// triangles of meshes.
    /// </summary>
    public void Gather(List<Leaf> solids, in Sweep area)
    {
        count = 0;
        foreach (var leaf in solids)
            Add(leaf, area);
    }

    /// <summary>Lets go of what was gathered.</summary>
    public void Forget()
    {
        // Clearing drops the references to leaves, which would otherwise keep their colliders in
        // memory.
        Array.Clear(all, 0, count);
        count = 0;
    }

    /// <summary>The first obstacle on a capsule's way and how far it gets.</summary>
    public bool Sweep(in Shape capsule, Vector3 way, out float share, out Contact contact, out Vector3 face)
    {
        (share, contact, face) = (1, default, default);
        var length = way.Length();
        // So short a way gives no usable direction; it counts as free, with a share of 1.
        if (length < 1e-6f)
            return false;
        var direction = way / length;
        var (a, b) = (capsule.Centre - capsule.Half, capsule.Centre + capsule.Half);
        var reach = capsule.Reach;
        // The box around start and end: a way of (2, 0, -1) moves high.X up by 2 and low.Z down by
        // 1.
        var (low, high) = (capsule.Centre - reach + Vector3.Min(way, Vector3.Zero), capsule.Centre + reach + Vector3.Max(way, Vector3.Zero));
        var nearest = length;
        foreach (ref readonly var obstacle in all.AsSpan(0, count))
        {
            if (!Meets(low, high, obstacle.Low, obstacle.High)
                || !CapsuleSweep.Run(obstacle.Shape, a, b, capsule.Radius, direction, nearest, out var distance, out var gap, Parallel))
                continue;
            var upright = obstacle.Shape.UprightFace(gap.Point, gap.Normal);
            // Neighbours share their edge: the one that can be stood on counts.
            if (distance > nearest - 1e-4f && contact.Other is not null && upright.Y <= face.Y)
                continue;
            // A tie within 1e-4 may be won by a slightly farther but more upright face: after a
            // wall at 0.5, a floor at 0.50005 becomes the contact, while the distance stays 0.5.
            nearest = Math.Min(nearest, distance);
            face = upright;
            contact = new Contact(obstacle.Leaf.Collider, gap.Point, gap.Normal);
        }
        share = nearest / length;
        return contact.Other is not null;
    }

    /// <summary>The shortest push that frees a capsule from what it is in deepest; false if it is free.</summary>
    public bool FindPush(in Shape capsule, out Vector3 push)
    {
        push = default;
        var (a, b) = (capsule.Centre - capsule.Half, capsule.Centre + capsule.Half);
        var reach = capsule.Reach;
        var (low, high) = (capsule.Centre - reach, capsule.Centre + reach);
        // Shallower overlaps count as free.
        var deepest = 1e-3f;
        foreach (ref readonly var obstacle in all.AsSpan(0, count))
        {
            if (obstacle.Leaf.Collider.GivesWay || !Meets(low, high, obstacle.Low, obstacle.High))
                continue;
            var gap = Gap.Between(obstacle.Shape, a, b);
            // The gap is measured from the capsule's middle line: radius 0.3 and distance 0.25
            // give a push of 0.05. Only the deepest overlap is solved, so callers ask again after
            // moving.
            var depth = capsule.Radius - gap.Distance;
            if (depth > deepest)
                (deepest, push) = (depth, gap.Normal * depth);
        }
        return push != Vector3.Zero;
    }

    /// <summary>How far below a point there is something to stand on.</summary>
    public bool FindFloor(Vector3 from, float depth, float leastUpright, out float distance)
    {
        distance = depth;
        var found = false;
        foreach (ref readonly var obstacle in all.AsSpan(0, count))
        {
            var shape = obstacle.Shape;
            // The triangle test returns no normal, so it's taken from Half; the other tests
            // overwrite it.
            var normal = shape.Half;
            float at;
            var isHit = shape.Kind switch
            {
                ShapeKind.Triangle => RayTest.Triangle(shape.X, shape.Y, shape.Z, from, -Vector3.UnitY, out at),
                ShapeKind.Box => RayTest.Box(shape, from, -Vector3.UnitY, out at, out normal),
                _ => RayTest.Capsule(shape, from, -Vector3.UnitY, out at, out normal),
            };
            if (!isHit || at > distance)
                continue;
            distance = at;
            // The nearest surface decides: a steep one above a floor turns the answer back to
            // false.
            found = normal.Y >= leastUpright;
        }
        return found;
    }

    private void Add(Leaf leaf, in Sweep area)
    {
        if (leaf.Shape.Kind != ShapeKind.Mesh)
        {
            Add(leaf.Shape, leaf, leaf.Low, leaf.High);
            return;
        }
        AddTriangles(leaf, leaf.Triangles!, area);
        // Result blocks until the task has finished.
        if (leaf.Outline is { } outline)
            AddTriangles(leaf, outline.Result, area);
    }

    private void AddTriangles(Leaf leaf, TriangleTree triangles, in Sweep area)
    {
        // Turned into the mesh's axes the box can grow, so each triangle found is checked again
        // against the area in world space.
        var own = leaf.ToOwn(area);
        var (low, high) = (area.Origin - area.Reach, area.Origin + area.Reach);
        var walk = new TriangleTree.Walk();
        for (int i; (i = triangles.Next(own, ref walk)) >= 0;)
        {
            var triangle = leaf.TriangleOf(triangles, i);
            var triangleLow = Vector3.Min(triangle.X, Vector3.Min(triangle.Y, triangle.Z));
            var triangleHigh = Vector3.Max(triangle.X, Vector3.Max(triangle.Y, triangle.Z));
            if (Meets(low, high, triangleLow, triangleHigh))
                Add(triangle, leaf, triangleLow, triangleHigh);
        }
    }

    private void Add(in Shape shape, Leaf leaf, Vector3 low, Vector3 high)
    {
        if (count == all.Length)
            Array.Resize(ref all, count * 2);
        all[count++] = new Obstacle(shape, leaf, low, high);
    }

    /// <summary>
    /// Boxes that merely touch meet, too.
    /// </summary>
    private static bool Meets(Vector3 low, Vector3 high, Vector3 otherLow, Vector3 otherHigh) =>
        low.X <= otherHigh.X && low.Y <= otherHigh.Y && low.Z <= otherHigh.Z
        && high.X >= otherLow.X && high.Y >= otherLow.Y && high.Z >= otherLow.Z;

    /// <summary>
    /// Holds the shape as it was when gathered; later movement of the collider shows only after
    /// another Gather.
    /// </summary>
    public readonly struct Obstacle(Shape shape, Leaf leaf, Vector3 low, Vector3 high)
    {
        public readonly Shape Shape = shape;
        public readonly Leaf Leaf = leaf;
        public readonly Vector3 Low = low;
        public readonly Vector3 High = high;
    }
}
