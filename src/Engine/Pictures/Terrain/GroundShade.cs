using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// Darkens the ground around trunks, bushes and boulders, so that they stand on it where the sun's shadows don't reach. Where
/// grass grows at all it is high there, because nobody gets at it, but none grows through a stone. Around embers it is hot.
/// </summary>
internal sealed class GroundShade
{
    private const float Foot = 0.23f; // deeper, it would be a stain where a tree has vanished before the lens
    private const float Crown = 0.07f;
    private const float Darkest = Foot + Crown;
    private const float Snow = 0.7f; // as blue; its shadows are
    private const float AtFoot = 0.9f; // metres
    private const float Deepest = 0.17f; // what it leaves of a colour at least: on burnt land a foot would stand in a hole
    private const float Faintest = 0.12f;
    private const float OfStone = 0.12f; // in more shade its lower edge would look like a gap below it
    private const float OfStoneOnSnow = 0.5f; // so bright that in less it would hover, and in a wide one it would be airbrushed
    private const float BushWidth = 0.45f;
    private const float BesideStone = 1; // metres in which nobody grazes
    private const float HighBesideStone = 1; // of full grown
    private const int Samples = 2; // of a pixel to each side; of one that is half covered blades stand against the stone
    private const float SeamOfWall = 0.8f; // metres
    private const float ShadeOfWall = 3;
    private const float GrownAtWall = 3.5f; // metres
    private const float WidthAtWall = 1.7f;

    private const float HotUpTo = 2.6f; // metres, for one of its usual size
    private const float Singeing = 8; // turf would glow, too

    /// <summary>Redder than any earth, by which the ground's shader knows it.</summary>
    private static readonly Colour hot = Colour.Parse("#a83c12");

    private readonly Terrain terrain;
    private readonly int columns;
    private readonly byte[] shades;
    private readonly byte[] heats;
    private readonly byte[] stones; // how near the next one is
    private readonly byte[] covered; // samples of a pixel that lie below a stone

    public GroundShade(Terrain terrain)
    {
        this.terrain = terrain;
        columns = (int)(terrain.size.X / GroundMap.Cell);
        shades = new byte[columns * (int)(terrain.size.Y / GroundMap.Cell)];
        heats = new byte[shades.Length];
        stones = new byte[shades.Length];
        covered = new byte[shades.Length];
        terrain.LowThings.Stones.ForEach(Lay);
        terrain.Buttresses.ForEach(DarkenFoot);
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            if (plants.isHot)
            {
                foreach (var place in plants.Grow(terrain, i))
                {
                    var middle = new Vector2(place.Position.X, place.Position.Z);
                    Raise(heats, middle, HotUpTo * place.Scale, spot => MathF.Pow(Math.Max(1 - Vector2.Distance(middle, spot) / (HotUpTo * place.Scale), 0), 2.4f));
                }
            }
            var width = plants.trunk > 0 ? plants.trunk * 1.3f : BushWidth;
            if (plants.trunk <= 0 && plants.IsSmall) // too small for a shadow
                continue;
            foreach (var place in plants.Grow(terrain, i))
            {
                var mesh = plants.models[place.Model].Mesh;
                if (mesh.IsStony || plants.trunk == 0 && terrain.Thickets.Crowd(plants.models[place.Model], place))
                    continue;
                var reach = terrain.step + 0.5f * place.Scale;
                if (Lies(mesh))
                {
                    var log = new Footprint(place, mesh);
                    Darken(log.Middle, log.Reach, reach, log.DistanceTo);
                    continue;
                }
                var (middle, wide) = (new Vector2(place.Position.X, place.Position.Z), width * place.Scale);
                Darken(middle, wide, reach, spot => Math.Max(Vector2.Distance(middle, spot) - wide, 0));
            }
        }
    }

    /// <summary>Nothing grows or lies there.</summary>
    public bool IsBelowStone(int column, int row) => covered[row * columns + column] >= Samples;

    /// <summary>For one pixel of the ground's map.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Colour Darken(Colour colour, int column, int row)
    {
        if (heats[row * columns + column] is > 0 and var heat)
        {
            var share = heat / 255f * BurntShareAt(column, row);
            colour = Colour.Mix(colour, hot, share).WithAlpha(colour.A * Math.Max(1 - share * Singeing, 0));
        }
        var beside = stones[row * columns + column] / 255f;
        var shade = Math.Max(shades[row * columns + column] / 255f, (colour.B > Snow ? OfStoneOnSnow * beside : OfStone) * beside * beside);
        var grown = Math.Min(colour.A * (1 + shade / Darkest), 1);
        if (beside > 0)
            grown = IsBelowStone(column, row) ? 0 : Math.Max(grown, HighBesideStone * Math.Min(2 * beside, 1) * Math.Min(4 * colour.A, 1));
        shade = Math.Min(shade, Math.Max(1 - Deepest / Math.Max(colour.R, Math.Max(colour.G, colour.B)), Faintest));
        return (colour * LightLeft(colour.B, shade)).WithAlpha(grown);
    }

    /// <summary>What a shade leaves of a colour with so much blue. Grey snow would be dirt.</summary>
    public static Colour LightLeft(float blue, float shade) =>
        blue > Snow ? new Colour(1 - shade * 0.66f, 1 - shade * 0.44f, 1 - shade * 0.2f) : new Colour(1 - shade, 1 - shade, 1 - shade);

    // A log is dark along its whole length.
    private static bool Lies(Mesh mesh) => Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z) > 2 * mesh.HalfSize.Y;

    // Grass beside burnt land doesn't glow.
    private float BurntShareAt(int column, int row)
    {
        var place = terrain.middle - terrain.size / 2 + new Vector2(column + 0.5f, row + 0.5f) * GroundMap.Cell;
        return Math.Clamp((terrain.BarrenShareAt(place) - 0.4f) * 5, 0, 1);
    }

    // Just where one sees it come out of the ground.
    private void Lay(LowThings.Thing stone)
    {
        const float apart = GroundMap.Cell / Samples;
        var corner = terrain.middle - terrain.size / 2;
        var (low, high) = ((stone.Middle - corner - new Vector2(stone.Reach)) / apart, (stone.Middle - corner + new Vector2(stone.Reach)) / apart);
        for (var z = Math.Max((int)low.Y, 0); z <= Math.Min((int)high.Y, shades.Length / columns * Samples - 1); z++)
        {
            for (var x = Math.Max((int)low.X, 0); x <= Math.Min((int)high.X, columns * Samples - 1); x++)
            {
                var place = corner + new Vector2(x + 0.5f, z + 0.5f) * apart;
                if (stone.HeightOver(new Vector3(place.X, terrain.HeightAt(place.X, place.Y), place.Y)) is not > 0)
                    continue;
                covered[z / Samples * columns + x / Samples]++;
                if ((x + z) % 2 == 0) // its neighbours reach as far
                    Raise(stones, place, BesideStone, spot => Math.Max(1 - Vector2.Distance(place, spot) / BesideStone, 0));
            }
        }
    }

    // Without a seam a wall on pale ground would end in the air.
    private void DarkenFoot(Buttress rock)
    {
        for (var across = -rock.Width / 2; across <= rock.Width / 2; across += GroundMap.Cell)
        {
            var foot = rock.At(across, rock.FootAt(terrain, across), 0);
            var place = new Vector2(foot.X, foot.Z);
            Darken(place, SeamOfWall, ShadeOfWall, spot => Math.Max(Vector2.Distance(place, spot) - SeamOfWall, 0));
            // High grass stands there in places, too: the same all along would be a hedge.
            if (terrain.Noise(place.X / GrownAtWall, place.Y / GrownAtWall) > 0.42f)
                Raise(stones, place, WidthAtWall, spot => Math.Max(1 - Vector2.Distance(place, spot) / WidthAtWall, 0));
        }
    }

    // Deep at the foot, and faint below the crown.
    private void Darken(Vector2 place, float width, float reach, Func<Vector2, float> distanceTo) => Raise(shades, place, width + reach, spot =>
    {
        var away = distanceTo(spot);
        return Foot * Math.Max(1 - away / AtFoot, 0) + Crown * Math.Max(1 - away / reach, 0);
    });

    private void Raise(byte[] values, Vector2 place, float reach, Func<Vector2, float> valueAt)
    {
        var corner = terrain.middle - terrain.size / 2;
        var at = (place - corner) / GroundMap.Cell - new Vector2(0.5f);
        var cells = (int)MathF.Ceiling(reach / GroundMap.Cell);
        for (var row = Math.Max((int)at.Y - cells, 0); row <= Math.Min((int)at.Y + cells, values.Length / columns - 1); row++)
        {
            for (var column = Math.Max((int)at.X - cells, 0); column <= Math.Min((int)at.X + cells, columns - 1); column++)
            {
                ref var found = ref values[row * columns + column];
                found = Math.Max(found, (byte)(valueAt(corner + new Vector2(column + 0.5f, row + 0.5f) * GroundMap.Cell) * 255));
            }
        }
    }
}
