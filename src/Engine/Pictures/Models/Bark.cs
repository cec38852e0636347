namespace Engine.Pictures;

/// <summary>The shader draws folds of bark along trunks and boughs. Each has as many all along, so that they bend with it and never stretch.</summary>
internal static class Bark
{
    private const float Density = 15; // folds around a trunk as thick as a metre
    private const float Trunk = 0.075f; // thinner, nobody sees its furrows
    private const int Fewest = 4;
    private const int Most = 31; // have room in a byte

    /// <summary>A bough without furrows is lit as what is round, or its few sides would make a board of it.</summary>
    public static bool IsRound(ModelShape shape) => shape.grown && (shape.furrows <= 0 || shape.rings.Max(ring => ring.Radius) <= Trunk);

    public static int FoldsOf(ModelShape shape) =>
        Math.Clamp((int)(Density * MathF.PI * shape.rings[shape.rings.Count / 2].Radius * 2), Fewest, Most);

    /// <summary>From 0 to 1. The last side of a ring ends where the first begins.</summary>
    public static float Around(Solid solid, int point, bool isSeam)
    {
        var side = point % solid.Sides;
        return side == 0 && isSeam ? 1 : (float)side / solid.Sides;
    }

    public static bool IsSeam(Solid solid, Face face)
    {
        var last = solid.Sides - 1;
        return face.A % solid.Sides == last || face.B % solid.Sides == last || face.C % solid.Sides == last || face.D % solid.Sides == last;
    }
}
