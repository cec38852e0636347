/*
 * Searches a grid over the terrain for open spots. Find first marks the cells around tall enough
 * plants of the kinds that come before the filling one, then visits the cells in random order and
 * keeps those that are unmarked and pass IsOpen. A kept spot marks its own surroundings through
 * Take, so later ones hold their distance. The order comes from the terrain's seed, and the marks
 * must be complete before the visit begins.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Places off the ways where nothing high stands for some metres around: somebody who looks over them would see one calm colour.</summary>
internal static class Gaps
{
    private const float Cell = 1.5f;
    private const float FromWays = 1.6f;
    private const float FromHouses = 3.5f;
    private const float FromThings = 0.7f;
    private const float Beach = 0.3f; // metres inside its border

    /// <param name="filling">Those who fill them. Each asks all plants but its own kind and those that come after it.</param>
    public static List<Vector2> Find(Terrain terrain, PlantCompany filling)
    {
        // What is no longer drawn there fills nothing, and what stands evenly was planted.
        var (high, room, fromSight, leastApart, mostApart) = filling switch
        {
            PlantCompany.OpenLand => (1f, 5f, 100f, 9f, 15f),
            PlantCompany.Gaps => (0.5f, 3.1f, 26f, 6f, 11f),
            _ => (0.45f, 2.9f, 26f, 3.4f, 5.5f),
        };
        var corner = terrain.middle - terrain.size / 2;
        // Rounded down: a strip narrower than one cell at the far edges is not searched.
        var (columns, rows) = ((int)(terrain.size.X / Cell), (int)(terrain.size.Y / Cell));
        var isTaken = new bool[columns * rows];
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var kind = terrain.plants[i];
            // The order of the values in PlantCompany decides who counts here. A kind whose
            // visible is 0 has no limit of sight and is kept.
            if (kind.beside >= filling || kind.visible > 0 && kind.visible < fromSight)
                continue;
            foreach (var plant in kind.Sow(terrain, i))
            {
                var mesh = kind.models[plant.Model].Mesh;
                // The mesh's top above its origin, scaled: centre 0.4, half size 0.4 and scale 1.2
                // give 0.96, which counts for Gaps but not for OpenLand.
                if ((mesh.Centre.Y + mesh.HalfSize.Y) * plant.Scale > high)
                    Take(new Vector2(plant.Position.X, plant.Position.Z), room);
            }
        }
        var (found, random) = (new List<Vector2>(), new SeededRandom(terrain.seed));
        var order = Enumerable.Range(0, isTaken.Length).ToArray();
        for (var i = order.Length - 1; i >= 0; i--)
        {
            // A shuffle from the end: the swap settles entry i for good, so it can be used at once
            // in the same pass.
            var other = (int)(random.NextDouble() * (i + 1));
            (order[i], order[other]) = (order[other], order[i]);
            if (isTaken[order[i]])
                continue;
            var place = corner + new Vector2(order[i] % columns + 0.5f, order[i] / columns + 0.5f) * Cell;
            if (!IsOpen(terrain, place, filling) || filling != PlantCompany.Gaps && terrain.IsInRim(place))
                continue;
            found.Add(place);
            // The earlier of two spots sets the distance between them, drawn anew for each, which
            // keeps the spots from forming an even pattern.
            Take(place, float.Lerp(leastApart, mostApart, (float)random.NextDouble()));
        }
        return found;

        void Take(Vector2 place, float room)
        {
            // In units of cells, with centres at whole numbers: from a corner at 0, x = 3.75
            // becomes 2. A room of 3 is a reach of 2 and takes columns 1 to 3, as the border
            // itself is left out. Clamping lets the circle hang over the edge of the grid.
            var (at, reach) = ((place - corner) / Cell - new Vector2(0.5f), room / Cell);
            for (var row = Math.Max((int)MathF.Ceiling(at.Y - reach), 0); row <= Math.Min((int)(at.Y + reach), rows - 1); row++)
            {
                for (var column = Math.Max((int)MathF.Ceiling(at.X - reach), 0); column <= Math.Min((int)(at.X + reach), columns - 1); column++)
                    isTaken[row * columns + column] |= Vector2.DistanceSquared(at, new Vector2(column, row)) < reach * reach;
            }
        }
    }

    private static bool IsOpen(Terrain terrain, Vector2 place, PlantCompany filling)
    {
        // The y of place is the world's z.
        var ground = new Vector3(place.X, terrain.HeightAt(place.X, place.Y), place.Y);
        var isLast = filling == PlantCompany.LastGaps;
        // LastGaps is less strict: it ignores trodden shapes wider than Yard, and asks for things
        // at a shorter distance instead of large ones. The negated comparison with the water lets
        // a place pass where there is no height to compare.
        return !terrain.PaintedShapes.Exists(shape => shape.IsTrodden && !(isLast && shape.radius > PlantGround.Yard) && shape.IsWithin(place, shape.radius + FromWays))
            && !(isLast ? terrain.HasThing(place, FromThings, false) : terrain.HasLarge(place, FromHouses))
            && !terrain.shapes.Exists(shape => shape.kind == TerrainShapeKind.Lake && shape.ShoreDepth(ground) > Beach) // one walks there
            && !terrain.IsWall(ground, isLast ? PlantGround.Foot : Terrain.Steepest) && !terrain.MayHaveSnow(ground.Y) && !(terrain.FindWater(ground) > ground.Y);
    }
}
