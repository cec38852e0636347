using System.Numerics;

namespace Engine.Pictures;

/// <summary>How high the ground of a terrain lies: hills, the ledges of its rim, its shapes in order, and last what stands on it.</summary>
internal sealed class Relief
{
    private readonly Terrain land;

    public Relief(Terrain land)
    {
        this.land = land;
        Heights = new float[(land.Columns + 1) * (land.Rows + 1)];
        EachCorner((place, _) => Raise(place));
        Terraces = new Terraces(land, (x, z) => land.HeightAt(Heights, x, z));
        EachCorner((place, height) =>
        {
            var level = Terraces.Level(place, height);
            // Nobody digs beside a lake, or its water would end in the air.
            return level < height ? Math.Max(level, Math.Min(height, FindBank(place))) : level;
        });
    }

    /// <summary>Of its corners, row by row.</summary>
    public float[] Heights { get; }

    public Terraces Terraces { get; }

    private void EachCorner(Func<Vector2, float, float> find) => Parallel.For(0, land.Rows + 1, row =>
    {
        for (var column = 0; column <= land.Columns; column++)
        {
            ref var height = ref Heights[row * (land.Columns + 1) + column];
            height = find(land.middle + new Vector2(column * land.step - land.size.X / 2, row * land.step - land.size.Y / 2), height);
        }
    });

    private float Raise(Vector2 place)
    {
        var way = land.FromMiddle(place);
        var height = land.level + (land.Noise(way.X / land.hillWidth, way.Y / land.hillWidth) - 0.5f) * 2 * land.hills;
        height += (land.Noise(way.X / land.hillWidth * 2.7f, way.Y / land.hillWidth * 2.7f) - 0.5f) * land.hills * 0.6f;
        var toRim = Math.Min(land.size.X / 2 - Math.Abs(way.X), land.size.Y / 2 - Math.Abs(way.Y));
        if (land.rimWidth > 0 && toRim < land.rimWidth)
        {
            var share = 1 - toRim / land.rimWidth;
            height += BreakIntoLedges(land.rim * share * share * (0.78f + 0.66f * land.Noise(way.X / 15, way.Y / 15)), way);
        }
        var hasBanks = false;
        foreach (var shape in land.shapes)
        {
            if (shape.kind == TerrainShapeKind.Lake && !hasBanks)
            {
                height = Math.Max(height, FindBank(place));
                hasBanks = true;
            }
            height = shape.IsHill ? height + BreakHill(shape.Raise(place + FindSpur(way), 0) * FindCrest(way), way) : shape.Raise(place, height);
        }
        return height;
    }

    // Rain has cut gullies between spurs into the sides of a hill, or it would be an upturned bowl.
    private Vector2 FindSpur(Vector2 way)
    {
        const float width = 13, farthest = 3;
        return land.Turn(new Vector2(land.Noise(way.X / width + 70, way.Y / width) - 0.5f, land.Noise(way.X / width, way.Y / width + 70) - 0.5f) * 2 * farthest);
    }

    // Nor is its top level before the sky.
    private float FindCrest(Vector2 way)
    {
        const float width = 10;
        return 0.75f + 0.5f * land.Noise(way.X / width + 80, way.Y / width + 80);
    }

    // Here and there the rock below holds a shoulder up, and the hill falls away before it.
    private float BreakHill(float rise, Vector2 way)
    {
        const float thick = 2.6f, width = 17;
        var layer = rise / thick + land.Noise(way.X / width + 90, way.Y / width) * 2;
        var shoulder = (MathF.Floor(layer) + Numbers.Smooth(0.35f, 0.95f, layer - MathF.Floor(layer)) - layer) * thick;
        return rise + shoulder * 0.75f * Math.Clamp(rise, 0, 1) * Numbers.Smooth(0.42f, 0.56f, land.Noise(way.X / width, way.Y / width + 90));
    }

    // Mountains weather in layers: walls, and between them ledges on which something may grow. None runs far at one height.
    private float BreakIntoLedges(float rise, Vector2 way)
    {
        const float least = 3, thick = 8;
        if (rise <= least)
            return rise;
        var offset = Stepped(land.Noise(way.X / 19 + 30, way.Y / 19) * 5) / 5 * 2.2f * thick;
        var layer = (rise + offset) / thick;
        var ledge = (MathF.Floor(layer) + Numbers.Smooth(0.55f, 0.95f, layer - MathF.Floor(layer))) * thick - offset;
        return float.Lerp(rise, ledge, Math.Clamp((rise - least) / 4, 0, 0.95f));
    }

    // Level but for short rises.
    private static float Stepped(float value) => MathF.Floor(value) + Numbers.Smooth(0.35f, 0.65f, value - MathF.Floor(value));

    // Land beside water is never lower than the water. All banks come before the first lake, or a stream would dam the
    // lake that it flows from.
    private float FindBank(Vector2 place)
    {
        var highest = float.MinValue;
        foreach (var shape in land.shapes)
        {
            if (shape.kind == TerrainShapeKind.Lake)
                highest = Math.Max(highest, shape.BankAt(place));
        }
        return highest;
    }
}
