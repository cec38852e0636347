using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where gentle ground ends at a steep face.</summary>
internal static class WallFeet
{
    private const int Reach = 2; // corners to either side
    private const int Wide = 5; // what lies on a ledge, which is of rock itself, seems to hang on the wall
    private const float Before = 0.35f; // metres: what has fallen has rolled on a little
    private const float FarthestBefore = 6;
    private const float Stride = 0.5f;
    private const float Steep = 0.85f;
    private const float SteepAtOnce = 0.6f;
    private const float Gentle = 0.45f;
    private const float Falling = 0.22f;

    /// <summary>The last corner before each face.</summary>
    public static List<Vector2> Find(Terrain terrain)
    {
        var found = new List<Vector2>();
        for (var row = Wide; row <= terrain.Rows - Wide; row++)
        {
            for (var column = Wide; column <= terrain.Columns - Wide; column++)
            {
                var corner = terrain.CornerAt(column, row);
                if (FindWayUp(terrain, corner.Y, column, row) is { } up && FindFree(terrain, new Vector2(corner.X, corner.Z) - up * Before, up) is { } foot)
                    found.Add(foot);
            }
        }
        return found;
    }

    // Where upright rocks stand before the face, one sees their feet.
    private static Vector2? FindFree(Terrain terrain, Vector2 foot, Vector2 up)
    {
        for (var away = 0f; away < FarthestBefore; away += Stride)
        {
            if (!terrain.IsBelowRock(foot - up * away))
                return foot - up * away;
        }
        return null;
    }

    private static Vector2? FindWayUp(Terrain terrain, float foot, int column, int row)
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = (i % 3 - 1, i / 3 - 1);
            if (i == 4 || SlopeTo(x, z) < SteepAtOnce || SlopeTo(x * Reach, z * Reach) < Steep || Math.Abs(SlopeTo(-x * Reach, -z * Reach)) > Gentle
                || SlopeTo(-x * Wide, -z * Wide) < -Falling)
                continue;
            return Vector2.Normalize(new Vector2(x, z));
        }
        return null;

        float SlopeTo(int x, int z) => (terrain.CornerAt(column + x, row + z).Y - foot) / (terrain.step * new Vector2(x, z).Length());
    }
}
