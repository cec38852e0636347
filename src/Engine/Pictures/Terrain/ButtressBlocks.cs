using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A part of a buttress as one sees it from near: frost has parted its faces into large blocks and some smaller ones, each a step
/// behind the next and worn along its edges. All of them lie within the whole rock, into which people run.
/// </summary>
internal static class ButtressBlocks
{
    private const float Least = 2.7f; // metres: the joints around smaller ones would be the frames of doors; higher up they are larger, because nobody gets near
    private const float Larger = 0.04f; // for each metre of height
    private const float Receding = 0.015f; // for each metre of height
    private const float MostBack = 0.2f;
    private const float Uneven = 0.12f;
    private const float MostWorn = 4; // of a block, in metres
    private const float Rhythm = 1.7f; // of steps, along the wall
    private const float MostOfSize = 0.13f; // or a small one would be a hole
    private const float MostOfDepth = 0.4f; // or a thin one would be gone
    private const float Calm = 0.7f; // share of parts that stay whole before they are small
    private const float LargestCalm = 5;
    private const float Flank = 0.7f; // of a way: it looks aside
    private const float Shown = 5.5f; // metres of a joint behind the face: who looks in aslant sees far
    private const float Measured = 2.5f; // metres
    private const int Deepest = 10;
    private const float Level = 0.7f;
    private const float Tone = 0.04f; // in the shade it's most of what one sees of a block
    private const float Thin = 0.05f;
    private const float Crack = 0.5f; // light in the depth between two of them
    private const float Edge = 1.1f;
    private const float Same = 0.0001f;

    public static List<Face> Make(Buttress rock, ButtressFaces.Stone stone)
    {
        var faces = new List<Face>();
        var planes = stone.Block.Sides.Where(side => side.Count > 2).Select(side => PlaneOf(side, stone.Block.Middle)).ToArray();
        Part(new HewnBlock(stone.Block), 0);
        return faces;

        void Part(HewnBlock block, int depth)
        {
            if (block.Sides.Count < 4)
                return;
            // Far behind its front nobody sees how large it is.
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            var front = block.Sides.Max(side => side.Max(corner => corner.Z));
            foreach (var side in block.Sides)
            {
                foreach (var corner in HewnBlock.Keep(side, -Vector3.UnitZ, Measured - front))
                    (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
            }
            if (high.Y < rock.Bottom)
                return;
            low.Y = Math.Max(low.Y, rock.Bottom);
            var chance = new Dice(low + high + new Vector3(rock.Front, rock.Seed % 100));
            var size = high - low;
            var least = Least + Larger * Math.Max(low.Y - rock.Ground, 0);
            var isCalm = Math.Max(FlankOf(block), Math.Max(size.X, size.Y)) < LargestCalm && chance.Around(1) < 2 * Calm - 1;
            var flank = FlankOf(block);
            if (isCalm || depth > Deepest || size.X < 2 * least && flank < 2 * least)
            {
                Break(block, chance);
                return;
            }
            var place = new Vector3(Share(low.X, high.X), Share(low.Y, high.Y), high.Z);
            if (flank > size.X)
                place.Z -= flank * (0.5f + chance.Around(0.2f));
            var way = flank > size.X ? new Vector3(chance.Around(0.3f), chance.Around(0.3f), 1)
                : new Vector3(1, chance.Around(0.12f), chance.Around(0.3f));
            Part(block.Split(way, place, default), depth + 1);
            Part(block, depth + 1);

            float Share(float from, float to) => float.Lerp(from, to, 0.5f + chance.Around(0.22f));
        }

        // How far back one of its outer sides reaches.
        float FlankOf(HewnBlock block)
        {
            var (heart, deep) = (block.Middle, 0f);
            foreach (var side in block.Sides)
            {
                if (PlaneOf(side, heart) is var plane && Math.Abs(plane.Normal.X) > Flank && IsOuter(plane))
                    deep = Math.Max(deep, side.Max(corner => corner.Z) - side.Min(corner => corner.Z));
            }
            return deep;
        }

        bool IsOuter((Vector3 Normal, float Distance) side) =>
            Array.Exists(planes, plane => Vector3.Dot(plane.Normal, side.Normal) > 0.9999f && Math.Abs(plane.Distance - side.Distance) < 0.002f);

        void Break(HewnBlock block, Dice chance)
        {
            var (middle, front, area) = (block.Middle, Vector3.Zero, 0f);
            foreach (var side in block.Sides)
            {
                var (plane, size) = (PlaneOf(side, middle), AreaOf(side).Length());
                if (size > area && plane.Normal.Z > -0.5f && Math.Abs(plane.Normal.Y) < 0.8f && IsOuter(plane))
                    (front, area) = (plane.Normal, size);
            }
            // Below turf or snow nothing has worn away, or that would hover. So all forms of a wall end in the same edge.
            var isCovered = stone.IsOvergrown && block.Sides.Exists(side => PlaneOf(side, middle) is var plane && plane.Normal.Y > Level && IsOuter(plane));
            if (area > 0 && !isCovered)
            {
                // Higher ones stand back a little farther, so that joints are ledges and nothing hangs over. What lies above
                // one another has broken off alike.
                var (column, size) = (1 + MathF.Sin(middle.X * Rhythm + rock.Seed % 7), MathF.Sqrt(area));
                var depths = block.Sides.SelectMany(side => side).Select(corner => Vector3.Dot(corner, front)).ToList();
                var most = Math.Min(size * MostOfSize, (depths.Max() - depths.Min()) * MostOfDepth);
                Strike(front, Math.Min(Math.Clamp((middle.Y - rock.Ground) * Receding, 0, MostBack) + column * Uneven, most));
                // Along its joints each is worn as wide from one end to the other, and none so far that one looks through.
                var worn = Math.Min(size, MostWorn);
                var joints = block.Sides.Select(side => PlaneOf(side, middle).Normal).Where(way => Math.Abs(Vector3.Dot(way, front)) < Level).DefaultIfEmpty(front).ToList();
                var (top, side) = (joints.MaxBy(way => way.Y), joints.MaxBy(way => chance.Around(1) - Math.Abs(way.Y) * 3));
                if (top.Y > Level)
                    Strike(front + top, worn * (0.05f + chance.Around(0.02f)));
                if (Math.Abs(side.Y) < Level)
                    Strike(front + side, worn * (0.05f + chance.Around(0.02f)));
                if (top.Y > Level && chance.Around(1) > 0.3f)
                    Strike(front + top + side, worn * (0.07f + chance.Around(0.03f)));
            }
            if (block.Sides.Count == 0)
                return;
            var (tone, heart) = (1 + chance.Around(Tone), block.Middle);
            var joined = block.Sides.Where(side => side.Count > 2 && PlaneOf(side, heart) is var plane && !IsOuter(plane) && IsJoint(plane.Normal, front)).SelectMany(side => side).ToList();
            foreach (var side in block.Sides)
                Add(side, heart, front, tone, joined);

            void Strike(Vector3 way, float from)
            {
                way = Vector3.Normalize(way);
                if (block.Sides.Count > 0)
                    block.Cut(way, block.Sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - from);
            }
        }

        void Add(List<Vector3> side, Vector3 heart, Vector3 front, float tone, List<Vector3> joined)
        {
            if (side.Count < 3)
                return;
            var plane = PlaneOf(side, heart);
            var isOuter = IsOuter(plane);
            var isJoint = !isOuter && IsJoint(plane.Normal, front);
            var isWorn = !isOuter && !isJoint && Vector3.Dot(plane.Normal, front) < 0.95f;
            var corners = side;
            var edge = 0f;
            if (isJoint)
            {
                edge = side.Max(corner => Vector3.Dot(corner, front));
                corners = HewnBlock.Keep(side, -front, Shown - edge);
                if (corners.Count < 3)
                    return;
            }
            var world = corners.ConvertAll(rock.Lean);
            var area = AreaOf(world);
            var middle = world.Aggregate(Vector3.Add) / world.Count;
            if (Vector3.Dot(area, middle - rock.Lean(heart)) < 0)
            {
                world.Reverse();
                corners = [.. Enumerable.Reverse(corners)];
                area = -area;
            }
            if (area.Length() < Thin * Thin)
                return;
            var way = Vector3.Normalize(area);
            if (isOuter && (way.Y < -0.9f || Vector2.Dot(new Vector2(way.X, way.Z), rock.Out) < -0.9f))
                return;
            // Joints are dark within, but not black: one that stands open would be a stroke of a pen.
            var lights = corners.ConvertAll(corner => tone * (isWorn ? joined.Exists(other => Vector3.DistanceSquared(other, corner) < Same) ? Crack : Edge : isJoint ? float.Lerp(0.9f, 0.8f, Math.Clamp((edge - Vector3.Dot(corner, front)) / 0.9f, 0, 1)) : 1));
            faces.Add(new Face(world, way, lights, isOuter ? way : rock.Turn(front), isJoint));
        }
    }

    private static bool IsJoint(Vector3 normal, Vector3 front) => Vector3.Dot(normal, front) < 0.4f;

    private static (Vector3 Normal, float Distance) PlaneOf(List<Vector3> side, Vector3 heart)
    {
        var normal = Vector3.Normalize(AreaOf(side));
        if (Vector3.Dot(normal, side[0] - heart) < 0)
            normal = -normal;
        return (normal, Vector3.Dot(normal, side[0]));
    }

    private static Vector3 AreaOf(List<Vector3> side)
    {
        var area = Vector3.Zero;
        for (var i = 2; i < side.Count; i++)
            area += Vector3.Cross(side[i - 1] - side[0], side[i] - side[0]) / 2;
        return area;
    }

    /// <param name="Lights">Of each corner: joints are dark within.</param>
    /// <param name="Beside">The way of the large face that it belongs to or breaks off.</param>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, List<float> Lights, Vector3 Beside, bool IsJoint)
    {
        /// <summary>At a corner, or anywhere on a face that lies open, whose corners have all the same.</summary>
        public float LightAt(Vector3 place) => Corners.IndexOf(place) is >= 0 and var corner ? Lights[corner] : Lights[0];
    }
}
