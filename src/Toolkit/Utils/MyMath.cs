namespace Toolkit;

/// <summary>Points and lines in a plane whose y runs upwards.</summary>
public static class MyMath
{
    /// <summary>Left of a line that has a direction.</summary>
    public static bool IsAboveLine(Vector2 lineStart, Vector2 lineEnd, Vector2 point) => Side(lineStart, lineEnd, point) > 0;

    /// <summary>Inside a convex shape of four corners, or on its border.</summary>
    public static bool IsPointInRectangle(Vector2 tl, Vector2 tr, Vector2 bl, Vector2 br, Vector2 point) =>
        Side(tl, tr, point) <= 0 && Side(bl, br, point) >= 0 && Side(tl, bl, point) >= 0 && Side(tr, br, point) <= 0;

    /// <summary>From one point to another, with y turned over.</summary>
    public static Vector2 Vect2d(Vector2 p1, Vector2 p2) => new(p2.X - p1.X, -(p2.Y - p1.Y));

    private static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
}
