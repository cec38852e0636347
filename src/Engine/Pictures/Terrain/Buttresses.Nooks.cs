/*
 * Plants a rock at points of the terrain grid in the rim where the slope is steep, nothing covers
 * it and it runs out into open ground. CloseNooks works from the rocks already in All and their
 * shapes in Faces, so it has to run after the walks that fill both. FindPlug measures each nook
 * down, sideways and up the slope and returns null where no rock fits. New rocks go into All at
 * once, so that later points see them, but are hewn together at the end. FindSide gives them the
 * joints and recess of the wall around them.
 */
using System.Numerics;

namespace Engine.Pictures;

// Beside what stands in the way of large rocks a steep slope still comes down to open ground. It would be a smooth sheet that ends in
// rags in the turf or snow, so smaller rocks stand there.
internal sealed partial class Buttresses
{
    private const float SteepSheet = 1.15f; // metres that it rises for each
    private const float OpenBefore = 5; // metres of ground from which one sees it
    private const float MostUneven = 2.5f; // metres: on a terrace nobody sees it
    private const float ToFoot = 6;
    private const float WidestNook = 6; // to each side
    private const float NarrowestPlug = 4.5f;
    private const float OverSheet = 0.7f; // metres
    private const float RoomInNook = 3; // around buildings
    private const float BesideWay = 2;

    private void CloseNooks()
    {
        // Its own generator keeps these seeds independent of how many numbers the earlier walks
        // drew.
        var (tops, first, chance) = (new RockTops(Faces), All.Count, new SeededRandom(terrain.seed + 1));
        for (var row = 1; row < terrain.Rows; row++)
        {
            for (var column = 1; column < terrain.Columns; column++)
            {
                var place = terrain.middle - terrain.size / 2 + new Vector2(column, row) * terrain.step;
                if (terrain.IsInRim(place) && IsSheet(place) && IsFree(place) && FindPlug(place) is { } rock)
                    All.Add(rock);
            }
        }
        // Only the new rocks are hewn, in their order, so Faces keeps one entry for each rock in
        // All at the same index.
        Faces.AddRange(Hew(All[first..]));

        Buttress? FindPlug(Vector2 place)
        {
            // Safe to normalize: IsSheet has already ruled out a level place.
            var down = -Vector2.Normalize(RiseAt(place));
            var (foot, end) = (place, place);
            for (var away = 0f; away < ToFoot && RiseAt(end).Length() > SteepSheet / 2; away += Sample)
            {
                // The foot stops for good at the first place that isn't free, while end goes on to
                // where the slope eases.
                foot = foot == end && IsFree(end + down * Sample) ? end + down * Sample : foot;
                end += down * Sample;
            }
            for (var away = Sample; away < OpenBefore; away += Sample)
            {
                if (IsCovered(end + down * away) || Math.Abs(HeightAt(end + down * away) - HeightAt(end)) > MostUneven)
                    return null;
            }
            var aside = new Vector2(-down.Y, down.X);
            var (left, right) = (WidthTo(-aside), WidthTo(aside));
            // The place found is seldom the middle: with 1.5 m to the left and 4.5 m to the right,
            // the front moves 1.5 m right and the width becomes 1.3 * 6 = 7.8 m.
            var front = foot + aside * ((right - left) / 2);
            var crest = place;
            // Climbs until the slope eases to half of a sheet's, the crest is StepHeight above the
            // front or the rock would get too deep.
            while (Vector2.Distance(crest, front) < FarthestBack && HeightAt(crest) < HeightAt(front) + StepHeight && HeightAt(crest - down * Sample) > HeightAt(crest) + SteepSheet / 2 * Sample)
                crest -= down * Sample;
            var (low, top) = (HeightAt(front), HeightAt(crest) + OverSheet);
            var (side, at) = FindSide(place);
            var stretch = FindStretch(side, at);
            var (width, depth) = (Math.Max(Merged * (left + right), NarrowestPlug), Vector2.Distance(crest, front) + 1);
            var rock = Rooted(new Buttress(front, down, aside, width, depth, low - Root, low, top, HeightAt(front - down * depth), stretch.Joints, FindMass(down, aside, at, stretch), stretch.RecessAt(at), chance.Next()));
            // Rooted comes first, since it sets Ground to the highest land before the front, and
            // the height that counts is measured from there.
            return rock.Top - rock.Ground < LowestHump || HidesBuilding(rock) || !HasRoom(rock) ? null : rock;

            float WidthTo(Vector2 way)
            {
                var wide = 0f;
                while (wide < WidestNook && IsSheet(place + way * (wide + Sample)) && IsFree(foot + way * (wide + Sample)))
                    wide += Sample;
                return wide;
            }
        }

        bool IsSheet(Vector2 place) => RiseAt(place).Length() > SteepSheet && !IsCovered(place);

        bool HasRoom(Buttress rock)
        {
            for (var back = 0f; back < rock.Depth; back += Apart / 2)
            {
                foreach (var share in (ReadOnlySpan<float>)[-0.35f, 0, 0.35f])
                {
                    var place = rock.Front - rock.Out * back + rock.Aside * (share * rock.Width);
                    // Things count only along the middle line, buildings and shapes also toward
                    // both sides.
                    if (IsUsed(place) || share == 0 && terrain.HasThing(place, 0, false, true))
                        return false;
                }
            }
            return true;
        }

        bool IsFree(Vector2 place) => !terrain.HasThing(place, LeastRoom, false, true) && !IsUsed(place);

        bool IsUsed(Vector2 place) => terrain.IsBuiltOn(place, RoomInNook)
            || terrain.shapes.Exists(shape => shape.kind != TerrainShapeKind.Mound && shape.IsWithin(place, shape.radius + BesideWay));

        bool IsCovered(Vector2 place)
        {
            if (tops.HeightAt(place) > HeightAt(place))
                return true;
            // The tops were taken before these rocks existed, so their footprints are tested
            // instead, from 1 m before the front.
            for (var i = first; i < All.Count; i++)
            {
                var way = place - All[i].Front;
                if (Math.Abs(Vector2.Dot(way, All[i].Aside)) < All[i].Width / 2 && -Vector2.Dot(way, All[i].Out) is > -1 and var back && back < All[i].Depth)
                    return true;
            }
            return false;
        }

        // Differences over 2 m, halved: metres of rise for each metre, pointing uphill.
        Vector2 RiseAt(Vector2 place) => new Vector2(
            terrain.SlopeAt(place.X + 1, place.Y) - terrain.SlopeAt(place.X - 1, place.Y), terrain.SlopeAt(place.X, place.Y + 1) - terrain.SlopeAt(place.X, place.Y - 1)) / 2;

        float HeightAt(Vector2 place) => terrain.SlopeAt(place.X, place.Y);
    }

    // Of the land, and how far along it a place lies.
    private (int Side, float At) FindSide(Vector2 place)
    {
        // Shares of the size, so that the sides meet on the diagonals of an oblong terrain too: on
        // 400 by 200, (90, 60) gives 0.225 and 0.3, hence side 1.
        var way = (place - terrain.middle) / terrain.size;
        var side = Math.Abs(way.X) > Math.Abs(way.Y) ? way.X > 0 ? 0 : 2 : way.Y > 0 ? 1 : 3;
        var outward = Turn(Vector2.UnitX, side * MathF.PI / 2);
        // Measured as in WalkAround, or FindStretch would return another mass than the one beside
        // it.
        return (side, Vector2.Dot(place - terrain.middle, new Vector2(-outward.Y, outward.X)));
    }
}
