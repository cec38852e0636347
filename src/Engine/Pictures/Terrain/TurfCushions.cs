using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// What has grown on a level rock: a few round cushions with some grass on them. They lie within its edge, because turf that hangs
/// over that would be a mat in the air.
/// </summary>
internal static class TurfCushions
{
    private const float EachMetre = 0.4f; // of its width
    private const int Most = 5;
    private const float Least = 0.7f; // metres from the middle to the edge
    private const float Largest = 1.9f;
    private const float High = 0.42f; // of that
    private const float Sunk = 0.12f;
    private const float Narrowest = 0.45f; // what has no more room is left out
    private const float Clear = 0.06f; // of the rock's edge
    private const int Around = 7;
    private const float Shoulder = 0.72f; // where it bends over
    private const float Shade = 0.85f; // light on its lower edge
    private const float Side = 1.25f;
    private const float Crown = 1.5f;
    private const float Tip = 1.9f; // and on blades
    private const int Blades = 18; // few would be spikes on a plank

    /// <summary>The corners of its faces, three by three.</summary>
    public static List<(Vector3 Place, Vector3 Normal, float Light)> Make(ButtressFaces.Face top, Vector2 way, Terrain terrain, SeededRandom random)
    {
        var corners = new List<(Vector3, Vector3, float)>();
        var (aside, forward) = (new Vector3(-way.Y, 0, way.X), new Vector3(way.X, 0, way.Y));
        var (from, to) = (top.Corners.Min(corner => Vector3.Dot(corner, aside)), top.Corners.Max(corner => Vector3.Dot(corner, aside)));
        var front = top.Corners.Max(corner => Vector3.Dot(corner, forward));
        // They begin at one place and get smaller away from it.
        var (at, turn) = (float.Lerp(from, to, 0.15f + 0.7f * Chance()), Chance() < 0.5f ? -1 : 1);
        var count = Math.Min((int)MathF.Ceiling((to - from) * EachMetre), Most);
        for (var i = 0; i < count; i++)
        {
            var wide = float.Lerp(Largest, Least, (i + Chance()) / count);
            // On a narrow ledge there are small ones.
            var (size, back) = (wide, 0.6f + 0.8f * Chance());
            while (size > Narrowest && !Grow(aside * at + forward * (front - size * back), size))
                size *= 0.7f;
            at += turn * wide * (0.9f + 0.8f * Chance());
        }
        return corners;

        bool Grow(Vector3 place, float wide)
        {
            var middle = OnTop(place);
            var (spot, start) = (new Vector2(middle.X, middle.Z), MathF.Tau * Chance());
            if (terrain.RockTops.HeightAt(spot) > middle.Y + Clear || terrain.HeightAt(spot.X, spot.Y) > middle.Y)
                return false;
            Span<Vector3> feet = stackalloc Vector3[Around];
            var least = wide;
            for (var i = 0; i < Around; i++)
            {
                var (sin, cos) = MathF.SinCos(start + i * MathF.Tau / Around);
                var outward = new Vector3(sin, 0, cos);
                var room = Math.Min(RoomTo(middle, outward) - Clear, wide * (0.8f + 0.35f * Chance()));
                feet[i] = OnTop(middle + outward * room);
                least = Math.Min(least, room);
            }
            if (least < Narrowest)
                return false;
            var crown = middle + Vector3.UnitY * (High * wide * (0.8f + 0.4f * Chance()));
            // Lit as the front of the rock: what looks up is dim from afar, and they would be brown rugs.
            var up = Vector3.Normalize(forward + 0.6f * Vector3.UnitY);
            for (var i = 0; i < Around; i++)
            {
                var (foot, next) = (feet[i], feet[(i + 1) % Around]);
                var (shoulder, nextShoulder) = (Bend(foot), Bend(next));
                var side = Vector3.Normalize((foot + next) / 2 - middle + Vector3.UnitY * (0.5f * wide));
                Add(side, (foot - Vector3.UnitY * Sunk, side, Shade), (next - Vector3.UnitY * Sunk, side, Shade), (nextShoulder, side, Side));
                Add(side, (foot - Vector3.UnitY * Sunk, side, Shade), (nextShoulder, side, Side), (shoulder, side, Side));
                Add(Vector3.UnitY, (shoulder, side, Crown), (nextShoulder, side, Crown), (crown, up, Crown));
            }
            for (var i = 0; i < Blades; i++)
            {
                var root = Vector3.Lerp(crown, Bend(feet[i % Around]), 0.2f + 0.8f * Chance());
                var tip = root + new Vector3(Chance() - 0.5f, 0.8f + 0.8f * Chance(), Chance() - 0.5f) * 0.45f;
                Add(forward, (root - aside * 0.05f, up, Side), (root + aside * 0.05f, up, Side), (tip, up, Tip));
            }
            return true;

            Vector3 Bend(Vector3 foot) => Vector3.Lerp(middle, foot, Shoulder) + Vector3.UnitY * (0.75f * (crown.Y - middle.Y));
        }

        Vector3 OnTop(Vector3 place) => place with
        {
            Y = top.Corners[0].Y - Vector3.Dot(top.Normal with { Y = 0 }, place - top.Corners[0]) / top.Normal.Y,
        };

        // Less than nothing for a place outside.
        float RoomTo(Vector3 place, Vector3 outward)
        {
            var room = float.MaxValue;
            var heart = top.Corners.Aggregate(Vector3.Add) / top.Corners.Count;
            for (var i = 0; i < top.Corners.Count; i++)
            {
                var edge = top.Corners[(i + 1) % top.Corners.Count] - top.Corners[i];
                var across = new Vector3(edge.Z, 0, -edge.X);
                if (Vector3.Dot(across, heart - top.Corners[i]) > 0)
                    across = -across;
                var left = Vector3.Dot(across, top.Corners[i] - place);
                if (left < 0)
                    return left;
                if (Vector3.Dot(across, outward) is > 0 and var pace)
                    room = Math.Min(room, left / pace);
            }
            return room;
        }

        // A face is only seen from its front.
        void Add(Vector3 seen, (Vector3 Place, Vector3, float) a, (Vector3 Place, Vector3, float) b, (Vector3 Place, Vector3, float) c) =>
            corners.AddRange(Vector3.Dot(Vector3.Cross(b.Place - a.Place, c.Place - a.Place), seen) > 0 ? [a, b, c] : [a, c, b]);

        float Chance() => (float)random.NextDouble();
    }
}
