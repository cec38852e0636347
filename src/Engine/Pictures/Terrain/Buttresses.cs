using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Upright rocks before the steep faces of the rim, in steps one above the other. A grid of heights has no upright faces and
/// no edges of its own.
/// </summary>
internal sealed partial class Buttresses
{
    private const int Steps = 4;
    private const float StepHeight = 9;
    private const float StepDepth = 3.5f;
    private const float Stretch = 56; // metres from one large mass to the next, with the saddle between
    private const float OfMass = 0.66f; // of that
    private const float Uneven = 14; // metres that one is longer than another
    private const float Receding = 7; // of saddles, where a slope rises between two masses
    private const float Jutting = 2;
    private const float Terrace = 5; // where something grows
    private const float LevelFall = 0.08f;
    private const float WideSide = 0.6f; // of a stretch; the rest of it looks the other way
    private const float TurnedWide = 0.5f; // from the wall
    private const float TurnedNarrow = 0.7f;
    private const float Lower = 3.6f; // slim rocks
    private const float LeastHeight = 4.5f; // lower banks stay as they are
    private const float Sample = 0.75f;
    private const float RoomAroundThings = 3;
    private const float LeastRoom = 0.5f;
    private const float Apart = 3; // places below a rock that have to be free
    private const float RoomAroundBuildings = 6;
    private const float Edge = 3; // the mountains begin where the terrain ends
    private const float FarthestBack = 24;
    private const float FarthestOut = 1.5f;
    private const float Before = 1.2f; // the foot of the slope
    private const float FarthestBefore = 3; // that a part of a rock stands before its front
    private const float Root = 0.5f;
    private const float ClearView = 34; // before what stands up there
    private const float ClearBeside = 10;
    private const float OnHigh = 6;
    private const float MostAskew = 0.3f;
    private const float HighestPeak = 19; // above the slope behind
    private const float Merged = 1.3f; // neighbours meet in clefts that lean, and none stands alone
    private const float Slim = 4;
    private const float LeastTall = 8; // wide

    private readonly Terrain terrain;
    private readonly SeededRandom random;
    private readonly List<Vector3> buildings = [];

    public Buttresses(Terrain terrain)
    {
        this.terrain = terrain;
        random = new SeededRandom(terrain.seed);
        if (terrain.rim <= 0 || terrain.rimWidth <= 0 || Math.Min(terrain.size.X, terrain.size.Y) < 3 * terrain.rimWidth)
            return;
        buildings = FindBuildings();
        for (var step = 0; step < Steps; step++)
            WalkAround(step);
        All.RemoveAll(IsAlone);
        All.RemoveAll(IsHidden);
        Faces = Hew(All);
        shown = new RockTops(Faces);
        firstInHumps = All.Count;
        WalkAround(Steps);
        var alone = All[firstInHumps..].FindAll(IsAlone);
        All.RemoveAll(alone.Contains);
        Faces.AddRange(Hew(All[firstInHumps..]));
        CloseNooks();
    }

    public List<Buttress> All { get; } = [];

    /// <summary>Those of each.</summary>
    public List<List<ButtressFaces.Face>> Faces { get; } = [];

    private static List<List<ButtressFaces.Face>> Hew(List<Buttress> rocks) => [.. rocks.AsParallel().AsOrdered().Select(ButtressFaces.Make)];

    // Along the inner edge of the rim, and in an arc around each of its corners.
    private void WalkAround(int step)
    {
        var half = terrain.size / 2 - new Vector2(terrain.rimWidth);
        var arc = terrain.rimWidth * 0.6f;
        for (var side = 0; side < 4; side++)
        {
            var outward = Turn(Vector2.UnitX, side * MathF.PI / 2);
            var along = new Vector2(-outward.Y, outward.X);
            var (reach, length) = (Math.Abs(Vector2.Dot(half, outward)), Math.Abs(Vector2.Dot(half, along)));
            for (var at = -length; at < length + arc * MathF.PI / 2;)
            {
                var width = shown is null ? FindEnd(side, at) - at : float.Lerp(NearestGlance, FarthestGlance, Chance());
                if (shown is null && width < Slim)
                    width = FindEnd(side, at + width) - at;
                Fill(at, width);
                at += width;
            }

            // Where a wide one is in the way, narrower ones may have room: the slope behind would be a bald hill.
            void Fill(float from, float width)
            {
                var at = from + width / 2;
                var corner = Math.Max(at - length, 0) / arc;
                var place = terrain.middle + outward * reach + along * Math.Min(at, length);
                if (shown is not null)
                {
                    HideHumps(place, Turn(outward, corner), FindStretch(side, at), at);
                    return;
                }
                if (TryRaise(step, place, Turn(outward, corner), width, corner > 0 ? arc : null, FindStretch(side, at), at) || width < LeastTall)
                    return;
                Fill(from, width / 2);
                Fill(at, width / 2);
            }
        }
    }

    // Of the part of a mass that begins there. A little farther on one is in it for sure.
    private float FindEnd(int side, float at) => FindStretch(side, at + 0.1f).PartAt(at + 0.1f).End;

    // Its rocks read as one mass. None is as long or as high as the next, and saddles lie between them.
    private RockMass FindStretch(int side, float at)
    {
        var number = 2 * MathF.Floor(at / Stretch);
        while (at < StartOf(number))
            number--;
        while (at >= StartOf(number + 1))
            number++;
        var isSaddle = number % 2 != 0;
        return new RockMass(StartOf(number), StartOf(number + 1), terrain.Noise(number + 30, side + 80), isSaddle, FindJoints(side, number, isSaddle));

        float StartOf(float stretch) =>
            Stretch * (MathF.Floor(stretch / 2) + (stretch % 2 != 0 ? OfMass : 0)) + Uneven * (terrain.Noise(stretch + 30, side + 70) - 0.5f);
    }

    // Between two stretches the mountain has shifted.
    private RockJoints FindJoints(int side, float stretch, bool isSaddle)
    {
        var narrow = Part(0) < 0.5f ? -1 : 1;
        return new RockJoints(narrow, -narrow * (0.01f + 0.08f * Part(1)), 0.2f + 0.25f * Part(2), 0.9f + 0.7f * Part(3), isSaddle ? LevelFall : 0.4f + 0.4f * Part(4), 2 * Part(5));

        float Part(int number) => terrain.Noise(stretch + 90, side + 10 * number);
    }

    // Each stretch is one mass with a wide side and a narrow one, as its rocks are.
    private static Vector2 FindMass(Vector2 outward, Vector2 aside, float at, in RockMass stretch)
    {
        var (share, side) = ((at - stretch.Start) / (stretch.End - stretch.Start), stretch.Joints.Side);
        var isWide = (side < 0 ? share : 1 - share) < WideSide;
        return Vector2.Normalize(outward + aside * (side * (isWide ? -TurnedWide : TurnedNarrow)));
    }

    private bool TryRaise(int step, Vector2 from, Vector2 outward, float width, float? arc, RockMass stretch, float at)
    {
        var (isSlim, aside) = (width < Slim, new Vector2(outward.Y, -outward.X));
        var (recess, height, seed) = (Chance(), Chance(), random.Next());
        var room = FindRoom(from, outward);
        var foot = FindFoot(from, outward, room);
        // The slope mustn't come out before a wide rock.
        foreach (var share in (ReadOnlySpan<float>)[-0.45f, -0.2f, 0.2f, 0.45f])
            foot = Math.Max(Math.Min(foot, FindFoot(from + aside * (share * width), outward, room)), foot - FarthestOut);
        var (back, reached) = (stretch.RecessAt(at), stretch.PartAt(at).High);
        var isPeak = reached >= 1 && width > LeastTall; // a high narrow one would be a needle
        var front = foot - Before + step * (isPeak ? StepDepth : Terrace) + recess * 1.2f + (isPeak ? -Jutting * stretch.High : 0) + (step == 0 && stretch.IsSaddle ? Receding * stretch.High : 0) + (isSlim ? -1 : 0);
        if (!(front < room))
            return false;
        if (arc is { } radius)
            width *= Math.Clamp(front / radius, 0.8f, 2); // around a corner there is more room the farther out they stand
        var crest = 0f;
        for (var distance = foot; distance < room; distance += Sample)
            crest = Math.Max(crest, HeightAt(distance));
        var low = HeightAt(foot) + step * StepHeight * (0.8f + 0.6f * stretch.High); // no layer runs through a whole wall
        if (crest - low < LeastHeight)
            return false;
        // Peaks rise out of the wall, and between them lie saddles. A peak reaches up through the next steps.
        var rise = StepHeight * (0.5f + 0.5f * height) + (isSlim ? -Lower : 0);
        var free = isPeak ? HighestPeak * (0.25f + 0.75f * stretch.High) * (0.7f + 0.3f * height) : height;
        var top = Math.Max(Math.Min(Math.Max(low + rise, HeightAt(foot) + Math.Min(reached, isPeak ? 1 : 0.6f) * (crest + HighestPeak - HeightAt(foot))), crest + free), low + 0.4f * StepHeight);
        // Where the slope bulges out it would swallow the rock.
        while (front > foot + step - Before && HeightAt(front + 1) > float.Lerp(low, top, 0.5f))
            front -= Sample / 2;
        var depth = 1f;
        while (depth < FarthestBack && front + depth < room && HeightAt(front + depth) < top)
            depth += Sample;
        // All along a stretch they turn the same way.
        var askew = MostAskew * (0.4f + 0.6f * height);
        var bottom = Math.Min(HeightAt(front), low) - 1.5f;
        var rock = new Buttress(from + outward * front, Turn(-outward, askew), Turn(aside, askew), Merged * width, depth, bottom, bottom, top, HeightAt(front + depth), stretch.Joints, FindMass(-outward, aside, at, stretch), back, seed);
        if (IsInTheWay(rock))
            return false;
        All.Add(Rooted(rock));
        return true;

        float HeightAt(float distance) => terrain.SlopeAt(from.X + outward.X * distance, from.Y + outward.Y * distance);
    }

    // Where the slope falls away before a rock or beside it, that reaches down to the ground there, or it would hang in the air.
    private Buttress Rooted(in Buttress rock)
    {
        var (lowest, highest) = (rock.Bottom, rock.Bottom);
        for (var before = 0f; before <= FarthestBefore; before += Sample)
        {
            foreach (var share in (ReadOnlySpan<float>)[-0.5f, -0.25f, 0, 0.25f, 0.5f])
            {
                var place = rock.At(share * rock.Width, before, 0);
                var height = terrain.SlopeAt(place.X, place.Z);
                (lowest, highest) = (Math.Min(lowest, height - Root), Math.Max(highest, height));
            }
        }
        return rock with { Bottom = lowest, Ground = highest };
    }

    // Where a face begins that rises at once and far enough.
    private float FindFoot(Vector2 from, Vector2 outward, float room)
    {
        for (var distance = 0f; distance < room; distance += Sample)
        {
            if (RiseTo(distance, 1.5f) > 1.4f && RiseTo(distance, 5) > LeastHeight * 0.5f)
                return distance;
        }
        return float.PositiveInfinity;

        float RiseTo(float distance, float further) =>
            terrain.SlopeAt(from.X + outward.X * (distance + further), from.Y + outward.Y * (distance + further))
            - terrain.SlopeAt(from.X + outward.X * distance, from.Y + outward.Y * distance);
    }

    // A single tower beside a gap would look forgotten.
    private bool IsAlone(Buttress rock) => !All.Exists(other =>
        other != rock && other.Top > rock.Top - StepHeight && Vector2.Distance(other.Front, rock.Front) < (rock.Width + other.Width) / 2 + 2);

    // In a higher one that stands before it.
    private bool IsHidden(Buttress rock) => All.Exists(other => other != rock && other.Top > rock.Top + FarthestBefore / 2 && Holds(other, rock, -0.5f) && Holds(other, rock, 0.5f));

    private static bool Holds(in Buttress rock, in Buttress other, float end)
    {
        var way = other.Front + other.Aside * (end * other.Width) + other.Out * FarthestBefore - rock.Front;
        return Vector2.Dot(way, rock.Out) < 0 && Math.Abs(Vector2.Dot(way, rock.Aside)) < rock.Width / 2;
    }

    // Within the rim; one sees them from afar, above the slopes before them.
    private List<Vector3> FindBuildings()
    {
        const float apart = 4;
        var found = new List<Vector3>();
        var half = terrain.size / 2;
        for (var x = -half.X; x < half.X; x += apart)
        {
            for (var z = -half.Y; z < half.Y; z += apart)
            {
                var place = terrain.middle + new Vector2(x, z);
                if (terrain.IsInRim(place) && terrain.IsBuiltOn(place, apart / 2))
                    found.Add(new Vector3(place.X, terrain.SlopeAt(place.X, place.Y), place.Y));
            }
        }
        return found;
    }

    private bool IsInTheWay(Buttress rock)
    {
        if (HidesBuilding(rock))
            return true;
        var room = shown is null ? RoomAroundThings : LeastRoom; // bare slope beside a thing would be a hole in the wall
        var across = Math.Max(0, rock.Width / 2 - room);
        var parts = Math.Max(2, (int)MathF.Ceiling(2 * across / Apart));
        for (var back = -1f; back < rock.Depth; back += Apart)
        {
            for (var part = 0; part <= parts; part++)
            {
                var place = rock.Front - rock.Out * back + rock.Aside * float.Lerp(-across, across, part / (float)parts);
                if (terrain.HasThing(place, room, false) || terrain.IsBuiltOn(place, RoomAroundBuildings)
                    || terrain.shapes.Exists(shape => shape.kind != TerrainShapeKind.Mound && shape.IsWithin(place, shape.radius + 4)))
                    return true;
            }
        }
        return false;
    }

    private bool HidesBuilding(Buttress rock) =>
        buildings.Exists(building => rock.Top > building.Y && building.Y > rock.Bottom + OnHigh && IsBefore(rock, new Vector2(building.X, building.Z)));

    // Rocks beside it frame it. The last ones may also stand behind it.
    private bool IsBefore(Buttress rock, Vector2 building) =>
        (shown is null || Vector2.Dot(building - rock.Front, rock.Out) < 0) && Vector2.Distance(rock.Front, building) < ClearView && Math.Abs(Vector2.Dot(building - rock.Front, rock.Aside)) < rock.Width / 2 + ClearBeside;

    private float FindRoom(Vector2 from, Vector2 outward) =>
        Math.Min(RoomTo(from.X, outward.X, terrain.middle.X, terrain.size.X), RoomTo(from.Y, outward.Y, terrain.middle.Y, terrain.size.Y)) - Edge;

    private static float RoomTo(float from, float way, float middle, float size) =>
        Math.Abs(way) < 0.001f ? float.MaxValue : (size / 2 - Math.Sign(way) * (from - middle)) / Math.Abs(way);

    private static Vector2 Turn(Vector2 way, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos);
    }

    private float Chance() => (float)random.NextDouble();
}
