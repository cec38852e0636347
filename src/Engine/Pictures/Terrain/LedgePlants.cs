using System.Numerics;

namespace Engine.Pictures;

/// <summary>What grows on the ledges of a cliff. The slope behind the rocks doesn't matter, but all of its roots must have room.</summary>
internal static class LedgePlants
{
    private const float Roots = 0.5f;
    private const float Back = 1.6f; // metres behind it
    private const float BackOfLow = 0.7f; // grass and bushes grow right before a wall
    private const float Low = 3.5f; // metres high
    private const float HighestBack = 2.5f; // above its foot: before a high wall it would seem to stick to that
    private const float Steepest = 0.6f; // from the lowest root to the highest
    private const float Sunk = 0.15f;
    private const float Before = 1.5f; // the front of the rock
    private const float Behind = 5;
    private const int Attempts = 300; // for each
    private const int Patience = 24; // ledges are narrow
    private const float Close = 0.6f; // within a group, as a share of how far they are apart
    private const float OnTerraces = 0.7f; // of a wall's trees: there they are a wood, and elsewhere single ones
    private const float Bare = 5; // the same from one group to the next: evenly strewn they would be pins in a wall

    public static List<PlantPlace> Grow(TerrainPlants plants, Terrain terrain, SeededRandom random)
    {
        var (grown, tops) = (new List<PlantPlace>(), terrain.RockTops);
        var behind = plants.models.Max(model => model.Mesh.HalfSize.Y) * 2 * plants.scale.Y < Low ? BackOfLow : Back;
        var terraces = terrain.Buttresses.FindAll(rock => rock.Joints.AreLevel);
        var (first, home, others, tries) = (Vector2.Zero, default(Buttress), 0, 0);
        for (var attempt = 0; attempt < plants.count * Attempts && grown.Count < plants.count && terrain.Buttresses.Count > 0; attempt++)
        {
            var follows = others > 0 && tries-- > 0;
            var rocks = terraces.Count > 0 && random.NextDouble() < OnTerraces ? terraces : terrain.Buttresses;
            var rock = follows ? home : FindLower(rocks[(int)(random.NextDouble() * rocks.Count)], rocks[(int)(random.NextDouble() * rocks.Count)]);
            var (back, aside) = (float.Lerp(-Before, Behind, (float)random.NextDouble()), (float)random.NextDouble() - 0.5f);
            var place = follows
                ? first + (rock.Aside * (2 * aside) + rock.Out * (back / Behind - 0.35f)) * (plants.apart * MathF.Sqrt(plants.drift))
                : rock.Front - rock.Out * back + rock.Aside * (aside * rock.Width * 0.6f);
            var room = plants.apart * (follows ? Close : plants.drift > 1 ? Bare : 1);
            var (turn, width, model) = ((float)random.NextDouble(), (float)random.NextDouble(), (float)random.NextDouble());
            if (grown.Exists(other => Vector2.Distance(new Vector2(other.Position.X, other.Position.Z), place) < room))
                continue;
            if (plants.drift > 1)
                width = follows ? 0.6f * width * width : 1 - 0.4f * width; // the first is the highest
            if (tops.HeightAt(place) is not { } top || terrain.HeightAt(place.X, place.Y) > top || top < plants.between.X || top > plants.between.Y
                || !plants.IsAtHome(terrain, place))
                continue;
            if (tops.HeightAt(place - rock.Out * behind) > top + HighestBack)
                continue;
            var (lowest, highest) = (top, top);
            for (var i = 0; i < 8 && highest - lowest < Steepest; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                var height = tops.HeightAt(place + new Vector2(sin, cos) * Roots) ?? float.MinValue;
                (lowest, highest) = (Math.Min(lowest, height), Math.Max(highest, height));
            }
            if (!(highest - lowest < Steepest) || !tops.ShowsFoot(place, Vector2.Normalize(terrain.middle - place), lowest - Sunk))
                continue;
            if (!follows && IsAlone())
                grown.RemoveAt(grown.Count - 1);
            grown.Add(new PlantPlace(new Vector3(place.X, lowest - Sunk, place.Y), turn * 360, plants.scale.X + (plants.scale.Y - plants.scale.X) * width, (int)(model * plants.models.Count)));
            (first, home, others, tries) = follows ? (first, home, others - 1, tries) : (place, rock, plants.drift - 1, plants.drift * Patience);
        }
        if (IsAlone())
            grown.RemoveAt(grown.Count - 1);
        return grown;

        // More of them where people walk.
        static Buttress FindLower(Buttress rock, Buttress other) => rock.Ground < other.Ground ? rock : other;

        // On a ledge without room for others it would be a figure on a plinth.
        bool IsAlone() => grown.Count > 0 && plants.drift > 1 && others == plants.drift - 1;
    }
}
