using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Ground made from a few words: gentle hills from a seed, then flats, mounds, paths and lakes in order, then what
/// grows on it. Everybody with the same document has the same ground.
/// </summary>
public sealed class Terrain : Definition
{
    /// <summary>Metres along x and z; its middle is the origin.</summary>
    public Vector2 size = new(160, 160);

    /// <summary>Metres from one corner to the next.</summary>
    public float step = 1.5f;
    public int seed = 1;

    /// <summary>How high and how wide the hills are.</summary>
    public float hills = 2.5f;
    public float hillWidth = 45;

    /// <summary>How high the ground rises towards its rim, and how wide the rim is.</summary>
    public float rim = 14;
    public float rimWidth = 26;

    public Colour grass = Colour.Parse("#6f9150");
    public Colour meadow = Colour.Parse("#88a456");
    public Colour rock = Colour.Parse("#8b8a82");
    public Colour sand = Colour.Parse("#c2ab7c");

    public List<TerrainShape> shapes = [];
    public List<TerrainPlants> plants = [];

    private float[]? heights;

    public int Columns => Math.Max(1, (int)(size.X / step));

    public int Rows => Math.Max(1, (int)(size.Y / step));

    /// <summary>The height of the ground as it is drawn and stood on.</summary>
    public float HeightAt(float x, float z)
    {
        var across = Math.Clamp((x + size.X / 2) / step, 0, Columns - 1e-3f);
        var along = Math.Clamp((z + size.Y / 2) / step, 0, Rows - 1e-3f);
        var (column, row) = ((int)across, (int)along);
        var (u, v) = (across - column, along - row);
        var (a, b, c, d) = (Corner(column, row), Corner(column + 1, row), Corner(column, row + 1), Corner(column + 1, row + 1));
        // Each square has two triangles, split from its first to its last corner.
        return u > v ? a + (b - a) * u + (d - b) * v : a + (d - c) * u + (c - a) * v;
    }

    public Vector3 CornerAt(int column, int row) =>
        new(column * step - size.X / 2, Corner(column, row), row * step - size.Y / 2);

    public Colour GroundColour(Vector3 place, float steepness)
    {
        var mix = Noise(place.X / 17 + 50, place.Z / 17) * 0.65f + Noise(place.X / 4, place.Z / 4 + 50) * 0.35f;
        var colour = Colour.Mix(grass, meadow, (mix - 0.3f) * 2.5f);
        return Colour.Mix(colour, rock, (steepness - 0.3f) * 7);
    }

    /// <summary>The ground with the paths and shores that cover it.</summary>
    public Colour Paint(Colour colour, Vector3 place)
    {
        foreach (var shape in shapes)
        {
            if (shape.PaintShare(new Vector2(place.X, place.Z)) is > 0 and var share)
                colour = Colour.Mix(colour, shape.colour ?? sand, share);
        }
        return colour;
    }

    /// <summary>The height of the lake or stream that covers the place, unless the ground is higher; null beside them.</summary>
    public float? FindWater(Vector3 place)
    {
        float? found = null;
        foreach (var shape in shapes)
        {
            if (shape.kind == TerrainShapeKind.Lake && shape.IsWithin(new Vector2(place.X, place.Z), shape.radius + shape.soft))
                found = MathF.Max(found ?? float.MinValue, shape.height + shape.depth);
        }
        return found;
    }

    private float Corner(int column, int row) => (heights ??= MakeHeights())[row * (Columns + 1) + column];

    private float[] MakeHeights()
    {
        var made = new float[(Columns + 1) * (Rows + 1)];
        Parallel.For(0, Rows + 1, row =>
        {
            for (var column = 0; column <= Columns; column++)
            {
                var place = new Vector2(column * step - size.X / 2, row * step - size.Y / 2);
                made[row * (Columns + 1) + column] = Raise(place);
            }
        });
        return made;
    }

    private float Raise(Vector2 place)
    {
        var height = (Noise(place.X / hillWidth, place.Y / hillWidth) - 0.5f) * 2 * hills;
        height += (Noise(place.X / hillWidth * 2.7f, place.Y / hillWidth * 2.7f) - 0.5f) * hills * 0.6f;
        var toRim = Math.Min(size.X / 2 - Math.Abs(place.X), size.Y / 2 - Math.Abs(place.Y));
        if (rimWidth > 0 && toRim < rimWidth)
        {
            var share = 1 - toRim / rimWidth;
            height += rim * share * share * (0.6f + Noise(place.X / 11, place.Y / 11));
        }
        foreach (var shape in shapes)
            height = shape.Raise(place, height);
        return height;
    }

    private float Noise(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (u, v) = (x - column, y - row);
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        var low = Chance(column, row) + (Chance(column + 1, row) - Chance(column, row)) * u;
        var high = Chance(column, row + 1) + (Chance(column + 1, row + 1) - Chance(column, row + 1)) * u;
        return low + (high - low) * v;
    }

    private float Chance(int x, int y)
    {
        var hash = (uint)(x * 374761393 + y * 668265263 + seed * 974711);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xffff) / 65535f;
    }
}
