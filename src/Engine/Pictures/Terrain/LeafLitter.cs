using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>Leaves and needles that lie below the trees they fell from. Hardly any grass comes through them.</summary>
internal sealed class LeafLitter
{
    private const float BeyondCrown = 1.6f;
    private const float Beyond = 2; // metres around them that still know their colour, for the border between
    private const float Falling = 1.8f; // metres in which their share falls from all to none
    private const float OnPath = 0.35f; // is left where people walk
    private const float Verge = 0.7f; // metres of turf beside a path
    private const float OfOne = 150; // tree, of 255
    private const float MostBlue = 0.5f; // of their red; no path has so little, by which the ground's shader knows them
    private const float Soil = 0.55f; // shows between them, or they would be paint

    private readonly Terrain terrain;
    private readonly int columns;
    private readonly byte[] shares;
    private readonly byte[] kinds; // plus one; 0 where nothing has fallen

    public LeafLitter(Terrain terrain)
    {
        this.terrain = terrain;
        columns = (int)(terrain.size.X / GroundMap.Cell);
        shares = new byte[columns * (int)(terrain.size.Y / GroundMap.Cell)];
        kinds = new byte[shares.Length];
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            if (plants.litter.A <= 0)
                continue;
            foreach (var tree in plants.Grow(terrain, i))
            {
                var size = plants.models[tree.Model].Mesh.HalfSize;
                Strew(new Vector2(tree.Position.X, tree.Position.Z), (size.X + size.Z) / 2 * tree.Scale * BeyondCrown, (byte)(i + 1));
            }
        }
    }

    /// <summary>For one pixel of the ground's map, whose opacity is how high grass grows.</summary>
    public Colour Cover(Colour colour, int column, int row) =>
        colour with { A = colour.A * (1 - 0.75f * Math.Clamp(DepthAt(column, row) * 2 + 0.5f, 0, 1)) };

    /// <summary>Adds it to what else has bared the ground; the opacity tells how far inside its border a place is.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Colour Lay(Colour bared, Colour soil, int column, int row)
    {
        var at = row * columns + column;
        if (kinds[at] == 0)
            return bared;
        var litter = Colour.Mix(terrain.plants[kinds[at] - 1].litter, soil, Soil);
        litter = litter with { B = Math.Min(litter.B, litter.R * MostBlue) };
        var depth = DepthAt(column, row);
        var toPath = (0.5f - bared.A) * 2 * GroundMap.TrackDepth;
        if (toPath <= 0)
            return Colour.Mix(bared, litter, OnPath * GroundMap.TrackShare(depth)) with { A = bared.A };
        if (bared.A > 0)
            depth = Math.Min(depth, toPath - Verge);
        return (depth > -toPath ? litter : bared) with { A = Math.Max(bared.A, GroundMap.TrackShare(depth)) };
    }

    // Wind leaves it in heaps and gaps.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float DepthAt(int column, int row)
    {
        var share = shares[row * columns + column];
        if (share == 0)
            return -GroundMap.TrackDepth;
        var wind = 1.1f * terrain.Noise(column * 0.11f, row * 0.11f) + 0.45f * terrain.Noise(column * 0.37f, row * 0.37f);
        return (share / 255f * 1.3f - wind - 0.05f) * Falling;
    }

    private void Strew(Vector2 place, float reach, byte kind)
    {
        var at = (place - terrain.middle + terrain.size / 2) / GroundMap.Cell - new Vector2(0.5f);
        var cells = (int)MathF.Ceiling((reach + Beyond) / GroundMap.Cell);
        for (var row = Math.Max((int)at.Y - cells, 0); row <= Math.Min((int)at.Y + cells, shares.Length / columns - 1); row++)
        {
            for (var column = Math.Max((int)at.X - cells, 0); column <= Math.Min((int)at.X + cells, columns - 1); column++)
            {
                // Much of it lies only where several let it fall, or there would be a disc below each.
                var share = (byte)(OfOne * Math.Clamp(1.6f * (1 - Vector2.Distance(at, new Vector2(column, row)) * GroundMap.Cell / reach), 0, 1));
                ref var fallen = ref shares[row * columns + column];
                fallen = (byte)Math.Min(fallen + share, 255);
                if (kinds[row * columns + column] == 0 || share > OfOne / 2)
                    kinds[row * columns + column] = kind;
            }
        }
    }
}
