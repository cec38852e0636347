using System.Numerics;

namespace Engine.Pictures;

/// <summary>The sides of a block of which whatever lies beyond a plane is knocked off, blow after blow.</summary>
internal sealed class HewnBlock
{
    public HewnBlock(Vector3 middle, Vector3 half)
    {
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            var (across, along) = (new Vector3(way.Y, way.Z, way.X), new Vector3(way.Z, way.X, way.Y));
            foreach (var side in (ReadOnlySpan<Vector3>)[way, -way])
                Sides.Add([.. new[] { side - across - along, side + across - along, side + across + along, side - across + along }.Select(corner => middle + corner * half)]);
        }
    }

    public HewnBlock(HewnBlock from) => Sides.AddRange(from.Sides.Select(side => side.ToList()));

    public List<List<Vector3>> Sides { get; } = [];

    /// <summary>That of all corners.</summary>
    public Vector3 Middle => Sides.SelectMany(side => side).Aggregate(Vector3.Add) / Sides.Sum(side => side.Count);

    /// <summary>Splits it along a plane. What lies farther along the way than that goes into the new block, moved a little.</summary>
    public HewnBlock Split(Vector3 way, Vector3 place, Vector3 moved)
    {
        var rest = new HewnBlock(this);
        rest.Cut(-way, place);
        Cut(way, place);
        foreach (var side in rest.Sides)
        {
            for (var i = 0; i < side.Count; i++)
                side[i] += moved;
        }
        return rest;
    }

    /// <summary>Along a plane through a place.</summary>
    public void Cut(Vector3 way, Vector3 place)
    {
        way = Vector3.Normalize(way);
        Cut(way, Vector3.Dot(way, place));
    }

    /// <summary>What lies farther along a way than that goes, and the break is a new side.</summary>
    public void Cut(Vector3 way, float distance)
    {
        var edge = new List<Vector3>();
        for (var i = Sides.Count - 1; i >= 0; i--)
        {
            var kept = Keep(Sides[i], way, distance, edge);
            if (kept.Count < 3)
                Sides.RemoveAt(i);
            else
                Sides[i] = kept;
        }
        if (edge.Count < 3)
            return;
        var middle = edge.Aggregate(Vector3.Add) / edge.Count;
        var right = Vector3.Normalize(edge[0] - middle);
        var up = Vector3.Cross(way, right);
        // Each of its corners was found from both of its neighbours.
        Sides.Add([.. edge.OrderBy(Turn).Where((_, i) => i % 2 == 0)]);

        float Turn(Vector3 corner) => MathF.Atan2(Vector3.Dot(corner - middle, up), Vector3.Dot(corner - middle, right));
    }

    /// <summary>What is left of a side.</summary>
    /// <param name="edge">Gets the corners that are new.</param>
    public static List<Vector3> Keep(List<Vector3> side, Vector3 way, float distance, List<Vector3>? edge = null)
    {
        var kept = new List<Vector3>();
        for (var i = 0; i < side.Count; i++)
        {
            var (from, to) = (side[i], side[(i + 1) % side.Count]);
            var (start, end) = (Vector3.Dot(from, way) - distance, Vector3.Dot(to, way) - distance);
            if (start <= 0)
                kept.Add(from);
            if (start <= 0 == end <= 0)
                continue;
            var met = Vector3.Lerp(from, to, start / (start - end));
            kept.Add(met);
            edge?.Add(met);
        }
        return kept;
    }
}
