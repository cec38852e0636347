using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Snow on a level rock: it covers all of that, swells up from its edge and hangs a little over that of the rock.
/// </summary>
internal static class LyingSnow
{
    private const float Thick = 0.48f;
    private const float Inward = 0.14f; // of its upper edge
    private const float Lip = 0.2f; // metres that its lower edge lies before that of the rock
    private const float Beside = 0.05f;
    private const float Clear = 0.04f;
    private const float Longest = 0.8f; // metres that it hangs down, here and there: a straight lower edge would be that of a board
    private const float Step = 0.8f; // between the corners of its edge
    private const float Shade = 0.78f; // light on its lower edge
    private const float Side = 1;
    private const float Top = 0.88f; // as bright as the land's snow: whiter it would be a lump of plaster

    /// <summary>The corners of its faces, three by three.</summary>
    public static List<(Vector3 Place, Vector3 Normal, float Light)> Make(ButtressFaces.Face top, Vector2 way, RockTops tops, SeededRandom random)
    {
        var corners = new List<(Vector3, Vector3, float)>();
        var aside = new Vector3(-way.Y, 0, way.X);
        var edge = FindEdge(top, way, random);
        if (edge.Count < 3)
            return corners;
        var middle = edge.Aggregate(Vector3.Add) / edge.Count;
        var thick = Thick * (0.8f + 0.5f * Chance());
        var wide = edge.Max(place => Math.Abs(Vector3.Dot(place - middle, aside))) + 0.1f;
        var isFree = new bool[edge.Count];
        var (feet, crowns, heart) = (new Vector3[edge.Count], new Vector3[edge.Count], middle + Vector3.UnitY * (1.25f * thick));
        for (var i = 0; i < edge.Count; i++)
        {
            var along = edge[(i + 1) % edge.Count] - edge[(i + edge.Count - 1) % edge.Count];
            var outward = Vector3.Normalize(new Vector3(along.Z, 0, -along.X) + new Vector3(0.00001f, 0, 0));
            if (Vector3.Dot(outward, edge[i] - middle) < 0)
                outward = -outward;
            // Its back lies at the next layer, and its ends in other rocks.
            isFree[i] = outward.X * way.X + outward.Z * way.Y > 0.3f
                && !(tops.HeightAt(new Vector2(edge[i].X + outward.X * Beside, edge[i].Z + outward.Z * Beside)) > edge[i].Y + thick);
            if (!isFree[i])
            {
                feet[i] = crowns[i] = edge[i] - Vector3.UnitY * 0.05f;
                continue;
            }
            feet[i] = Below(top, edge[i], outward, Longest * (0.15f + 0.85f * Chance() * Chance()));
            var end = Vector3.Dot(edge[i] - middle, aside) / wide;
            crowns[i] = edge[i] - outward * (Inward * (0.6f + 0.8f * Chance())) + Vector3.UnitY * (thick * (1.2f - 0.7f * end * end) * (0.7f + 0.6f * Chance()));
        }
        for (var i = 0; i < edge.Count; i++)
        {
            var next = (i + 1) % edge.Count;
            var side = (edge[i] + edge[next]) / 2 - middle;
            side = Vector3.Normalize(Vector3.Normalize(side with { Y = 0 }) + 0.7f * Vector3.UnitY);
            if (isFree[i] || isFree[next])
            {
                Add(side, (feet[i], side, Shade), (feet[next], side, Shade), (crowns[next], side, Side));
                Add(side, (feet[i], side, Shade), (crowns[next], side, Side), (crowns[i], side, Side));
            }
            Add(Vector3.UnitY, (crowns[i], Vector3.UnitY, Top), (crowns[next], Vector3.UnitY, Top), (heart, Vector3.UnitY, 1.1f * Top));
        }
        return corners;

        // A face is only seen from its front.
        void Add(Vector3 front, (Vector3 Place, Vector3, float) a, (Vector3 Place, Vector3, float) b, (Vector3 Place, Vector3, float) c) =>
            corners.AddRange(Vector3.Dot(Vector3.Cross(b.Place - a.Place, c.Place - a.Place), front) > 0 ? [a, b, c] : [a, c, b]);

        float Chance() => (float)random.NextDouble();
    }

    // That of the rock, but never straight for long.
    private static List<Vector3> FindEdge(ButtressFaces.Face top, Vector2 forward, SeededRandom random)
    {
        var (edge, kept) = (new List<Vector3>(), top.Corners);
        var middle = kept.Aggregate(Vector3.Add) / kept.Count;
        for (var i = 0; i < kept.Count; i++)
        {
            var (start, way) = (kept[i], kept[(i + 1) % kept.Count] - kept[i]);
            // Nobody sees its back.
            var isBehind = Vector2.Dot(new Vector2(start.X + way.X / 2 - middle.X, start.Z + way.Z / 2 - middle.Z), forward) < 0;
            var steps = isBehind ? 1 : Math.Max(1, (int)(way.Length() / Step));
            for (var step = 0; step < steps; step++)
                edge.Add(start + way * ((step + (step > 0 ? 0.5f * ((float)random.NextDouble() - 0.5f) : 0)) / steps));
        }
        return edge;
    }

    // A little before the edge and on the same stone, or hanging free.
    private static Vector3 Below(ButtressFaces.Face top, Vector3 edge, Vector3 outward, float depth)
    {
        var place = edge + outward * Lip;
        var high = edge.Y - depth;
        var lowest = float.MaxValue;
        foreach (var face in top.Stone.Faces)
        {
            if (face.Normal.Y > 0.05f)
                lowest = Math.Min(lowest, face.Corners[0].Y - Vector3.Dot(face.Normal with { Y = 0 }, place - face.Corners[0]) / face.Normal.Y);
        }
        return place with { Y = Math.Max(high, lowest + Clear) };
    }
}
