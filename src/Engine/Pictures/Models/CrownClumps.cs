using System.Numerics;

namespace Engine.Pictures;

/// <summary>A part of a crown as one sees it from afar: a few uneven clumps with shade between them.</summary>
internal static class CrownClumps
{
    private const float Buried = 0.34f; // of the other part's size
    private const int Corners = 6;

    /// <param name="isRound">Each bulges towards who looks at it, and isn't cut off.</param>
    public static Solid Make(ModelShape shape, Tufts tufts, ModelShape[] neighbours, bool isRound)
    {
        var solid = new Solid();
        var half = shape.size / 2;
        var chance = new Dice(shape.at - shape.size);
        // Nobody stands below it, so the lowest is left out.
        foreach (var ball in tufts.Balls[..^1])
        {
            var way = Vector3.Normalize(ball.Centre);
            var turn = chance.Around(MathF.PI);
            if (!Array.Exists(neighbours, other => ((shape.at + (ball.Centre + way * (ball.Radius * 0.6f)) * half - other.at) / other.size).Length() < Buried))
                Add(solid, half, way, ball, turn, isRound);
        }
        return solid;
    }

    /// <summary>Where a crown has many parts each of them is a clump.</summary>
    public static Solid MakeOne(ModelShape shape)
    {
        var solid = new Solid();
        Add(solid, shape.size / 2, Vector3.UnitY, new Tufts.Ball(default, 1, 1), new Dice(shape.at).Around(MathF.PI), isRound: true);
        return solid;
    }

    // Two triangles, one turned before the other; nobody sees what looks into the crown.
    private static void Add(Solid solid, Vector3 half, Vector3 way, Tufts.Ball ball, float turn, bool isRound)
    {
        var across = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) < 0.8f ? Vector3.UnitY : Vector3.UnitX));
        var along = Vector3.Cross(way, across);
        var first = solid.Points.Count;
        var chance = new Dice(ball.Centre + half * turn);
        for (var i = 0; i < Corners; i++)
        {
            // Uneven, in shape and tone, or it would be a smooth plate.
            var (sin, cos) = MathF.SinCos(turn + (i + chance.Around(0.25f)) * MathF.Tau / Corners);
            var isOuter = i % 2 == 0;
            AddCorner((across * cos + along * sin) * ((isOuter ? 0.92f : 1.25f) * (1 + chance.Around(0.16f))) + way * (isOuter ? 0.5f : -0.7f), (isOuter ? 0.98f : 0.66f) * (1 + chance.Around(0.16f)));
        }
        for (var i = 0; i < Corners; i++)
            solid.FaceTowards(solid.Normals[first + i], first + i, first + (i + 1) % Corners, first + (i + 2) % Corners);
        if (isRound)
        {
            AddCorner(way * 1.06f, 1.02f);
            for (var i = 0; i < Corners; i += 2)
                solid.FaceTowards(way, first + i, first + (i + 2) % Corners, first + Corners);
        }
        else
        {
            solid.FaceTowards(way, first, first + 2, first + 4);
        }

        void AddCorner(Vector3 from, float light)
        {
            solid.Add((ball.Centre + from * ball.Radius) * half);
            solid.Soften(Vector3.Normalize((way + from * 0.9f) / half), light * ball.Light);
        }
    }
}
