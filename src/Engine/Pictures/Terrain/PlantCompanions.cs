using System.Numerics;

namespace Engine.Pictures;

/// <summary>What plants of one kind are only found beside.</summary>
internal sealed class PlantCompanions
{
    private const float FromFoot = 0.7f; // of a wall, to either side
    private const float WidestRow = 2.2f; // before a wood
    private const float BesideLargest = 0.5f; // that of a gap stands in its middle

    private readonly TerrainPlants plants;
    private readonly Terrain terrain;
    private readonly PlantGround ground;

    // The middle of each, how far from it there is room, and to which side.
    private readonly List<(Vector2 Place, float Room, Vector2 Out)> found;

    public PlantCompanions(TerrainPlants plants, Terrain terrain, PlantGround ground, int seed)
    {
        (this.plants, this.terrain, this.ground) = (plants, terrain, ground);
        found = plants.beside == PlantCompany.None ? [] : Find(seed);
    }

    public bool AreMissing => plants.beside != PlantCompany.None && found.Count == 0;

    /// <summary>A place beside one of them.</summary>
    public Vector2 Choose(SeededRandom random, Vector2 chance)
    {
        var (place, room, wayOut) = found[(int)(random.NextDouble() * found.Count)];
        if (wayOut != Vector2.Zero && !plants.IsAtRock)
            return place + wayOut * ((plants.beside == PlantCompany.Verges ? ground.Apart : EdgeRow) + chance.X * WidestRow) + new Vector2(-wayOut.Y, wayOut.X) * ((chance.Y - 0.5f) * WidestRow);
        var far = plants.IsAtRock ? chance.Y * FromFoot : room + plants.scale.X * (0.2f + chance.Y * chance.Y * 1.4f);
        return place + new Vector2(MathF.Cos(chance.X * MathF.Tau), MathF.Sin(chance.X * MathF.Tau)) * far;
    }

    private List<(Vector2 Place, float Room, Vector2 Out)> Find(int seed)
    {
        if (plants.beside == PlantCompany.Walls)
            return terrain.WallFeet.Where(FitsAtFoot).Select(foot => (foot, 0f, Vector2.Zero)).ToList();
        if (plants.beside == PlantCompany.Buttresses)
            return terrain.Buttresses.SelectMany(FindFeet).Where(FitsAtFoot).Select(foot => (foot, 0f, Vector2.Zero)).ToList();
        if (plants.beside == PlantCompany.Outcrops)
            return (plants.trunk > 0 ? terrain.Outcrops.Feet : terrain.Outcrops.Rims).Select(foot => (foot, 0f, Vector2.Zero)).ToList();
        if (plants.beside == PlantCompany.Hillsides)
            return Hillsides.Find(terrain).ConvertAll(side => (side, 0f, Vector2.Zero));
        if (plants.beside == PlantCompany.WoodEdges)
            return terrain.WoodEdges.Where(edge => plants.IsAtHome(terrain, edge.Place)).Select(edge => (edge.Place, 0f, edge.Out)).ToList();
        if (plants.beside == PlantCompany.Verges)
            return terrain.PaintedShapes.Where(shape => shape.kind == TerrainShapeKind.Path && shape.radius < PlantGround.Yard).SelectMany(FindVerges).ToList();
        if (plants.beside >= PlantCompany.OpenLand)
        {
            // All lines choose the same, and what they put there belongs together. Few trees of a drift find room.
            var groups = plants.trunk > 0 ? plants.count * 2 : Math.Max(plants.count / plants.drift, 1);
            return terrain.FindGaps(plants.beside).Where(gap => ground.Fits(gap, [])).Take(groups).Select(gap => (gap, ground.Body > 0 ? 0 : BesideLargest, Vector2.Zero)).ToList();
        }
        var things = new List<(Vector2, float, Vector2)>();
        for (var i = 0; i < seed; i++)
        {
            var kind = terrain.plants[i];
            if (!IsBeside(kind) || kind.ComesAfter(plants))
                continue;
            foreach (var thing in kind.Sow(terrain, i))
            {
                var place = new Vector2(thing.Position.X, thing.Position.Z);
                if (plants.beside == PlantCompany.Trees || plants.IsAtHome(terrain, place))
                    things.Add((place, kind.FootOf(kind.models[thing.Model]) * thing.Scale, Vector2.Zero));
            }
        }
        return things;
    }

    private bool IsBeside(TerrainPlants kind) =>
        (plants.beside == PlantCompany.Trees && kind.trunk > 0 && kind.tag == "Tree" || plants.beside == PlantCompany.LoneThings && kind.IsLone)
        && (plants.regions.Count == 0 || kind.regions.Count == 0 || kind.regions.Exists(plants.regions.Contains));

    // Most of them lie in other parts of the land, and the plants would never all find a place.
    private bool FitsAtFoot(Vector2 foot) => ground.Fits(foot, []);

    // All along its front, but for where another rock stands before it.
    private IEnumerable<Vector2> FindFeet(Buttress rock)
    {
        var count = (int)MathF.Ceiling(rock.Width / (2 * FromFoot));
        for (var i = 0; i < count; i++)
        {
            var across = rock.Width * ((i + 0.5f) / count - 0.5f);
            var foot = rock.Front + rock.Out * (rock.FootAt(terrain, across) + FromFoot + plants.trunk) + rock.Aside * across;
            if (!terrain.IsBelowRock(foot))
                yield return foot;
        }
    }

    private static IEnumerable<(Vector2 Place, float Room, Vector2 Out)> FindVerges(TerrainShape way)
    {
        for (var i = 1; i < way.at.Count; i++)
        {
            var along = Vector2.Normalize(way.at[i] - way.at[i - 1]);
            var wayOut = new Vector2(-along.Y, along.X);
            for (var far = 0f; far < Vector2.Distance(way.at[i], way.at[i - 1]); far += WidestRow)
            {
                yield return (way.at[i - 1] + along * far + wayOut * way.radius, 0, wayOut);
                yield return (way.at[i - 1] + along * far - wayOut * way.radius, 0, -wayOut);
            }
        }
    }

    // Before young trees stand bushes, before those high grass.
    private float EdgeRow => Math.Max(0, 3 - plants.models.Max(model => model.Mesh.HalfSize.Y) * 2 * plants.scale.Y);
}
