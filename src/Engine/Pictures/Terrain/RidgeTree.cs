using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The ridges of a mountain, all of which branch on their way down. Its sides fall from them, and where two of those meet there is a
/// gully. Around its summit, which is 1 high, it reaches as far as 1.
/// </summary>
internal sealed class RidgeTree
{
    private const float Steep = 1.85f; // sides
    private const float Spur = 1.35f; // how steeply ridges fall that branch off others: less than the side that they stand out of

    // How far out, and how high a main ridge is there: over shoulders.
    private static readonly (float Away, float High)[] shoulders = [(0, 1), (0.09f, 0.86f), (0.2f, 0.75f), (0.33f, 0.56f), (0.5f, 0.43f), (0.7f, 0.21f), (1, 0)];

    private readonly List<(Vector3 From, Vector3 To)> ridges = [];
    private readonly SeededRandom random;

    public RidgeTree(SeededRandom random, int mainRidges)
    {
        this.random = random;
        var first = Chance() * MathF.Tau;
        for (var i = 0; i < mainRidges; i++)
        {
            var turn = first + (i + 0.5f * Around()) / mainRidges * MathF.Tau;
            var (from, side) = (Vector3.UnitY, i % 2 * 2 - 1);
            for (var step = 1; step < shoulders.Length; step++)
            {
                turn += 0.16f * Around();
                var (away, high) = shoulders[step];
                var to = At(turn, away, high * (1 + 0.12f * Around()));
                ridges.Add((from, to));
                side = -side;
                if (step > 1)
                    Branch(Vector3.Lerp(from, to, 0.2f * Chance()), turn, side, 0.17f + 0.14f * away, 2);
                if (step > 2)
                    Branch(Vector3.Lerp(from, to, 0.5f + 0.2f * Chance()), turn, -side, 0.17f + 0.14f * away, 2);
                from = to;
            }
        }
    }

    /// <summary>The nearest place on a ridge, if one is so near; whatever else stands between two would cut notches into it.</summary>
    public Vector2 Snap(Vector2 place, float near)
    {
        if (place.Length() < near)
            return Vector2.Zero; // the summit
        var (best, found) = (near * near, place);
        foreach (var (from, to) in ridges)
        {
            var on = Nearest(place, from, to);
            var away = Vector2.DistanceSquared(place, new Vector2(on.X, on.Z));
            if (away < best && on.Y >= HeightAt(new Vector2(on.X, on.Z)).Height - 0.001f)
                (best, found) = (away, new Vector2(on.X, on.Z));
        }
        return found;
    }

    /// <summary>And how far from the ridge to which that side belongs.</summary>
    public (float Height, float Away) HeightAt(Vector2 place)
    {
        var (height, away) = (0f, 1f);
        foreach (var (from, to) in ridges)
        {
            var on = Nearest(place, from, to);
            var aside = Vector2.Distance(place, new Vector2(on.X, on.Z));
            if (on.Y - Steep * aside > height)
                (height, away) = (on.Y - Steep * aside, aside);
        }
        return (height, away);
    }

    private void Branch(Vector3 from, float turn, int side, float length, int finer)
    {
        turn += side * (0.75f + 0.25f * Around());
        var to = from + At(turn, length * (1 + 0.25f * Around()), 0);
        to.Y = from.Y - Spur * (to - from).Length();
        ridges.Add((from, to));
        if (finer == 0)
            return;
        Branch(Vector3.Lerp(from, to, 0.25f + 0.1f * Around()), turn, -side, 0.5f * length, finer - 1);
        Branch(Vector3.Lerp(from, to, 0.6f + 0.1f * Around()), turn, finer == 2 ? side : -side, 0.45f * length, finer - 1);
    }

    private static Vector3 Nearest(Vector2 place, Vector3 from, Vector3 to)
    {
        var (start, way) = (new Vector2(from.X, from.Z), new Vector2(to.X - from.X, to.Z - from.Z));
        return Vector3.Lerp(from, to, Math.Clamp(Vector2.Dot(place - start, way) / way.LengthSquared(), 0, 1));
    }

    private static Vector3 At(float turn, float away, float high) => new(away * MathF.Cos(turn), high, away * MathF.Sin(turn));

    private float Chance() => (float)random.NextDouble();

    private float Around() => 2 * Chance() - 1;
}
