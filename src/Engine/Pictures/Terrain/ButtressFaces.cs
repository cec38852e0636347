using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The faces of a buttress: a body with a wide face and a narrow one that meet in an edge, leaning back into a slanted top, and
/// beside and before it what has split from it. Its back lies in the slope and has none.
/// </summary>
internal static class ButtressFaces
{
    private const float Small = 2.2f; // square metres
    private const float Slender = 0.08f; // as wide as that share of its length
    private const float Thinnest = 0.001f; // metres
    private const float Worn = 1.07f;
    private const float Slim = 5; // that is a single pillar
    private const float Tall = 7;
    private const float Broad = 5.5f; // half of it
    private const float WidestPillar = 5;
    private const float Least = 3.2f;
    private const float Merged = 0.02f; // pillars, so that no side between two is drawn
    private const float Shade = 0.07f; // for each metre that one stands farther back
    private const float Darkest = 0.86f;
    private const float Deeper = 1.4f; // in the ground than it has to be, so parts of it can stand higher
    private const float Lean = 0.12f; // farther back than others: flanks carry towers
    private const float Narrowest = 2.4f; // smaller pieces would be posts
    private const float ThinnestBed = 3.8f; // metres
    private const float ThickestBed = 7.8f;
    private const float DeepestBed = -80; // below all land
    private const float HighestBare = 4.2f; // without a ledge
    private const float Root = 2; // below its lowest ground
    private const float LowestLedge = 3.4f; // above the lowest ground
    private const float MostBuried = 7; // below its highest ground: on a steeper slope others stand before its foot
    private const float HighestLedge = 2.2f; // below the top
    private const float Deep = 1.9f; // the lowest ledge of a large rock has room for trees
    private const float Wide = 0.4f; // of all ledges; something grows on those
    private const float Thin = 1.3f; // what is left above a ledge would be a tooth
    private const float OfFlank = 0.6f; // of how far a layer stands back
    private const float Aslant = 0.75f; // it looks aside
    private const float Joint = 2; // metres from an end: nearer to the middle it is one
    private const float Sunk = 0.1f; // or there would be a dotted line where two layers meet
    private const float LedgeFall = 0.3f; // one sees a little of it from below
    private const float LeastFree = 1; // metres above the slope behind it
    private const float Summit = 4; // the same
    private const float BackFall = 0.7f;
    private const float OutOfReach = 2.6f; // nobody can stand on a ledge, so none is low enough to jump on

    private static readonly Vector2 Beds = new(0.07f, -0.05f); // how they rise

    public static List<Face> Make(Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var faces = new List<Face>();
        var (half, side, high) = (rock.Width / 2, rock.Joints.Side, rock.Top - rock.Ground);
        if (rock.Width < Slim)
        {
            Add(-half, half, high, Between(0.8f, 1.8f));
            return faces;
        }
        Add(-half, half, high, Between(1.6f, 2.6f));
        // A pillar that has split from its narrow side, and lower ones before the wide one.
        var wide = Math.Clamp(rock.Width * Between(0.22f, 0.34f), 2, 4.5f);
        if (Chance() < 0.4f)
            Add(side > 0 ? half - wide : -half, side > 0 ? half + 0.4f : wide - half, high * Between(0.5f, 0.82f), Between(1.2f, 2.2f));
        // What lies in pieces before the wide one is low and broad, and the pieces get smaller away from the largest.
        var (at, piece) = (rock.Width * Between(0, 0.35f), rock.Width * Between(0.3f, 0.5f));
        for (var i = 0; i < 3 && piece > Narrowest && Chance() < 0.45f; i++)
        {
            Add(side > 0 ? at - half : half - at - piece, side > 0 ? at + piece - half : half - at, Math.Min(high * 0.5f, piece * Between(0.7f, 1.4f)), Between(1.4f, 3));
            at += piece * Between(0.7f, 1);
            piece *= Between(0.5f, 0.8f);
        }
        return faces;

        void Add(float from, float to, float height, float before) =>
            faces.AddRange(Hew(rock, new Part(from, to, Math.Max(height, OutOfReach), before), random));

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Chance() => (float)random.NextDouble();
    }

    private static List<Face> Hew(Buttress rock, Part part, SeededRandom random)
    {
        var (joints, side) = (rock.Joints, rock.Joints.Side);
        var (centre, half, before, top) = ((part.From + part.To) / 2, (part.To - part.From) / 2, part.Before, rock.Ground + part.Height);
        var (low, back) = (rock.Bottom - Deeper - Math.Abs(joints.Dip) * rock.Width / 2, before + rock.Depth);
        var block = new HewnBlock(new Vector3(centre, (low + top) / 2 + 0.5f, before - back / 2 + 1), new Vector3(half, (top - low) / 2 + 0.5f, back / 2 + 1));
        var edge = centre + side * half * Between(0.1f, 0.6f);
        var isHighest = part.Height >= rock.Top - rock.Ground;
        var ledges = half > Narrowest / 2 ? FindLedges(rock, top) : [];
        var steep = Between(0.08f, 0.22f) + (half > Broad && ledges.Count == 0 ? Lean : 0);
        var foot = new Vector3(edge, rock.Ground, before);
        var wide = Vector3.Normalize(new Vector3(-side * joints.Wide * Between(0.8f, 1.2f), steep, 1));
        var narrow = Vector3.Normalize(new Vector3(side * joints.Narrow * Between(0.8f, 1.2f), steep * Between(0.5f, 2), 1));
        block.Cut(wide, foot);
        block.Cut(narrow, foot);
        if (half > Broad)
        {
            // Its far end turns away into the cleft.
            var far = half * Between(0.5f, 0.9f);
            block.Cut(new Vector3(-side * Between(0.8f, 1.5f), steep, 1), foot - new Vector3(side * far, 0, joints.Wide * far));
        }
        // No large face is whole up to the top: it has broken off aslant, and above a shoulder it leans back.
        if (part.Height > Tall && ledges.Count == 0 && !joints.AreLevel)
            block.Cut(new Vector3(-side * Between(0.7f, 1.1f), Between(0.25f, 0.45f), 1), Up(Between(0.3f, 0.5f)) - new Vector3(side * half * Between(0.2f, 0.7f), 0, 0));
        if (!joints.AreLevel)
            Slant(new Vector3(side * Between(-0.6f, 0.3f), Between(0.45f, 0.95f), 1), Up(Between(0.5f, 0.8f)));
        // None is wider above than below.
        var slender = Math.Min(0.3f, 0.5f * half / part.Height);
        block.Cut(new Vector3(side, slender * Between(0.3f, 1), 0), new Vector3(centre + side * half, rock.Ground, 0));
        block.Cut(new Vector3(-side, slender * Between(0.3f, 1), 0), new Vector3(centre - side * half, rock.Ground, 0));
        var isSummit = isHighest && rock.Top - rock.Behind > Summit; // it ends in a peak, and not in a table
        Slant(new Vector3(-side * Math.Max(joints.Fall * Between(0.7f, 1.3f), isSummit ? Between(0.5f, 0.8f) : 0), 1, Between(0, 0.25f)), new Vector3(edge, top, before - 1.5f));
        if (!joints.AreLevel)
            Slant(new Vector3(side * Between(0.7f, 1.4f), 1, Between(0.2f, 0.7f)), new Vector3(edge + side * half * 0.1f, top - Between(0.1f, 0.8f), before - 1));
        if (part.Height > Tall)
        {
            // Frost has taken the edge between the two faces and the upper one, which catch the light.
            block.Cut(wide + narrow, foot - wide * Between(0.1f, 0.3f));
            Blunt(wide + Vector3.UnitY, Between(0.2f, 0.6f));
        }
        var faces = new List<Face>();
        foreach (var (pillar, light) in Part())
        {
            Turn(pillar);
            Stack(pillar, light);
        }
        return faces;

        // Upright joints have opened in what is wide. Most pillars stand behind the one that is nearer to the edge between the two faces: one sees
        // a mass with steps and not a sheet. Each step back is a shade darker, also in full sun.
        List<(HewnBlock Pillar, float Light)> Part()
        {
            var pillars = new List<(HewnBlock Pillar, float Light)> { (block, 1) };
            var mostFallen = 1.5f + 0.9f * Math.Max(rock.Top - rock.Behind, 0);
            foreach (var end in (ReadOnlySpan<int>)[-1, 1])
            {
                var (inner, at, risen, light, drop) = (block, edge + end * Math.Max(half * Between(0.2f, 0.8f), 2), 0f, 1f, 0f);
                for (; (centre + end * half - at) * end > Narrowest; at += end * Math.Clamp(half * Between(0.65f, 1.3f), Least, WidestPillar + Between(0, 1)))
                {
                    var raised = Between(0, 0.5f) * (Deeper - risen);
                    var back = Chance() < 0.75f ? Between(0.35f, 1.2f) : -Between(0.2f, 0.6f);
                    risen += raised;
                    var way = new Vector3(end, Between(-0.12f, 0.12f), Between(-0.25f, 0.25f));
                    var gap = Math.Max(way.Y * raised - way.Z * back, 0) + Merged; // nobody falls into one
                    inner = inner.Split(way, foot with { X = at }, new Vector3(-end * gap, raised, -back));
                    light = Math.Clamp(light - Shade * back, Darkest, 1 + Shade);
                    // The mass falls away from its highest part in steps that lean.
                    drop += Between(0, 0.45f) * mostFallen;
                    var fall = Between(0.1f, 0.6f) + (isSummit ? 0.3f : 0);
                    var lowest = rock.Ground + OutOfReach + fall * Math.Abs(centre + end * half - at);
                    if (inner.Sides.Count > 0 && isHighest && drop < mostFallen)
                        inner.Cut(new Vector3(end * fall, 1, Between(0, 0.3f)), new Vector3(at, Math.Max(top - drop, lowest), before));
                    pillars.Add((inner, light));
                }
            }
            pillars.RemoveAll(part => part.Pillar.Sides.Count < 4);
            return pillars;
        }

        // Each has a face to the light and one to the shade.
        void Turn(HewnBlock pillar)
        {
            var way = Vector3.Normalize(new Vector3((Chance() < 0.7f ? side : -side) * Between(0.7f, 1.5f), steep, 1));
            Knock(pillar, way, Math.Min(WidthOf(pillar), WidestPillar) * Between(0.1f, 0.3f));
        }

        // Above each ledge the wall stands a little farther back.
        void Stack(HewnBlock rest, float light)
        {
            var bottom = Math.Min(rock.Ground, rock.Bottom + Root);
            foreach (var bed in ledges)
            {
                if (rest.Sides.Count == 0 || Chance() < 0.3f && bed - bottom < HighestBare)
                    continue;
                var (layer, plane, edge) = (rest, BedAt(rock), new Vector3(0, bed + Between(0, 0.9f), before));
                var isInReach = edge.Y - half * Beds.Length() < rock.Ground + OutOfReach;
                var back = Chance() < Wide ? Between(1.2f, 2.2f) : Between(0.5f, 1);
                back *= isInReach ? 0.8f : bottom < rock.Ground + OutOfReach && half > Broad ? Deep : 1;
                var (sides, flank) = (SidesOf(layer), WidthOf(layer) > Broad ? OfFlank : 0); // what is slim would end as a needle
                rest = new HewnBlock(layer).Split(plane, edge - Vector3.UnitY * Sunk, new Vector3(0, 0, -back));
                layer.Cut(plane, edge);
                foreach (var (way, distance) in sides.Where(side => flank > 0 && IsFlank(side)))
                    rest.Cut(way, distance - back * (way.Z + flank));
                if (isInReach)
                    Slope(layer, sides.ConvertAll(side => (side.Way, side.Distance, back * (side.Way.Z + (IsFlank(side) ? flank : 0)))), plane, Vector3.Dot(plane, edge));
                Lay(layer, bottom, edge.Y, light, isInReach && rest.Sides.Count > 0);
                bottom = edge.Y;
                if (!isInReach && rest.Sides.Count > 0 && WidthOf(rest) < Thin)
                    return;
            }
            Lay(rest, bottom, top, light);
        }

        // Nobody can stand on it, all the way back to where the next layer begins.
        void Slope(HewnBlock layer, List<(Vector3 Way, float Distance, float Inward)> sides, Vector3 bed, float at)
        {
            const float steep = 0.5f, least = 0.1f;
            foreach (var (way, distance, inward) in sides)
            {
                var rise = steep - Math.Abs(way.Y);
                if (inward < least || rise <= 0)
                    continue;
                var slope = way + rise * bed;
                layer.Cut(Vector3.Normalize(slope), (distance - inward + rise * at) / slope.Length());
            }
        }

        // Of the whole rock, and not of a joint between two pillars.
        bool IsFlank((Vector3 Way, float Distance) side) => Math.Abs(side.Way.X) > Aslant && side.Distance - side.Way.X * centre > half - Joint;

        void Lay(HewnBlock layer, float from, float to, float light, bool isCovered = false)
        {
            // Over the crest of a slope one sees it from aside, and upper layers would hang out behind lower ones.
            var free = rock.Top - rock.Behind;
            if (free > LeastFree)
                layer.Cut(new Vector3(0, Math.Min(BackFall, rock.Depth / 2 / free), -1), new Vector3(0, rock.Behind, -rock.Depth));
            layer = Wear(layer);
            if (layer.Sides.Count == 0)
                return;
            var (heart, outward) = (rock.Lean(layer.Middle), new Vector3(rock.Out.X, 0, rock.Out.Y));
            var stone = new Stone(layer, heart, light * Between(0.97f, 1.03f), from, to, isHighest);
            stone.Close(layer.Sides.Select(side => side.ConvertAll(rock.Lean)), outward, isCovered);
            faces.AddRange(stone.Faces);
        }

        // Rain has rounded the edges of ledges, so that one sees them from below, with what grows there.
        HewnBlock Wear(HewnBlock layer)
        {
            if (layer.Sides.Count == 0)
                return layer;
            var worn = new HewnBlock(layer);
            Knock(worn, Vector3.Normalize(new Vector3(Between(-0.3f, 0.3f), Between(0.7f, 1), 1)), Between(0.3f, 0.8f));
            return worn.Sides.Count > 0 && worn.Sides[^1].Min(corner => corner.Y) > rock.Ground + OutOfReach ? worn : layer;
        }

        // Where it ends in a ledge that is still out of reach.
        void Slant(Vector3 way, Vector3 place)
        {
            var end = centre + Math.Sign(way.X) * half;
            var lowest = place.Y - (way.X * (end - place.X) + way.Z * (before - place.Z)) / way.Y;
            block.Cut(way, place with { Y = place.Y + Math.Max(rock.Ground + OutOfReach - lowest, 0) });
        }

        void Blunt(Vector3 way, float deep) => Knock(block, Vector3.Normalize(way), deep);

        static void Knock(HewnBlock stone, Vector3 way, float deep) =>
            stone.Cut(way, stone.Sides.Max(corners => corners.Max(corner => Vector3.Dot(corner, way))) - deep);

        Vector3 Up(float share) => foot + new Vector3(0, share, -steep * share) * part.Height;

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Chance() => (float)random.NextDouble();
    }

    private static List<(Vector3 Way, float Distance)> SidesOf(HewnBlock stone)
    {
        var (heart, found) = (stone.Middle, new List<(Vector3, float)>());
        foreach (var side in stone.Sides)
        {
            var area = Vector3.Zero;
            for (var i = 2; i < side.Count; i++)
                area += Vector3.Cross(side[i - 1] - side[0], side[i] - side[0]) / 2;
            if (area.Length() < Thinnest)
                continue; // it looks anywhere
            var way = Vector3.Normalize(Vector3.Dot(area, side[0] - heart) < 0 ? -area : area);
            found.Add((way, Vector3.Dot(way, side[0])));
        }
        return found;
    }

    private static float WidthOf(HewnBlock stone) =>
        stone.Sides.Max(corners => corners.Max(corner => corner.X)) - stone.Sides.Min(corners => corners.Min(corner => corner.X));

    // Soft beds run through a whole stretch, so the ledges of its rocks lie in one line. No layer between two is as thick as the next.
    private static List<float> FindLedges(in Buttress rock, float top)
    {
        const float goldenRatio = 0.618034f;
        var ledges = new List<float>();
        var lowest = Math.Max(rock.Bottom, rock.Ground - MostBuried) + LowestLedge;
        var (height, turn) = (DeepestBed - Vector2.Dot(Beds, rock.Front), rock.Joints.Bed);
        for (; height < top - HighestLedge; turn += goldenRatio)
        {
            if (height > lowest)
                ledges.Add(height);
            height += float.Lerp(ThinnestBed, ThickestBed, turn - MathF.Floor(turn));
        }
        return ledges;
    }

    private static Vector3 BedAt(in Buttress rock) => Vector3.Normalize(new Vector3(Vector2.Dot(Beds, rock.Aside), 1, Vector2.Dot(Beds, rock.Out) + LedgeFall));

    // In the rock's own directions: across, up from the ground, and before its front.
    private readonly record struct Part(float From, float To, float Height, float Before);

    /// <summary>A part of a rock that is whole.</summary>
    /// <param name="Block">In the rock's own directions, before it leans.</param>
    internal sealed record Stone(HewnBlock Block, Vector3 Heart, float Tone, float Bottom, float Top, bool IsOvergrown)
    {
        public List<Face> Faces { get; } = [];

        /// <summary>What lies in the slope and isn't drawn.</summary>
        public List<Face> Backs { get; } = [];

        /// <summary>The planes of all its sides.</summary>
        public List<(Vector3 Way, float Distance)> Hull { get; } = [];

        /// <summary>Makes its faces.</summary>
        /// <param name="outward">From the wall: what looks the other way lies in the slope.</param>
        /// <param name="isCovered">By the next layer.</param>
        public void Close(IEnumerable<List<Vector3>> sides, Vector3 outward, bool isCovered = false)
        {
            foreach (var corners in sides)
            {
                var (area, longest) = (Vector3.Zero, Vector3.Distance(corners[0], corners[^1]));
                for (var i = 2; i < corners.Count; i++)
                {
                    area += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]) / 2;
                    longest = Math.Max(longest, Vector3.Distance(corners[i - 1], corners[i]));
                }
                if (area.Length() < Thinnest * longest)
                    continue; // it looks anywhere
                if (Vector3.Dot(area, corners[0] - Heart) < 0)
                {
                    corners.Reverse();
                    area = -area;
                }
                var normal = Vector3.Normalize(area);
                Hull.Add((normal, Vector3.Dot(normal, corners[0])));
                if (normal.Y > -0.9f && !(isCovered && normal.Y > 0.9f))
                    (Vector3.Dot(normal, outward) > -0.9f ? Faces : Backs).Add(new Face(corners, normal, area.Length() < Math.Max(Small, Slender * longest * longest), this));
            }
        }

        /// <summary>How far one gets that way from outside until he meets it.</summary>
        public float DistanceTo(Vector3 from, Vector3 way)
        {
            var (near, far) = (0f, float.MaxValue);
            foreach (var (side, distance) in Hull)
            {
                var (room, pace) = (distance - Vector3.Dot(side, from), Vector3.Dot(side, way));
                if (pace < 0)
                    near = Math.Max(near, room / pace);
                else if (pace > 0)
                    far = Math.Min(far, room / pace);
                else if (room < 0)
                    return float.MaxValue;
            }
            return near <= far ? near : float.MaxValue;
        }

        /// <summary>Whether nobody sees a face because it lies in here.</summary>
        public bool Hides(Face face)
        {
            if (face.Stone == this)
                return false;
            foreach (var corner in face.Corners)
            {
                if (!Holds(corner))
                    return false;
            }
            return true;
        }

        public bool Holds(Vector3 place)
        {
            const float deep = 0.005f;
            foreach (var (way, distance) in Hull)
            {
                if (Vector3.Dot(way, place) > distance - deep)
                    return false;
            }
            return true;
        }
    }

    /// <summary>A level one with all of its corners.</summary>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, bool IsSmall, Stone Stone)
    {
        public float Tone => IsSmall ? Worn : 1;

        public IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles => Enumerable.Range(2, Corners.Count - 2).Select(i => (Corners[0], Corners[i - 1], Corners[i]));
    }
}
