using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Darkens the ground around trunks and boulders, so that they stand on it where the sun's shadows don't reach. Where grass
/// grows at all it is high there, because nobody gets at it.
/// </summary>
internal sealed class GroundShade
{
    private const float Darkest = 0.4f;

    private readonly Terrain terrain;
    private readonly float[] corners;

    public GroundShade(Terrain terrain)
    {
        this.terrain = terrain;
        corners = new float[(terrain.Columns + 1) * (terrain.Rows + 1)];
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            if (terrain.plants[i].trunk <= 0)
                continue;
            foreach (var place in terrain.plants[i].Grow(terrain, i))
                Darken(new Vector2(place.Position.X, place.Position.Z), terrain.step + 0.5f * place.Scale);
        }
    }

    public Colour Darken(Colour colour, Vector3 place)
    {
        var (column, row, u, v) = terrain.FindSquare(place.X, place.Z);
        var low = At(column, row) * (1 - u) + At(column + 1, row) * u;
        var high = At(column, row + 1) * (1 - u) + At(column + 1, row + 1) * u;
        var shade = low * (1 - v) + high * v;
        var grass = Math.Min(colour.A * (1 + shade / Darkest), 1);
        return (colour * (1 - shade)).WithAlpha(grass);
    }

    private void Darken(Vector2 place, float reach)
    {
        var (column, row, _, _) = terrain.FindSquare(place.X, place.Y);
        for (var z = row - 1; z <= row + 2; z++)
        {
            for (var x = column - 1; x <= column + 2; x++)
            {
                if (x < 0 || z < 0 || x > terrain.Columns || z > terrain.Rows)
                    continue;
                var corner = terrain.middle + new Vector2(x, z) * terrain.step - terrain.size / 2;
                ref var shade = ref corners[z * (terrain.Columns + 1) + x];
                shade = Math.Max(shade, Darkest * Math.Clamp(1 - Vector2.Distance(corner, place) / reach, 0, 1));
            }
        }
    }

    private float At(int column, int row) => corners[row * (terrain.Columns + 1) + column];
}
