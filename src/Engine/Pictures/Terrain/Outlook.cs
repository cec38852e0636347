using System.Numerics;

namespace Engine.Pictures;

/// <summary>The open ground between a large thing and the paths near it, from which one sees it whole.</summary>
internal sealed class Outlook
{
    private const int Ways = 48;
    private const float Farthest = 22; // from its edge; beyond, a wood may come between
    private const float BetweenLooks = 4;
    private const float AllAround = 8; // or a single tree would hide it from whoever stands at its foot

    private readonly Footprint thing;
    private readonly float reach;
    private readonly float[] open = new float[Ways];

    public Outlook(Footprint thing, IEnumerable<TerrainShape> shapes)
    {
        (this.thing, reach) = (thing, thing.Reach * 0.7f); // that of its corners, not of a box around them
        foreach (var shape in shapes)
        {
            if (shape.kind != TerrainShapeKind.Path || shape.at.Count == 0 || !shape.IsWithin(thing.Middle, reach + Farthest))
                continue;
            Look(shape.at[0]);
            for (var i = 1; i < shape.at.Count; i++)
            {
                var (from, to) = (shape.at[i - 1], shape.at[i]);
                var steps = (int)MathF.Ceiling(Vector2.Distance(from, to) / BetweenLooks);
                for (var step = 1; step <= steps; step++)
                    Look(Vector2.Lerp(from, to, (float)step / steps));
            }
        }
    }

    public bool Has(Vector2 place)
    {
        var way = place - thing.Middle;
        var distance = way.LengthSquared();
        return distance < (reach + Farthest) * (reach + Farthest)
            && (thing.DistanceTo(place) < AllAround || open[WayOf(way)] is var farthest && distance < farthest * farthest);
    }

    private void Look(Vector2 from)
    {
        var way = from - thing.Middle;
        var distance = way.Length();
        if (distance > reach + Farthest)
            return;
        var middle = WayOf(way);
        for (var aside = -1; aside <= 1; aside++)
        {
            ref var farthest = ref open[(middle + aside + Ways) % Ways];
            farthest = Math.Max(farthest, distance);
        }
    }

    private static int WayOf(Vector2 way) => (int)((MathF.Atan2(way.Y, way.X) / MathF.Tau + 1) * Ways) % Ways;
}
