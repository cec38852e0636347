using System.Numerics;

namespace Engine.Pictures;

/// <summary>Triangles and colours of upright rocks that stand side by side.</summary>
internal sealed class ButtressMesh
{
    /// <summary>As shine: all of it is rock, and its own faces are to be seen. Slopes get theirs from a picture.</summary>
    public const byte Hewn = byte.MaxValue;

    private const int RocksInMesh = 12;
    private const float Stretch = 24; // metres
    private const float Level = 0.8f; // turf and snow hold on it
    private const float Narrow = 1.9f; // metres
    private const float Chip = 0.6f; // the same for what has split off its foot
    private const float LeastShown = 5; // square metres
    private const float Upright = 0.6f;
    private const float Flank = 0.6f; // it looks aside
    private const float Opening = 1; // metres that a joint is seen behind a side
    private const float Grown = 0.85f; // of all ledges
    private const float AtFoot = 0.8f;
    private const float AtTop = 1.12f;
    private const float BelowNext = 0.8f; // where a layer stands on the one below it
    private const float AtEdge = 1.08f;
    private const float Bleached = 0.24f; // by sun and rain, the more the more level
    private const float Hollow = 0.12f;
    private const float Between = 0.6f;
    private const float Recess = 2.6f; // metres
    private const float Leaning = 0.15f; // for each metre of height: what only leans back is no cleft
    private const float Seam = 0.9f; // metres
    private const float SeamEdge = 0.43f;
    private const float Turned = 0.18f; // edges are seen in any light, but none is a gash
    private const float Deep = 0.5f; // in the slope, whose faces are a little lower here and there
    private const float Relief = 0.2f; // of what is worn or lies in a joint
    private const float Darkest = -0.5f; // or what hangs over would be black
    private const float OfEdge = 0.25f; // worn ones are lighter anyway, and on dark rock each would be a bright stripe

    private const float SnowHolds = 0.5f;
    private const float TurfHolds = 0.54f;
    private const float LeastSnowy = 2.2f; // metres wide: on worn edges it would be a hoop, and on small faces a sticker
    private const float AtRim = 0.34f; // of a top
    private const float Rim = 0.9f; // metres
    private const float LeastGreen = 0.9f; // on a tip turf would be a scrap of paper
    private const float Overgrown = 0.6f; // the rest is stone between the tufts
    private const float LeastFromAfar = 0.3f; // of what has fallen
    private const float Lofty = 36; // metres above the land
    private const float InRecess = 0.72f; // between two buttresses
    private const float DeepInCleft = 3; // metres that both sides are higher

    // Where the sides of a cleft stand, as seen from within: metres aside and out.
    private static readonly Vector2[] sides = [new(-1.8f, 0.2f), new(-1, 0.5f), new(1, 0.5f), new(1.8f, 0.2f)];

    // Whole walls are damp and deep below, and the higher they rise the longer the sun has dried them.
    private static readonly Colour low = new(0.71f, 0.735f, 0.71f);
    private static readonly Colour lofty = new(1.2f, 1.15f, 1.07f);

    private readonly Terrain terrain;
    private readonly List<ButtressFaces.Stone> stones;
    private readonly Dictionary<ButtressFaces.Face, Vector3> lightWays = new(ReferenceEqualityComparer.Instance);
    private readonly List<MeshVertex> corners = [];
    private readonly List<ushort> indices = [];
    private Buttress rock; // the one that is being added
    private Vector3 aside;
    private byte barren;
    private byte mass;
    private byte side; // the one from which what is being added takes its light from afar

    private ButtressMesh(Terrain terrain, List<ButtressFaces.Stone> stones) => (this.terrain, this.stones) = (terrain, stones);

    /// <summary>One for each stretch of the walls.</summary>
    public static RockStretch[] Make(Terrain terrain)
    {
        var parts = terrain.Buttresses.Zip(terrain.DrawnFaces, terrain.BrokenFeet).GroupBy(rock => CellOf(rock.First)).SelectMany(cell => cell.Chunk(RocksInMesh)).ToArray();
        var made = new RockStretch[parts.Length];
        Parallel.For(0, made.Length, i => made[i] = new RockStretch(MakePart(terrain, parts[i], isNear: false), () => MakePart(terrain, parts[i], isNear: true)));
        return made;
    }

    private static (int, int) CellOf(in Buttress rock) => ((int)MathF.Floor(rock.Front.X / Stretch), (int)MathF.Floor(rock.Front.Y / Stretch));

    private static Mesh MakePart(Terrain terrain, (Buttress, List<ButtressFaces.Face>, List<ButtressFaces.Stone>)[] rocks, bool isNear)
    {
        var stones = rocks.SelectMany(rock => rock.Item2).Select(face => face.Stone).Distinct().ToList();
        var part = new ButtressMesh(terrain, stones);
        foreach (var (rock, faces, foot) in rocks)
        {
            (part.rock, part.aside, part.barren) = (rock, new Vector3(rock.Aside.X, 0, rock.Aside.Y), (byte)(terrain.BarrenShareAt(rock.Front) * byte.MaxValue));
            part.side = part.mass = HeadingOf(rock.Mass);
            var shown = faces.FindAll(face => !part.IsBuried(face.Corners) && !stones.Exists(stone => stone.Hides(face)));
            part.AddCover(shown);
            if (isNear)
                part.AddBlocks(shown);
            else
                part.AddWhole(shown);
            part.AddFoot(foot);
            part.AddScree(isNear ? 0 : LeastFromAfar, foot);
        }
        var mesh = new Mesh { Name = "buttresses", IsLand = true };
        mesh.Set([.. part.corners], [.. part.indices]);
        return mesh;
    }

    // From 1 to 255 once around; 0 is for what stands by itself.
    private static byte HeadingOf(Vector2 way) => (byte)(128 + MathF.Round(127 * MathF.Atan2(way.X, way.Y) / MathF.PI));

    private void AddCover(List<ButtressFaces.Face> faces)
    {
        var random = new SeededRandom(rock.Seed);
        foreach (var face in faces)
        {
            if (face.Normal.Y <= Level || face.IsSmall)
                continue;
            if (terrain.IsSnowy(new Vector2(face.Corners[0].X, face.Corners[0].Z)))
            {
                foreach (var (place, normal) in SnowOnLedge.Make(face, random))
                {
                    indices.Add((ushort)corners.Count);
                    AddCorner(place, normal, Terrain.SnowColour, 1);
                }
                continue;
            }
            // On what leans against a rock turf would be a tray that sticks to the wall.
            if (!face.Stone.IsOvergrown || terrain.CoverOnRock(MiddleOf(face.Corners)) is not { Colour: var green, IsSnow: false }
                || random.NextDouble() >= Grown)
                continue;
            foreach (var (place, normal, light) in TurfCushions.Make(face, rock.Out, terrain, random))
            {
                indices.Add((ushort)corners.Count);
                AddCorner(place, normal, green * light);
            }
        }
    }

    private void AddWhole(List<ButtressFaces.Face> faces)
    {
        foreach (var face in faces)
        {
            var lit = LitWay(face);
            side = SideOf(face);
            var paint = PaintOf(face, lit, MiddleOf(face.Corners));
            AddFace(face.Corners, lit, place => paint(place) * LightAt(rock, face.Stone, place), SnowOn(face), SeamOf(face.Stone, face.Corners, face.Normal));
        }
    }

    // What is narrow is lit as the front of its stone, or by moonlight and at dusk each edge and cleft would be a bright bar. So is that of which
    // other stones leave only a little piece: it would be a window.
    private Vector3 LitWay(ButtressFaces.Face face)
    {
        if (!lightWays.TryGetValue(face, out var way))
            lightWays[face] = way = FindLitWay(face);
        return way;
    }

    private Vector3 FindLitWay(ButtressFaces.Face face)
    {
        var outward = new Vector3(rock.Out.X, 0, rock.Out.Y);
        var seen = WidthOf(face.Corners) >= Narrow && ShownOf(face) >= LeastShown ? face : FrontOf(face);
        // Of a flank one sees no more than a strip beside the next rock.
        return IsUpright(seen) ? Vector3.Normalize(seen.Normal + outward * (2 * Math.Max(Flank - Vector3.Dot(seen.Normal, outward), 0))) : seen.Normal;
    }

    private ButtressFaces.Face FrontOf(ButtressFaces.Face face)
    {
        var outward = new Vector3(rock.Out.X, 0, rock.Out.Y);
        return face.Stone.Faces.Where(IsUpright).MaxBy(other => WidthOf(other.Corners) * Vector3.Dot(other.Normal, outward)) ?? face;
    }

    // A level top that is seen from its side is lit as the front below it, or it would be a dotted line.
    private byte SideOf(ButtressFaces.Face face)
    {
        if (IsUpright(face))
            return mass;
        var front = LitWay(FrontOf(face));
        return HeadingOf(new Vector2(front.X, front.Z));
    }

    private static bool IsUpright(ButtressFaces.Face face) => Math.Abs(face.Normal.Y) < Upright;

    private void AddBlocks(List<ButtressFaces.Face> faces)
    {
        foreach (var stone in faces.Select(face => face.Stone).Distinct())
        {
            var sides = stone.Faces.Where(IsUpright).Select(side => (side.Corners[0], side.Normal, Lit: LitWay(side))).ToList();
            foreach (var face in ButtressBlocks.Make(rock, stone))
            {
                if (IsBuried(face.Corners))
                    continue;
                var whole = stone.Faces.MaxBy(whole => Vector3.Dot(whole.Normal, face.Beside))!;
                var lit = LitWay(whole);
                side = SideOf(whole);
                // Also in the shade one sees which way each has broken.
                var paint = PaintOf(whole, lit, MiddleOf(face.Corners));
                var relief = 1 + Relief * Math.Max(Vector3.Dot(face.Normal - whole.Normal, Vector3.UnitY + aside), Darkest);
                AddFace(face.Corners, face.IsJoint ? LitBeside(face.Corners) ?? lit : lit,
                    place => paint(place) * relief * LightAt(rock, stone, place) * face.LightAt(place), SnowOn(whole), SeamOf(stone, face.Corners, face.Normal));
            }

            // A joint can run through a corner of the rock. It's lit as all sides on which it opens: as only one of them it would be a black bar on
            // the other.
            Vector3? LitBeside(List<Vector3> joint)
            {
                var sum = Vector3.Zero;
                foreach (var (corner, normal, way) in sides)
                    sum += way * joint.Sum(place => Math.Max(1 - Vector3.Dot(corner - place, normal) / Opening, 0));
                return sum == Vector3.Zero ? null : Vector3.Normalize(sum);
            }
        }
    }

    private void AddFoot(List<ButtressFaces.Stone> blocks)
    {
        var shown = blocks.SelectMany(block => block.Faces).Where(face => !IsBuried(face.Corners) && !stones.Exists(stone => stone.Hides(face)) && !blocks.Exists(block => block.Hides(face))).ToList();
        foreach (var face in shown)
        {
            var front = FrontOf(face).Normal;
            var snow = SnowOn(face);
            var lit = snow is null && (!IsUpright(face) || WidthOf(face.Corners) < Chip) ? front : face.Normal;
            side = IsUpright(face) ? mass : HeadingOf(new Vector2(front.X, front.Z));
            var paint = PaintOf(face, lit, MiddleOf(face.Corners));
            AddFace(face.Corners, lit, place => paint(place) * LightAt(rock, face.Stone, place), snow);
        }
        AddCover(shown);
    }

    private void AddScree(float least, List<ButtressFaces.Stone> before)
    {
        side = 0;
        foreach (var block in Scree.Make(terrain, rock, before, least))
        {
            var heart = block.Middle;
            var colour = terrain.ButtressColour(heart) * TintAt(heart.Y) * AtFoot; // paler than the wall from which it has come it would shine
            foreach (var side in block.Sides.Where(side => side.Count > 2))
            {
                var normal = Vector3.Normalize(Vector3.Cross(side[1] - side[0], side[2] - side[0]));
                if (Vector3.Dot(normal, side[0] - heart) < 0)
                {
                    side.Reverse();
                    normal = -normal;
                }
                AddFace(side, normal, _ => colour * (1 + Bleached * normal.Y + Turned * Vector3.Dot(normal, aside)), null);
            }
        }
    }

    private static float WidthOf(List<Vector3> face)
    {
        var (area, longest) = (Vector3.Zero, 0f);
        for (var i = 1; i < face.Count; i++)
        {
            area += Vector3.Cross(face[i - 1] - face[0], face[i] - face[0]) / 2;
            longest = Math.Max(longest, Vector3.Distance(face[0], face[i]));
        }
        return area.Length() / longest;
    }

    // In square metres.
    private float ShownOf(ButtressFaces.Face face)
    {
        const int parts = 6;
        var shown = 0f;
        foreach (var (a, b, c) in face.Triangles)
        {
            var free = 0;
            for (var i = 0; i < parts * parts; i++)
            {
                var (u, v) = ((i % parts + 0.5f) / parts, (i / parts + 0.5f) / parts);
                (u, v) = u + v > 1 ? (1 - u, 1 - v) : (u, v);
                var place = a + (b - a) * u + (c - a) * v;
                free += place.Y > terrain.HeightAt(place.X, place.Z) && !stones.Exists(stone => stone != face.Stone && stone.Holds(place)) ? 1 : 0;
            }
            shown += Vector3.Cross(b - a, c - a).Length() / 2 * free / (parts * parts);
        }
        return shown;
    }

    private static Vector3 MiddleOf(List<Vector3> face) => face.Aggregate(Vector3.Add) / face.Count;

    private bool IsBuried(List<Vector3> face) => face.TrueForAll(corner => corner.Y < terrain.HeightAt(corner.X, corner.Z) - Deep);

    private Func<Vector3, Colour> PaintOf(ButtressFaces.Face whole, Vector3 normal, Vector3 middle)
    {
        var cover = CoverOf(whole, middle);
        var weathered = normal.Y > 0 ? Bleached * normal.Y : Hollow * normal.Y;
        var turned = Turned * Vector3.Dot(whole.Normal, aside);
        if (whole.IsSmall || turned > 0 && WidthOf(whole.Corners) < Narrow)
            turned *= OfEdge;
        var stone = terrain.ButtressColour(whole.Stone.Heart) * (whole.Tone * whole.Stone.Tone * (1 + weathered) + turned);
        if (cover is not { IsSnow: false })
            return _ => stone;
        // Turf grows thin towards the lower edge: a whole green face would be a lid.
        var (lowest, highest) = (whole.Corners.Min(corner => corner.Y), whole.Corners.Max(corner => corner.Y));
        return place => Colour.Mix(stone, cover.Value.Colour, Overgrown * Math.Clamp(1 - (highest - place.Y) / Math.Max(highest - lowest, 1), 0, 1));
    }

    // Snow and turf also hold on the slanting faces of a summit, so that it ends in one broad shape.
    private (Colour Colour, bool IsSnow)? CoverOf(ButtressFaces.Face whole, Vector3 middle)
    {
        if (whole.Normal.Y < SnowHolds || terrain.CoverOnRock(middle) is not { } cover)
            return null;
        var isHeld = cover.IsSnow || whole.Normal.Y > TurfHolds;
        return isHeld && WidthOf(whole.Corners) > (cover.IsSnow ? LeastSnowy : LeastGreen) ? cover : null;
    }

    // How much snow lies at a place of a face; the shader lets it end there in bays. Null where none falls.
    private Func<Vector3, float>? SnowOn(ButtressFaces.Face whole)
    {
        var middle = MiddleOf(whole.Corners);
        if (CoverOf(whole, middle) is not { IsSnow: true })
            return null;
        var holds = Numbers.Smooth(0.4f, 0.75f, whole.Normal.Y);
        return place =>
        {
            var inside = float.MaxValue;
            for (var i = 0; i < whole.Corners.Count; i++)
            {
                var (from, to) = (whole.Corners[i], whole.Corners[(i + 1) % whole.Corners.Count]);
                inside = Math.Min(inside, Vector3.Cross(place - from, to - from).Length() / Math.Max(Vector3.Distance(from, to), 0.001f));
            }
            return float.Lerp(AtRim, 1, Math.Min(inside / Rim, 1)) * holds;
        };
    }

    private void AddFace(List<Vector3> face, Vector3 normal, Func<Vector3, Colour> colourAt, Func<Vector3, float>? snow, Func<Vector3, float>? seam = null)
    {
        var first = corners.Count;
        foreach (var place in face)
            Add(place);
        if (snow is null)
        {
            for (var i = 2; i < face.Count; i++)
                indices.AddRange((ushort)first, (ushort)(first + i - 1), (ushort)(first + i));
            return;
        }
        // It needs corners within, because there is less along the rim.
        var middle = MiddleOf(face);
        foreach (var place in face)
            Add(Vector3.Lerp(place, middle, Math.Min(1.4f * Rim / Vector3.Distance(place, middle), 0.6f)));
        for (var i = 0; i < face.Count; i++)
        {
            var (here, next) = (first + i, first + (i + 1) % face.Count);
            indices.AddRange((ushort)here, (ushort)next, (ushort)(next + face.Count));
            indices.AddRange((ushort)here, (ushort)(next + face.Count), (ushort)(here + face.Count));
            if (i > 1)
                indices.AddRange((ushort)(first + face.Count), (ushort)(here + face.Count - 1), (ushort)(here + face.Count));
        }

        void Add(Vector3 place) => AddCorner(place, normal, colourAt(place), snow?.Invoke(place) ?? 0, snow is null ? Math.Max(ShutAt(place), seam?.Invoke(place) ?? 0) : 0);
    }

    // No face both holds snow and lies in a cleft, so one number tells either: up to 0.4 it is snow (world.vert).
    private void AddCorner(Vector3 place, Vector3 normal, Colour colour, float snow = 0, float shut = 0) =>
        corners.Add(new MeshVertex { Position = place, Normal = normal, Colour = colour.WithAlpha(snow > 0 ? 0.4f * (1 - snow) : 1 - 0.5f * shut).ToBytes(), Shine = Hewn, Blend = barren, BoneB = side });

    // Feet and the corners between two rocks are dark, tops and what juts out catch the light: that tells how large a wall is.
    // So does each of its layers.
    private Colour LightAt(in Buttress rock, ButtressFaces.Stone layer, Vector3 corner)
    {
        var high = Math.Clamp((corner.Y - rock.Bottom) / (rock.Top - rock.Bottom), 0, 1);
        var inLayer = Math.Clamp((corner.Y - layer.Bottom) / (layer.Top - layer.Bottom), 0, 1);
        return TintAt(corner.Y) * (float.Lerp(1, InRecess, rock.Recess) * float.Lerp(AtFoot, AtTop, high) * float.Lerp(BelowNext, AtEdge, inLayer));
    }

    private Colour TintAt(float height) => Colour.Mix(low, lofty, Math.Clamp((height - terrain.level) / Lofty, 0, 1));

    // Shade lies where a layer stands on the one below it, as high as a knee on all of them. The shader draws its edge where this is half.
    private static Func<Vector3, float>? SeamOf(ButtressFaces.Stone layer, List<Vector3> face, Vector3 normal)
    {
        var (down, distance) = layer.Hull.MinBy(side => side.Way.Y);
        var high = face.Max(HeightOf);
        return Math.Abs(normal.Y) > Upright || high < 2 * Seam ? null : place => SeamEdge * (high - HeightOf(place)) / (high - Seam);

        float HeightOf(Vector3 place) => distance - Vector3.Dot(down, place);
    }

    // How little light reaches a place between two rocks. The shader draws an edge where its shade begins.
    private float ShutAt(Vector3 corner)
    {
        var back = -Vector2.Dot(new Vector2(corner.X, corner.Z) - rock.Front, rock.Out) - Leaning * Math.Max(corner.Y - rock.Ground, 0);
        var (left, right) = (Closed(sides[0]) + Closed(sides[1]), Closed(sides[2]) + Closed(sides[3]));
        return 1 - (1 - Numbers.Smooth(0.1f, 1, Math.Min(left, right))) * (1 - Between * Math.Clamp(back / Recess, 0, 1));

        float Closed(Vector2 side)
        {
            var place = new Vector2(corner.X, corner.Z) + rock.Aside * side.X + rock.Out * side.Y;
            return terrain.RockTops.HeightAt(place) is { } top ? Math.Clamp((top - corner.Y) / DeepInCleft, 0, 1) : 0;
        }
    }
}
