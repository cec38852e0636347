using System.Numerics;

namespace Engine.Pictures;

/// <summary>Leaves that lie below the trees they fell from, densest at the trunk. They keep the grass short.</summary>
internal sealed class LeafLitter
{
    private const float BeyondCrown = 1.15f;
    private const float Densest = 0.8f;

    private readonly Terrain terrain;
    private readonly int columns;
    private readonly byte[] shares;
    private readonly byte[] kinds;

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
                Strew(new Vector2(tree.Position.X, tree.Position.Z), (size.X + size.Z) / 2 * tree.Scale * BeyondCrown, (byte)i);
            }
        }
    }

    /// <summary>For one pixel of the ground's map; its opacity is how high grass grows.</summary>
    public Colour Cover(Colour colour, int column, int row)
    {
        var at = row * columns + column;
        if (shares[at] == 0)
            return colour;
        // Wind leaves it in heaps and gaps, which end clearly.
        var share = Math.Clamp((shares[at] / 255f * 1.3f - 0.6f * terrain.Noise(column * 0.17f, row * 0.17f) - 0.3f) * 5, 0, 1) * Densest;
        return Colour.Mix(colour, terrain.plants[kinds[at]].litter, share) with { A = colour.A * (1 - 0.55f * share) };
    }

    private void Strew(Vector2 place, float reach, byte kind)
    {
        var at = (place - terrain.middle + terrain.size / 2) / GroundMap.Cell - new Vector2(0.5f);
        var cells = (int)MathF.Ceiling(reach / GroundMap.Cell);
        for (var row = Math.Max((int)at.Y - cells, 0); row <= Math.Min((int)at.Y + cells, shares.Length / columns - 1); row++)
        {
            for (var column = Math.Max((int)at.X - cells, 0); column <= Math.Min((int)at.X + cells, columns - 1); column++)
            {
                var share = (byte)(255 * Math.Clamp(1.6f * (1 - Vector2.Distance(at, new Vector2(column, row)) * GroundMap.Cell / reach), 0, 1));
                if (share > shares[row * columns + column])
                    (shares[row * columns + column], kinds[row * columns + column]) = (share, kind);
            }
        }
    }
}
