using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// What frost has split off the lowest part of a wall: groups of unlike blocks right before it, as high as a man or a house, with ledges
/// on which something grows. Between the groups a wall is bare. Nobody can stand on a block that he could jump onto.
/// </summary>
internal static class FootBlocks
{
    private const float Along = 8; // metres from one group to the next
    private const float Bare = 0.36f; // about a third of all feet
    private const float Full = 0.5f;
    private const float Gaps = 0.28f; // in a group
    private const float Narrowest = 1.4f;
    private const float Widest = 4.2f;
    private const float Highest = 7;
    private const float Slender = 1.5f; // as high as so many times its width: higher ones would be a row of posts
    private const float OutOfReach = 2.6f;
    private const float Standing = 0.55f; // nobody can stand on what is less level
    private const float FarthestOut = 1.5f;
    private const float Eye = 0.8f; // above the ground, where the wall's front is measured
    private const float Start = 7; // metres before a rock
    private const float Deepest = 2.5f; // behind its front: there is a cleft
    private const float Root = 0.8f;
    private const float Inside = 0.8f; // the wall
    private const float MostLean = 2; // of that, up to the top of a block
    private const float RoomAroundThings = 1;
    private const float RoomAroundBuildings = 3;
    private const float BesideWays = 2;
    private const float Gentle = 0.75f; // how upright the ground is: on steeper ones between two steps of a wall nobody sees them from near

    /// <summary>Those of each rock.</summary>
    public static List<List<ButtressFaces.Stone>> Make(Terrain terrain)
    {
        var rocks = terrain.Buttresses.Zip(terrain.RockFaces, (rock, faces) => (Rock: rock, Stones: faces.Select(face => face.Stone).Distinct().ToList())).ToList();
        var blocks = new List<ButtressFaces.Stone>[rocks.Count];
        Parallel.For(0, blocks.Length, i => blocks[i] = Break(terrain, rocks[i].Rock,
            [.. rocks.Where(other => Vector2.Distance(other.Rock.Front, rocks[i].Rock.Front) < (other.Rock.Width + rocks[i].Rock.Width) / 2 + Start).SelectMany(other => other.Stones)]));
        return [.. blocks];
    }

    private static List<ButtressFaces.Stone> Break(Terrain terrain, Buttress rock, List<ButtressFaces.Stone> wall)
    {
        const float goldenRatio = 0.618034f;
        var (random, blocks) = (new SeededRandom(rock.Seed + 1), new List<ButtressFaces.Stone>());
        var turn = Chance();
        for (var at = -rock.Width / 2; at < rock.Width / 2;)
        {
            // None is as high or as wide as the next, or they would be a palisade.
            turn += goldenRatio;
            var (size, share) = (Chance(), turn - MathF.Floor(turn));
            var width = float.Lerp(Narrowest, Widest, size * size);
            var across = at + width / 2;
            at += width * Between(0.8f, 1);
            var spot = rock.Front + rock.Aside * across;
            var group = Numbers.Smooth(Bare, Full, terrain.Noise(spot.X / Along + 70, spot.Y / Along));
            if (group <= 0 || share < Gaps || FindFoot(across, width / 2) is not var (front, ground))
                continue;
            var high = Math.Min(float.Lerp(OutOfReach, Highest, group * share), Slender * width + 1);
            float? top;
            while (!((top = FrontAt(across, ground + high)) > front - MostLean) && high > OutOfReach)
                high *= 0.8f;
            if (high <= OutOfReach || top is not { } upper)
                continue;
            Add(across, width, front, Math.Min(upper, front), ground, high, Between(0.35f, 1.1f));
        }
        return blocks;

        // Where the wall comes out of open ground, and how high that is.
        (float Front, float Ground)? FindFoot(float across, float half)
        {
            var ground = rock.Ground;
            float? front = null;
            for (var i = 0; i < 3; i++)
            {
                front = FrontAt(across, ground + Eye);
                if (!(front > -Deepest))
                    return null;
                var foot = rock.At(across, front.Value + 0.3f, 0);
                ground = terrain.HeightAt(foot.X, foot.Z);
            }
            var before = rock.At(across, front!.Value + FarthestOut, 0);
            var place = new Vector2(before.X, before.Z);
            return terrain.NormalAt(place.X, place.Y).Y < Gentle || terrain.IsBelowRock(place) || terrain.HasThing(place, RoomAroundThings, false) || terrain.IsBuiltOn(place, RoomAroundBuildings)
                || terrain.PaintedShapes.Exists(shape => shape.kind != TerrainShapeKind.Mound && shape.IsWithin(place, shape.radius + BesideWays + half))
                ? null : (front.Value, ground);
        }

        // How far before the middle of the rock one who comes from outside meets the wall.
        float? FrontAt(float across, float height)
        {
            var (from, way) = (rock.At(across, Start, height), -new Vector3(rock.Out.X, 0, rock.Out.Y));
            var nearest = float.MaxValue;
            foreach (var stone in wall)
                nearest = Math.Min(nearest, stone.DistanceTo(from, way));
            return nearest < float.MaxValue ? Start - nearest : null;
        }

        void Add(float across, float width, float front, float upper, float ground, float high, float forward)
        {
            var half = width / 2;
            var aslant = Math.Clamp(((FrontAt(across + half, ground + Eye) ?? front) - (FrontAt(across - half, ground + Eye) ?? front)) / width, -0.8f, 0.8f);
            var back = front - upper + Inside;
            var (turn, roll) = (Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Atan(aslant) + Around(0.3f)), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Around(0.1f)));
            var middle = rock.At(across, front, ground);
            high = Math.Max(high, OutOfReach + 0.35f + 0.4f * half + 0.5f * forward);
            var low = -Root - Math.Max(ground - LowestBefore(across, half, front + forward), 0);
            var block = new HewnBlock(new Vector3(0, (low + high) / 2, (forward - back) / 2), new Vector3(half * 1.08f, (high - low) / 2, (forward + back) / 2));
            // Its front looks more to one side, and its top falls away.
            var side = Chance() < 0.7f ? rock.Joints.Side : -rock.Joints.Side;
            block.Cut(new Vector3(side * Between(0.05f, 0.45f), Between(0.04f, 0.2f), 1), new Vector3(side * half * Around(0.5f), 0, forward));
            block.Cut(new Vector3(-side, Between(0.02f, 0.2f), Between(0, 0.4f)), new Vector3(-side * half, 0, forward / 2));
            block.Cut(new Vector3(Around(0.4f), 1, Between(0.25f, 0.5f)), new Vector3(0, high, 0));
            // A corner has split off, and all edges are worn.
            Knock(block, new Vector3(side * Between(1.2f, 2), Between(0.05f, 0.2f), 1), width * Between(0.06f, 0.2f));
            var lowestBed = OutOfReach + 0.4f + 0.2f * half;
            if (high > lowestBed + 1 && Chance() < 0.75f)
            {
                // What lies on top of it stands back: there is a ledge.
                var bed = Between(lowestBed, high - 0.8f);
                var rest = block.Split(new Vector3(Around(0.2f), 1, 0.3f), new Vector3(0, bed, forward), new Vector3(Around(0.15f), -0.05f, -Between(0.3f, 0.8f)));
                if (Chance() < 0.6f)
                    rest.Cut(new Vector3(-side, 0.2f, Around(0.3f)), new Vector3(-side * half * Between(-0.2f, 0.6f), bed, 0));
                Finish(rest);
            }
            Finish(block);

            void Finish(HewnBlock part)
            {
                if (part.Sides.Count < 4)
                    return;
                Knock(part, new Vector3(Around(0.2f), 1, 1), Between(0.08f, 0.2f));
                if (part.Sides.Count >= 4 && Chance() < 0.5f)
                    Knock(part, new Vector3(-side, Between(0.6f, 1), Between(0.3f, 0.8f)), Between(0.2f, 0.6f));
                if (part.Sides.Count < 4)
                    return;
                foreach (var sides in part.Sides)
                {
                    for (var i = 0; i < sides.Count; i++)
                    {
                        var turned = Vector3.Transform(sides[i], turn * roll);
                        sides[i] = middle + rock.Turn(turned);
                    }
                }
                if (part.Sides.Exists(IsStep))
                    return;
                var (least, most) = (part.Sides.Min(corners => corners.Min(corner => corner.Y)), part.Sides.Max(corners => corners.Max(corner => corner.Y)));
                var stone = new ButtressFaces.Stone(part, part.Middle, Between(0.95f, 1.06f), least, most, IsOvergrown: true);
                stone.Close(part.Sides, new Vector3(rock.Out.X, 0, rock.Out.Y));
                blocks.Add(stone);
            }

            // Somebody could jump onto it.
            bool IsStep(List<Vector3> corners)
            {
                var area = Vector3.Zero;
                for (var i = 2; i < corners.Count; i++)
                    area += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
                return Math.Abs(area.Y) > Standing * area.Length() && corners.Exists(corner =>
                    terrain.HeightAt(corner.X, corner.Z) is var ground && corner.Y > ground && corner.Y < ground + OutOfReach && !(terrain.RockTops.HeightAt(new Vector2(corner.X, corner.Z)) > corner.Y));
            }
        }

        float LowestBefore(float across, float half, float before)
        {
            var lowest = float.MaxValue;
            foreach (var end in (ReadOnlySpan<float>)[-half, 0, half])
            {
                var place = rock.At(across + end, before, 0);
                lowest = Math.Min(lowest, terrain.HeightAt(place.X, place.Z));
            }
            return lowest;
        }

        static void Knock(HewnBlock block, Vector3 way, float deep)
        {
            way = Vector3.Normalize(way);
            if (block.Sides.Count > 0)
                block.Cut(way, block.Sides.Max(corners => corners.Max(corner => Vector3.Dot(corner, way))) - deep);
        }

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Around(float most) => Between(-most, most);

        float Chance() => (float)random.NextDouble();
    }
}
