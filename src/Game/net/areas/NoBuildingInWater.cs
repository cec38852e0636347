/*
 * Covers the water of the terrain beside it, once at start, with trigger boxes that carry a
 * NoConstructionArea. OnStarted walks the grid row by row, FindWater gives each cell's level or
 * null, and Cover turns each run of equal levels into one box. Without a terrain nothing is made.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Keeps the lakes and streams of the ground beside it free: a fire doesn't burn under water.</summary>
public sealed class NoBuildingInWater : Component
{
    private const float Deepest = 6;

    /// <summary>As high as what is built begins above the ground.</summary>
    private const float AboveWater = 0.3f;

    protected override void OnStarted()
    {
        if (Get<TerrainCollider>()?.Terrain is not { } terrain)
            return;
        for (var row = 0; row < terrain.Rows; row++)
        {
            var first = 0;
            float? former = null;
            // One step past the last column reads as dry, which closes a run that reaches the
            // edge.
            for (var column = 0; column <= terrain.Columns; column++)
            {
                var water = column < terrain.Columns ? FindWater(terrain, column, row) : null;
                if (water == former)
                    continue;
                if (former is { } level)
                    Cover(terrain.CornerAt(first, row), terrain.CornerAt(column, row + 1), level);
                (first, former) = (column, water);
            }
        }
    }

    private static float? FindWater(Terrain terrain, int column, int row)
    {
        var middle = (terrain.CornerAt(column, row) + terrain.CornerAt(column + 1, row + 1)) / 2;
        // Water at or below the ground in the cell's middle counts as dry.
        return terrain.FindWater(middle) is { } water && water > middle.Y ? water : null;
    }

    private void Cover(Vector3 from, Vector3 to, float water)
    {
        var strip = new GameObject("Water");
        strip.Transform.SetParent(Transform);
        // With water at 10 the centre is 7.3, so the box spans 4.3 to 10.3.
        strip.Transform.Position = ((from + to) / 2) with { Y = water + AboveWater - Deepest / 2 };
        var collider = strip.Add<BoxCollider>();
        collider.IsTrigger = true;
        collider.Size = new Vector3(to.X - from.X, Deepest, to.Z - from.Z);
        strip.Add<NoConstructionArea>();
    }
}
