using System.Numerics;

namespace Engine.Pictures;

/// <summary>One side of a solid on which finer things lie. A place on it is a share of the way across and up.</summary>
internal readonly struct Panel
{
    private const float Close = 0.3f; // metres

    private readonly Vector3 left, right, highLeft, highRight;

    private Panel(Solid solid, Face face, int first)
    {
        var corners = CornersOf(face);
        (left, right, highRight) = (solid.Points[corners[first]], solid.Points[corners[(first + 1) % corners.Length]], solid.Points[corners[(first + 2) % corners.Length]]);
        highLeft = face.IsTriangle ? highRight : solid.Points[corners[(first + 3) % 4]];
        Outward = Vector3.Normalize(face.Normal(solid.Points));
    }

    private Panel(Vector3 low, Vector2 size)
    {
        (left, right) = (low, low + new Vector3(size.X, 0, 0));
        (highLeft, highRight) = (left + new Vector3(0, size.Y, 0), right + new Vector3(0, size.Y, 0));
        Outward = new Vector3(0, 0, MathF.Sign(low.Z));
    }

    public Vector3 Outward { get; }

    public float Width => (Vector3.Distance(left, right) + Vector3.Distance(highLeft, highRight)) / 2;

    public float Height => Vector3.Distance((left + right) / 2, (highLeft + highRight) / 2);

    /// <summary>As a wall or a roof stands.</summary>
    public static Panel Standing(Solid solid, Face face, Vector3 up) => new(solid, face, FindFirst(solid, face, (from, to) => Vector3.Dot(from + to, up)));

    /// <summary>As a board runs: its shortest edge is the lower one.</summary>
    public static Panel Lengthwise(Solid solid, Face face) => new(solid, face, FindFirst(solid, face, Vector3.DistanceSquared));

    /// <summary>As boards lie on one another: its longest edge is the lower one.</summary>
    public static Panel Crosswise(Solid solid, Face face) => new(solid, face, FindFirst(solid, face, (from, to) => -Vector3.DistanceSquared(from, to)));

    /// <summary>Across z, and looks away from the middle.</summary>
    public static Panel Upright(Vector2 low, Vector2 size, float z) => new(new Vector3(low, z), size);

    public float WidthAt(float up) => Vector3.Distance(At(0, up), At(1, up));

    /// <param name="raised">Metres before it.</param>
    public Vector3 At(float across, float up, float raised = 0) =>
        Vector3.Lerp(Vector3.Lerp(left, right, across), Vector3.Lerp(highLeft, highRight, across), up) + Outward * raised;

    /// <summary>Which of its places lies behind a point close before it, if any does.</summary>
    public Vector2? Find(Vector3 point)
    {
        var (across, up, way) = (right - left, highLeft - left, point - left);
        var place = new Vector2(Vector3.Dot(way, across) / across.LengthSquared(), Vector3.Dot(way, up) / up.LengthSquared());
        return MathF.Abs(Vector3.Dot(way, Outward)) < Close && place is { X: > 0 and < 1, Y: > 0 and < 1 } ? place : null;
    }

    private static int[] CornersOf(Face face) => face.IsTriangle ? [face.A, face.B, face.C] : [face.A, face.B, face.C, face.D];

    private static int FindFirst(Solid solid, Face face, Func<Vector3, Vector3, float> order)
    {
        var corners = CornersOf(face);
        return Enumerable.Range(0, corners.Length).MinBy(i => order(solid.Points[corners[i]], solid.Points[corners[(i + 1) % corners.Length]]));
    }
}
