using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Which way maps lie. One usually walks over x and z, and falls along y. A flat game is seen from before: there one walks
/// over x and y, everything stands at z 0, and nothing falls.
/// </summary>
public static class MapPlane
{
    public static bool IsFlat => GameInstance.Singleton is { DimensionType: DimensionType.Dimension2D };

    public static Vector3 Across(float x, float y) => IsFlat ? new Vector3(x, y, 0) : new Vector3(x, 0, y);

    /// <summary>Without what leads up or down from the map.</summary>
    public static Vector3 Along(Vector3 way) => IsFlat ? way with { Z = 0 } : way with { Y = 0 };

    public static Quaternion RandomTurn() => IsFlat ? Quaternion.Identity : Angles.FromEuler(0, SharedRandom.Range(0, 360), 0);

    /// <summary>Where a flat map is under a pixel.</summary>
    public static Vector3 PointAt(Camera camera, Vector3 pixel)
    {
        camera.ScreenToRay(new Vector2(pixel.X, pixel.Y), out var origin, out var direction);
        var distance = MathF.Abs(direction.Z) > 1e-6f ? -origin.Z / direction.Z : 0;
        return (origin + direction * distance) with { Z = 0 };
    }
}
