using System.Numerics;

namespace Engine.Pictures;

/// <summary>What has broken off a buttress and lies in the grass before it, no higher than a knee.</summary>
internal static class Scree
{
    private const float EachMetre = 2;
    private const int Heaped = 2; // each of so many lies with others, right where rock and ground meet
    private const float HeapWidth = 1.6f; // to each side
    private const float HeapReach = 0.3f; // of the farthest
    private const float Scattered = 0.5f; // where grass grows thick others lie around them
    private const float Farthest = 3.4f; // the small ones have rolled on
    private const float Step = 0.25f;
    private const float Sunk = 0.42f; // of its size
    private const float Steepest = 0.75f; // turf holds it right below the wall
    private const float MostRock = 0.05f; // of the ground below it: on a bare hump it would be stuck like raisins

    /// <param name="foot">Blocks that stand before the rock: it lies before those.</param>
    public static List<HewnBlock> Make(Terrain terrain, Buttress rock, List<ButtressFaces.Stone> foot, float least)
    {
        var random = new SeededRandom(rock.Seed);
        var blocks = new List<HewnBlock>();
        var heap = (Chance() - 0.5f) * rock.Width;
        var outward = new Vector3(rock.Out.X, 0, rock.Out.Y) * Step;
        for (var i = 0; i < rock.Width * EachMetre; i++)
        {
            var isHeaped = i % Heaped == 0;
            var far = Chance() * Chance() * (isHeaped ? HeapReach : 1);
            var across = isHeaped ? heap + (Chance() - Chance()) * HeapWidth : (Chance() - 0.5f) * rock.Width;
            var place = rock.At(across, rock.FootAt(terrain, across) + far * Farthest, 0);
            var size = (0.17f + 0.55f * Chance() * Chance()) * (1.3f - far);
            while (foot.Exists(block => block.Holds(place with { Y = terrain.HeightAt(place.X, place.Z) + size / 2 })))
                place += outward;
            if (!isHeaped && terrain.ThicknessAt(new Vector2(place.X, place.Z)) < Scattered)
                continue; // all along a wall they would be a hem
            place.Y = terrain.HeightAt(place.X, place.Z) - Sunk * size;
            if (terrain.RockTops.HeightAt(new Vector2(place.X, place.Z)) > place.Y || terrain.NormalAt(place.X, place.Z).Y < Steepest
                || terrain.Crags.At(place.X, place.Z) > MostRock || terrain.Clefts.Has(place))
                continue;
            var block = new HewnBlock(place, new Vector3(1 + 0.5f * Chance(), 0.7f + 0.4f * Chance(), 1 + 0.5f * Chance()) * size);
            // So many and so deep that nothing is left of its level sides, or bricks would lie there.
            var turn = 6 * Chance();
            for (var blow = 0; blow < 9; blow++)
            {
                var way = GoldenSpiral.WayOf(blow, 9, 0.1f * Chance(), turn);
                block.Cut(way, Vector3.Dot(way, place) + size * (0.55f + 0.35f * Chance()));
            }
            if (size >= least)
                blocks.Add(block);
        }
        return blocks;

        float Chance() => (float)random.NextDouble();
    }
}
