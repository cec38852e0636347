/*
 * Yields a message for each thing the terrain carries badly: feet in the air, things on walls,
 * bases that jut out of a slope, trees growing through. Check hands each OnGround to Measure,
 * which tests its direct children, and each PieceRow to MeasureRow. FindGap and FindStep return
 * metres for Measure to compare with its limits, FindTree a tree's place or null. Messages are
 * made lazily, while the caller enumerates them.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Finds what stands on a slope with one side in the air, and what a tree grows through.</summary>
internal sealed class StandingCheck : IContentCheck
{
    private const float Allowed = 0.35f;
    private const float AllowedShare = 0.2f; // of its radius: a small thing that hovers a little is seen, too
    /// <summary>
    /// In the mesh's own units, before scaling.
    /// </summary>
    private const float Foot = 0.05f;
    private const float Step = 0.5f;
    private const float Sunk = -0.02f; // so that a floor as high as the ground counts
    private const float Vast = 14; // ships and viaducts have feet for any ground
    private const float OutOfReach = 4; // birds, and what hangs somewhere
    private const float Large = 5; // trees may stand between ruins
    private const float AtEnd = 0.7f; // of half a piece

    public IEnumerable<string> Check(EngineObject asset) =>
        asset is GameObject template
            ? template.GetAllInChildren<OnGround>(true).SelectMany(ground => Measure(ground, ground.Terrain.places.Contains(template)))
                .Concat(template.GetAllInChildren<PieceRow>(true).SelectMany(MeasureRow))
            : [];

    public IEnumerable<string> CheckAll() => [];

    private static IEnumerable<string> Measure(OnGround ground, bool isPlace)
    {
        foreach (var child in ground.Transform.Children)
        {
            if (child.LocalPosition.Y > OutOfReach || child.GameObject.Get<ModelView>()?.Model is not { } model
                || child.GameObject.Get<ClipPlayer>() is not null)
                continue;
            // The limit grows with size up to a cap: a scaled radius of 1 m allows 0.2 m, and from
            // 1.75 m on it stays at 0.35 m.
            if (FindGap(ground, child, model.Mesh) is var gap && gap > Math.Min(Allowed, model.Mesh.Radius * child.LocalScale.X * AllowedShare))
                yield return $"'{child.GameObject.Name}' hovers {gap:0.00} m above the ground on one side: it should lean, or its foot has to reach deeper";
            if (model.Mesh.Radius * child.LocalScale.X < Large && ground.Terrain.IsWall(child.Position))
                yield return $"'{child.GameObject.Name}' at {child.Position.X:0.0} {child.Position.Z:0.0} sticks to a wall: it needs a place below {Terrain.Steepest} degrees";
            // Asked only of templates among the terrain's places. The radius is taken without
            // scale here, unlike in the tests around it.
            if (isPlace && model.Mesh.Radius < Vast && !IsRock(model) && FindStep(ground, child, model.Mesh) is > Step and var step)
                yield return $"'{child.GameObject.Name}' juts {step:0.0} m out of the slope: its template needs a Footing, or it a place that is less steep";
            if (model.Mesh.Radius * child.LocalScale.X < Large && FindTree(ground.Terrain, child, model.Mesh) is { } tree)
                yield return $"a tree at {tree.X:0.0} {tree.Z:0.0} grows through '{child.GameObject.Name}'";
        }
    }

    // Upright pieces on a slope have one end higher above it than the other.
    private static IEnumerable<string> MeasureRow(PieceRow row)
    {
        // Starting from 0 leaves out ends that touch or sink in; a row gets one message at most,
        // for its widest gap.
        var (widest, at) = (0f, Vector3.Zero);
        foreach (var (piece, place, turn, width) in row.Pieces)
        {
            if (piece.Get<ModelView>()?.Model?.Mesh is not { } mesh)
                continue;
            foreach (var side in new[] { -1, 1 })
            {
                var gap = float.MaxValue;
                foreach (var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
                {
                    // Keeps the outer part of this end: with a half size of 1, side -1 takes what
                    // lies 0.7 or more to the left of the centre.
                    if ((vertex.Position.X - mesh.Centre.X) * side < mesh.HalfSize.X * AtEnd)
                        continue;
                    // Here place.Y is a height in the scene, not one above the ground as in
                    // FindGap.
                    var corner = place + Vector3.Transform(vertex.Position * new Vector3(width, 1, 1), turn);
                    // The least clearance counts, so a single vertex that reaches the ground
                    // closes this end.
                    gap = Math.Min(gap, corner.Y - row.Terrain.HeightAt(corner.X, corner.Z));
                }
                // Without a vertex at this end the gap is still MaxValue and must not count.
                if (gap < float.MaxValue && gap > widest)
                    (widest, at) = (gap, place);
            }
        }
        if (widest > 0)
            yield return $"'{row.GameObject.Name}' hovers {widest:0.00} m above the ground at {at.X:0} {at.Z:0}: the feet of its pieces have to reach deeper";
    }

    /// <summary>
    /// Also true of a model without shapes.
    /// </summary>
    private static bool IsRock(Model model) => model.AllShapes.All(shape => shape.kind == ShapeKind.Rock);

    private static float FindGap(OnGround ground, Transform thing, Mesh mesh)
    {
        var place = thing.Position;
        // Its own rotation applies first, then the lean.
        var rotation = ground.FindLean(thing, place) * thing.Rotation;
        // Its Y counts from the ground below its origin, so that ground is added once and every
        // foot is measured from there.
        var height = place.Y + ground.Terrain.HeightAt(place.X, place.Z);
        var vertices = mesh.Vertices.AsSpan(0, mesh.VertexCount);
        var lowest = float.MaxValue;
        foreach (var vertex in vertices)
            lowest = Math.Min(lowest, vertex.Position.Y);
        var widest = 0f;
        foreach (var vertex in vertices)
        {
            if (vertex.Position.Y > lowest + Foot)
                continue;
            var way = Vector3.Transform(vertex.Position * thing.LocalScale, rotation);
            // Where the ground below a foot lies 0.3 m lower than at the origin, an unleaned foot
            // level with an origin at height 0 hovers 0.3 m.
            widest = Math.Max(widest, height + way.Y - ground.Terrain.HeightAt(place.X + way.X, place.Z + way.Z));
        }
        return widest;
    }

    // How much of what should be in the ground can be seen.
    private static float FindStep(OnGround ground, Transform thing, Mesh mesh)
    {
        var rotation = ground.FindLean(thing, thing.Position) * thing.Rotation;
        var height = thing.Position.Y + ground.Terrain.HeightAt(thing.Position.X, thing.Position.Z);
        var widest = 0f;
        for (var i = 0; i < mesh.IndexCount; i++)
        {
            // The third index of a triangle goes back to its first, so 3, 4, 5 give the edges 3-4,
            // 4-5 and 5-3.
            var (from, to) = (mesh.Vertices[mesh.Indices[i]].Position, mesh.Vertices[mesh.Indices[i % 3 == 2 ? i - 2 : i + 1]].Position);
            // Only edges that cross the level go on, which also keeps the division below from
            // being one by zero.
            if (from.Y >= Sunk == to.Y >= Sunk)
                continue;
            // Where it meets level ground: below that a rock gets wider.
            var way = Vector3.Transform(Vector3.Lerp(from, to, (Sunk - from.Y) / (to.Y - from.Y)) with { Y = 0 } * thing.LocalScale, rotation);
            widest = Math.Max(widest, height + way.Y - ground.Terrain.HeightAt(thing.Position.X + way.X, thing.Position.Z + way.Z));
        }
        return widest;
    }

    private static Vector3? FindTree(Terrain terrain, Transform thing, Mesh mesh)
    {
        var back = Quaternion.Inverse(thing.Rotation);
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            if (terrain.plants[i].trunk <= 0)
                continue;
            foreach (var tree in terrain.plants[i].Grow(terrain, i))
            {
                // Brings the tree into the thing's own unscaled axes, where its footprint is an
                // upright box around the mesh's centre; heights play no part.
                var way = Vector3.Transform((tree.Position - thing.Position) with { Y = 0 }, back) / thing.LocalScale - mesh.Centre;
                if (Math.Abs(way.X) < mesh.HalfSize.X && Math.Abs(way.Z) < mesh.HalfSize.Z)
                    return tree.Position;
            }
        }
        return null;
    }
}
