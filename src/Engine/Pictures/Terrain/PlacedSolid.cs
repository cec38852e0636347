/*
 * Turns the models under a thing into triangles in the scene, once, in the constructor, and
 * answers questions about them from then on. Touches and Covers look only at the box around the
 * corners, and Holds tries that box before it counts faces. Points are spread over the faces on
 * first use.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>The faces of a thing where it stands on the land.</summary>
internal sealed class PlacedSolid
{
    private const float Apart = 0.2f; // metres

    private readonly List<Vector3> corners = []; // three for each triangle
    private readonly Vector3 low = new(float.MaxValue);
    private readonly Vector3 high = new(float.MinValue);
    private readonly Lazy<List<Vector3>> points;

    public PlacedSolid(OnGround ground, Transform thing)
    {
        var place = thing.Position;
        var (level, lean) = (place with { Y = 0 }, ground.FindLean(thing, place));
        (Name, Foot) = (thing.GameObject.Name, level with { Y = ground.Terrain.HeightAt(place.X, place.Z) });
        foreach (var view in thing.GameObject.GetAllInChildren<ModelView>(true))
        {
            if (view.Model is not { } model || view.GameObject.Get<ClipPlayer>() is not null)
                continue;
            IsRock &= model.AllShapes.All(shape => shape.kind == ShapeKind.Rock);
            var (part, mesh) = (view.Transform, model.Mesh);
            foreach (var i in mesh.Indices.AsSpan(0, mesh.IndexCount))
            {
                // Only x and z of the thing are taken off, so its y counts as height above the
                // ground: without lean, y 2 on land 10 high ends at 12.
                var way = Vector3.Transform(mesh.Vertices[i].Position * part.Scale, part.Rotation) + part.Position - level;
                corners.Add(Vector3.Transform(way, lean) + Foot);
            }
        }
        foreach (var corner in corners)
            (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
        points = new(() => [.. Enumerable.Range(0, corners.Count / 3).SelectMany(i => Mesh.PointsOn(corners[3 * i], corners[3 * i + 1], corners[3 * i + 2], Apart))]);
    }

    public string Name { get; }

    public Vector3 Foot { get; }

    public bool IsRock { get; } = true;

    /// <summary>
    /// Without corners the box is still inside out, and its diagonal means nothing.
    /// </summary>
    public float Size => corners.Count == 0 ? 0 : Vector3.Distance(low, high);

    /// <summary>All over its faces.</summary>
    public List<Vector3> Points => points.Value;

    /// <summary>
    /// Boxes that merely share a side touch too; one without corners touches nothing.
    /// </summary>
    public bool Touches(PlacedSolid other) => Vector3.Min(high, other.high) is var least && Vector3.Max(low, other.low) is var most && Vector3.Min(least, most) == most;

    public bool Covers(Vector2 place) => place.X > low.X && place.X < high.X && place.Y > low.Z && place.Y < high.Z;

    /// <summary>Whether a place lies within: more faces above it look up than down.</summary>
    public bool Holds(Vector3 place)
    {
        if (Vector3.Clamp(place, low, high) != place)
            return false;
        var layers = 0;
        for (var i = 0; i < corners.Count; i += 3)
        {
            var (a, b, c) = (corners[i] - place, corners[i + 1] - place, corners[i + 2] - place);
            var (ab, bc, ca) = (Side(a, b), Side(b, c), Side(c, a));
            // Seen from above, the place is inside the triangle only if all three signs agree.
            // Upright faces give 0.
            if (Math.Sign(ab) != Math.Sign(bc) || Math.Sign(bc) != Math.Sign(ca) || ab == 0)
                continue;
            if (a.Y * bc / (ab + bc + ca) + b.Y * ca / (ab + bc + ca) + c.Y * ab / (ab + bc + ca) > 0)
                layers += Math.Sign(ab);
        }
        // Under a closed box, bottom and top cancel out, 1 - 1 = 0; inside it, only the top is
        // above.
        return layers != 0;

        static float Side(Vector3 from, Vector3 to) => from.X * to.Z - from.Z * to.X;
    }
}
