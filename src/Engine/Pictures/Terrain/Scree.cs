using System.Numerics;

namespace Engine.Pictures;

/// <summary>What has broken off a buttress and lies in the grass before it, no higher than a knee.</summary>
internal static class Scree
{
    private const float EachMetre = 1.2f;
    private const float Step = 0.5f; // metres: it rolls until it lies free
    private const int MostSteps = 7;
    private const float Farthest = 3.4f; // the small ones have rolled on
    private const float Sunk = 0.35f; // of its size

    public static List<HewnBlock> Make(Terrain terrain, Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var blocks = new List<HewnBlock>();
        for (var i = 0; i < rock.Width * EachMetre; i++)
        {
            var far = Chance() * Chance();
            var (across, before) = ((Chance() - 0.5f) * rock.Width, 0.3f);
            for (var step = 0; step < MostSteps && IsCovered(across, before); step++)
                before += Step;
            var place = rock.At(across, before + far * Farthest, 0);
            var size = (0.16f + 0.44f * Chance() * Chance()) * (1.3f - far);
            place.Y = terrain.HeightAt(place.X, place.Z) - Sunk * size;
            if (terrain.RockTops.HeightAt(new Vector2(place.X, place.Z)) > place.Y || terrain.NormalAt(place.X, place.Z).Y < 0.7f)
                continue;
            var block = new HewnBlock(place, new Vector3(1 + 0.5f * Chance(), 0.7f + 0.4f * Chance(), 1 + 0.5f * Chance()) * size);
            for (var blow = 0; blow < 7; blow++)
            {
                var way = GoldenSpiral.WayOf(blow, 7, 0.4f * Chance(), 6 * Chance());
                block.Cut(way, Vector3.Dot(way, place) + size * (0.75f + 0.25f * Chance()));
            }
            blocks.Add(block);
        }
        return blocks;

        // Parts of a rock stand before its front.
        bool IsCovered(float across, float before) => rock.At(across, before, 0) is var place && terrain.RockTops.HeightAt(new Vector2(place.X, place.Z)) > terrain.HeightAt(place.X, place.Z);

        float Chance() => (float)random.NextDouble();
    }
}
