/*
 * Sets plants at the feet of rocks. Grow pairs each buttress with its broken blocks, shuffles the
 * blocks and tries a number of spots at each; a coin toss sends a try to FindLedge or FindJoint,
 * and both leave the horizontal part to OnFront and then add the height. Tries that find no spot,
 * or one too near an earlier plant, are lost and not repeated, so fewer than the wanted count may
 * come back.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>What grows among the blocks at the foot of a wall: on their ledges, and in the joint between them and the ground.</summary>
internal static class FootPlants
{
    /// <summary>
    /// For a normal of length 1 this admits faces tilted less than about 37 degrees.
    /// </summary>
    private const float Level = 0.8f;
    private const float Inside = 0.2f; // the edge of a ledge
    private const float Before = 0.25f; // a block
    private const float OnLedges = 0.5f; // of them
    private const float Sunk = 0.1f; // its rock may be worn there
    private const float SmallOnLedge = 0.85f; // of its size: there is less earth

    public static List<PlantPlace> Grow(TerrainPlants plants, Terrain terrain, SeededRandom random)
    {
        var grown = new List<PlantPlace>();
        // The lists are matched by index, so both must keep the same order of rocks. Shuffling
        // keeps the limit on the count from favouring the first rocks.
        var blocks = terrain.Buttresses.Zip(terrain.BrokenFeet).SelectMany(rock => rock.Second.Select(block => (rock.First.Out, Block: block)))
            .Where(rock => plants.IsAtHome(terrain, new Vector2(rock.Block.Heart.X, rock.Block.Heart.Z))).OrderBy(_ => random.NextDouble()).ToList();
        foreach (var (way, block) in blocks)
        {
            for (var i = 0; i < plants.drift && grown.Count < plants.count; i++)
            {
                var (isHigh, aside, size, model) = (random.NextDouble() < OnLedges, (float)random.NextDouble(), (float)random.NextDouble(), random.NextDouble());
                if ((isHigh ? FindLedge(terrain, block, way, aside) : FindJoint(terrain, block, way, aside)) is not { } place
                    || grown.Exists(other => Vector3.Distance(other.Position, place) < plants.apart))
                    continue;
                grown.Add(new PlantPlace(place - Vector3.UnitY * Sunk, (float)random.NextDouble() * 360,
                    float.Lerp(plants.scale.X, plants.scale.Y, size) * (isHigh ? SmallOnLedge : 1), (int)(model * plants.models.Count)));
            }
        }
        return grown;
    }

    private static Vector3? FindLedge(Terrain terrain, ButtressFaces.Stone block, Vector2 way, float aside)
    {
        if (block.Faces.Find(face => face.Normal.Y > Level) is not { } top)
            return null;
        var place = OnFront(top.Corners, way, aside, -Inside);
        // OnFront returns a height of 0, so it comes from the face's plane: with a normal of
        // (0.28, 0.96, 0), one metre along x lowers it by 0.29. Level keeps the divisor well above
        // 0.
        place.Y = top.Corners[0].Y - Vector3.Dot(top.Normal with { Y = 0 }, place - top.Corners[0]) / top.Normal.Y;
        // The front is taken from the extremes of the corners, so the spot can miss the block;
        // hence the test 5 cm below the face.
        return block.Holds(place - Vector3.UnitY * Sunk / 2) && !(terrain.RockTops.HeightAt(new Vector2(place.X, place.Z)) > place.Y) ? place : null;
    }

    private static Vector3? FindJoint(Terrain terrain, ButtressFaces.Stone block, Vector2 way, float aside)
    {
        // Only corners under the ground show where the block enters it, and a single one spans no
        // front.
        var low = block.Faces.SelectMany(face => face.Corners).Where(corner => corner.Y < terrain.HeightAt(corner.X, corner.Z)).ToList();
        if (low.Count < 2)
            return null;
        var place = OnFront(low, way, aside, Before);
        return place with { Y = terrain.HeightAt(place.X, place.Z) };
    }

    // From one end of its front to the other, and so far before that.
    private static Vector3 OnFront(List<Vector3> corners, Vector2 way, float aside, float before)
    {
        // Both directions are perpendicular, and way must have length 1 for the sums below to give
        // metres.
        var (forward, along) = (new Vector3(way.X, 0, way.Y), new Vector3(-way.Y, 0, way.X));
        var (from, to) = (corners.Min(corner => Vector3.Dot(corner, along)), corners.Max(corner => Vector3.Dot(corner, along)));
        // The ends are spared: on a front from 0 to 4, aside runs from 0.6 to 3.4.
        return forward * (corners.Max(corner => Vector3.Dot(corner, forward)) + before) + along * float.Lerp(from, to, 0.15f + 0.7f * aside);
    }
}
