using System.Numerics;

namespace Engine.Pictures;

/// <summary>Broken rock that has lain in the open for long: flat sides that run into one another over a worn edge, which catches the light.</summary>
internal static class WeatheredRock
{
    private const float Edge = 0.05f; // of its size
    private const float WidestEdge = 0.12f; // metres
    private const float OfSide = 0.45f; // a narrow side is round all over
    private const float Underside = -0.6f; // nobody sees it
    private const float Splinter = 1e-5f; // as large as a side that nobody sees, and that looks nowhere
    private const float Gone = 1.3f; // of the edge's width, where a corner was sharp

    /// <param name="isNear">Whether its outline is round, too. From farther away light is enough, and it stays as large as it was hewn.</param>
    /// <param name="placeOf">Of a point of the block, which reaches from -1 to 1.</param>
    public static Solid ToSolid(List<HewnBlock> blocks, Dice tones, bool isNear, Func<Vector3, Vector3> placeOf)
    {
        var solid = new Solid { IsOfOneTone = true };
        foreach (var block in blocks)
        {
            var hewn = block.Sides.FindAll(side => AcrossOf(side).Length() > Splinter);
            if (hewn.Count == 0) // of a small one nothing may be left
                continue;
            var (inside, centre) = (block.Middle, placeOf(block.Middle));
            var sides = hewn.ConvertAll(side => side.ConvertAll(corner => placeOf(corner)));
            var ways = sides.ConvertAll(side => Outward(side, centre));
            var edge = Math.Min(Edge * sides.Max(side => side.Max(corner => Vector3.Distance(corner, centre))) * 2, WidestEdge);
            for (var i = 0; i < sides.Count; i++)
            {
                // One tone for each side: within one it would look smeared.
                var (light, top) = (1 + tones.Around(0.1f), Math.Clamp(0.5f + 0.6f * Outward(hewn[i], inside).Y, 0, 1));
                var (side, first) = (sides[i], solid.Points.Count);
                var heart = side.Aggregate(Vector3.Add) / side.Count;
                if (ways[i].Y < Underside)
                {
                    for (var j = 0; j < side.Count; j++)
                    {
                        Add(side[j], ways[i], BrokenRock.Inside);
                        if (j > 1)
                            solid.FaceTowards(ways[i], first, first + j - 1, first + j);
                    }
                    continue;
                }
                for (var j = 0; j < side.Count; j++)
                {
                    var way = WayAt(side[j]);
                    Add(isNear ? side[j] - way * (Gone * edge * (1 - way.Length())) : side[j], Vector3.Normalize(way), Math.Clamp(0.8f + 0.25f * hewn[i][j].Y, BrokenRock.Inside, 1));
                    Add(Inset(side, j, heart, edge), ways[i], BrokenRock.Inside);
                }
                for (var j = 0; j < side.Count; j++)
                {
                    var (here, next) = (first + 2 * j, first + 2 * ((j + 1) % side.Count));
                    solid.FaceTowards(ways[i], here, next, next + 1); // as one face with the next it could have a half of no size
                    solid.FaceTowards(ways[i], here, next + 1, here + 1);
                    if (j > 1)
                        solid.FaceTowards(ways[i], first + 1, first + 2 * j - 1, here + 1);
                }

                void Add(Vector3 point, Vector3 way, float worn)
                {
                    solid.Add(point);
                    solid.Rounded.Add(way);
                    solid.Lights.Add(light);
                    solid.Tops.Add(top);
                    solid.Worn.Add(worn);
                }
            }

            // The sharper the corner, the shorter.
            Vector3 WayAt(Vector3 corner)
            {
                var (sum, count) = (Vector3.Zero, 0);
                for (var i = 0; i < sides.Count; i++)
                {
                    if (sides[i].Exists(other => Vector3.DistanceSquared(corner, other) < 1e-6f))
                        (sum, count) = (sum + ways[i], count + 1);
                }
                return sum / count;
            }
        }
        return solid;
    }

    private static Vector3 Outward(List<Vector3> side, Vector3 centre)
    {
        var way = Vector3.Normalize(AcrossOf(side));
        return Vector3.Dot(way, side[0] - centre) < 0 ? -way : way;
    }

    // As long as the side is large. Of all its corners: three of them may lie in one line.
    private static Vector3 AcrossOf(List<Vector3> side)
    {
        var way = Vector3.Zero;
        for (var i = 2; i < side.Count; i++)
            way += Vector3.Cross(side[i - 1] - side[0], side[i] - side[0]);
        return way;
    }

    // Where the flat part of a side begins.
    private static Vector3 Inset(List<Vector3> side, int at, Vector3 heart, float edge)
    {
        var (corner, before, after) = (side[at], side[(at + side.Count - 1) % side.Count] - side[at], side[(at + 1) % side.Count] - side[at]);
        var least = Math.Min(before.Length(), after.Length());
        if (least < 0.001f)
            return Vector3.Lerp(corner, heart, 0.2f);
        var (back, ahead) = (Vector3.Normalize(before), Vector3.Normalize(after));
        var way = (back + ahead) / Math.Max(Vector3.Cross(back, ahead).Length(), 0.1f);
        var room = OfSide * Math.Min(least, Vector3.Distance(corner, heart));
        return corner + way * Math.Min(edge, room / Math.Max(way.Length(), 0.001f));
    }
}
