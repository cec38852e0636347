/*
 * Checks the mesh of stone ways on a hill by dropping 4000 random points onto it. StoneWayRows
 * divides the way into rows, StoneWayMesh builds the stones from them, and TopAt finds the highest
 * surface over each point, which is then compared with the terrain's height there.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public class StoneWayTests : ContentTest
{
    [Theory]
    [InlineData("paving with a sharp bend", false, "-14 -14, -10 -14, -10 -8")]
    [InlineData("up and down again", true, "-12 1, 12 1")]
    [InlineData("along a slope", true, "-6 -6, -6 6")]
    [InlineData("around a corner on it", true, "-12 0, -6 0, -6 8, -12 8")]
    public void Steps_have_no_gaps_and_paving_lies_level_with_the_ground(string _, bool hasCopings, string way)
    {
        Open(("Hill", """
            definition Terrain
            size: 60 60
            hills: 1
            rim: 0
            shapes:
              - { kind: Mound, at: [0 0], radius: 1, soft: 12, height: 6 }
            """));
        var terrain = Assets.Load<Terrain>("Hill")!;
        var corners = way.Split(", ").Select(corner => corner.Split(' ')).Select(corner => new Vector2(float.Parse(corner[0]), float.Parse(corner[1]))).ToList();
        var rows = new StoneWayRows(terrain, corners, 2.6f, 0.8f);
        var (mesh, origin) = StoneWayMesh.Make(terrain, rows, [Colour.White], hasCopings);
        // The fixed seed gives the same points in each run, so a failure can be repeated.
        var random = new SeededRandom(5);
        var covered = 0;
        for (var i = 0; i < 4000; i++)
        {
            var row = (int)(random.NextDouble() * rows.Count);
            var place = rows.PlaceOf(row, (float)random.NextDouble(), (float)random.NextDouble() * 1.8f - 0.9f);
            // The mesh is relative to its origin: that is taken off before the lookup and its
            // height is added back afterwards.
            var highest = TopAt(mesh, place - new Vector2(origin.X, origin.Z)) + origin.Y;
            var above = highest - terrain.HeightAt(place.X, place.Y);
            // Paving next to a step may stand higher than 0.08, so the rows before and after count
            // too, as far as they exist.
            var isBesideStep = Enumerable.Range(row - 1, 3).Any(other => other >= 0 && other < rows.Count && rows.IsStep(other));
            // Over a gap TopAt gives float.MinValue. That fails on a step but passes on paving,
            // where joints are allowed; the count below keeps paving from being mostly gaps.
            Assert.True(rows.IsStep(row) ? above is >= 0 and < 1 : isBesideStep || above < 0.08f, $"{above} at {place}");
            covered += above >= 0 ? 1 : 0;
        }
        Assert.InRange(covered, 2000, 4000);
    }

    private static float TopAt(Mesh mesh, Vector2 place)
    {
        var highest = float.MinValue;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]].Position, mesh.Vertices[mesh.Indices[i + 1]].Position, mesh.Vertices[mesh.Indices[i + 2]].Position);
            var (first, second, to) = (new Vector2(b.X - a.X, b.Z - a.Z), new Vector2(c.X - a.X, c.Z - a.Z), place - new Vector2(a.X, a.Z));
            var area = first.X * second.Y - first.Y * second.X;
            // Solves place = a + u * first + v * second on the ground plane. Upright triangles
            // have an area near zero, and the next condition discards whatever the division gave.
            // The small tolerance keeps points on a shared edge from slipping between two
            // triangles.
            var (u, v) = ((to.X * second.Y - to.Y * second.X) / area, (first.X * to.Y - first.Y * to.X) / area);
            if (Math.Abs(area) > 1e-6f && u > -1e-3f && v > -1e-3f && u + v < 1.001f)
                highest = Math.Max(highest, a.Y + u * (b.Y - a.Y) + v * (c.Y - a.Y));
        }
        return highest;
    }
}
