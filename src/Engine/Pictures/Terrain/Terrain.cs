using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// Ground made from a few words: gentle hills from a seed, then flats, mounds, paths and lakes in order, then what
/// grows on it. Everybody with the same document has the same ground.
/// </summary>
public sealed partial class Terrain : Definition
{
    private const float SnowEdge = 5;

    /// <summary>Degrees. Whatever stands or lives on steeper ground seems to stick to it.</summary>
    public const float Steepest = 40;

    /// <summary>Metres along x and z.</summary>
    public Vector2 size = new(160, 160);

    /// <summary>x and z.</summary>
    public Vector2 middle;

    /// <summary>Of the plain between its hills.</summary>
    public float level;

    /// <summary>Metres from one corner to the next.</summary>
    public float step = 1.5f;
    public int seed = 1;

    /// <summary>Lays hills and plants out the other way round: land that was moved with half a turn is still the same.</summary>
    public bool isTurned;

    /// <summary>How high and how wide the hills are.</summary>
    public float hills = 2.5f;
    public float hillWidth = 45;

    /// <summary>How high the ground rises towards its rim, and how wide the rim is.</summary>
    public float rim = 14;
    public float rimWidth = 26;

    public Colour grass = Colour.Parse("#5a7d3c");
    public Colour meadow = Colour.Parse("#84964a");
    public Colour rock = Colour.Parse("#727b8a");
    public Colour sand = Colour.Parse("#b39a6c");

    /// <summary>How high grass grows where it stands thickest, in metres; 0 for bare ground. The ends of its blades have a colour of their own.</summary>
    public float turf = 0.66f;
    public Colour tips = Colour.Parse("#93a95c");

    /// <summary>The colour of heather, which grows in patches in place of grass; its opacity is how thick.</summary>
    public Colour heath;

    /// <summary>The small flowers in it, up to eight kinds. Each part of it has one.</summary>
    public List<Bloom> blooms = [];

    /// <summary>The height from which nothing grows. The mountains behind the rim are white from some way above it.</summary>
    public float snow = 22;

    /// <summary>Degrees to which the layers of rock below the turf rise. Wherever they come out of a hill they have broken off there.</summary>
    public float beds;

    public List<TerrainRegion> regions = [];
    public List<TerrainShape> shapes = [];
    public List<TerrainPlants> plants = [];

    /// <summary>How high mountains rise behind the rim; 0 for none.</summary>
    public float peaks;

    /// <summary>The colour of the firs on the lower of them; none without one.</summary>
    public Colour firs;
    public List<TerrainSummit> summits = [];

    /// <summary>The places that stand on it: whatever has a <see cref="Footing"/> there gets level ground.</summary>
    public List<GameObject> places = [];

    /// <summary>x and z of what no tree hides from the ways near it. One in each region; all else stands among the trees.</summary>
    public List<Vector2> landmarks = [];

    /// <summary>From a place on a way to what is to draw people on from there, each as x, z, x, z: no tree stands between.</summary>
    public List<Vector4> sights = [];

    // Worked out when first asked for, often by several threads at once.
    private readonly Lazy<Relief> relief;
    private readonly Lazy<float[]> heights;
    private readonly Lazy<List<TerrainShape>> paved;
    private readonly Lazy<List<TerrainShape>> painted;
    private readonly Lazy<List<TerrainShape>> ways;
    private readonly Lazy<List<TerrainShape>> barren;
    private readonly Lazy<Crags> crags;
    private readonly Lazy<List<Vector2>> wallFeet;
    private readonly Lazy<Buttresses> buttresses;
    private readonly Lazy<RockTops> rockTops;
    private readonly Lazy<List<List<ButtressFaces.Face>>> drawnFaces;
    private readonly Lazy<RockTops> drawnTops;
    private readonly Lazy<List<List<ButtressFaces.Stone>>> footBlocks;
    private readonly Lazy<RockTops> footTops;
    private readonly Lazy<CragShape> cragShape;
    private readonly Lazy<Clefts> clefts;
    private readonly Lazy<List<(Vector2 Place, float Room)>> openGround;
    private readonly Lazy<Outcrops> outcrops;
    private readonly Lazy<Prospects> prospects;
    private readonly Lazy<LowThings> lowThings;
    private readonly Lazy<Thickets> thickets;
    private readonly Lazy<List<WoodEdge>> woodEdges;
    private readonly Lazy<List<Vector2>> openLand;
    private readonly Lazy<List<Vector2>> gaps;
    private readonly Lazy<List<Vector2>> lastGaps;

    public Terrain()
    {
        relief = new(() => new Relief(this));
        heights = new(() => Banks.Raise(this, relief.Value.Heights));
        paved = new(() => [.. places.SelectMany(place => place.GetAllInChildren<StoneWay>(true)).Select(way => way.Bed)]);
        painted = new(() => [.. shapes, .. Paved, .. DoorPaths.Find(this, Doors)]);
        ways = new(() => PaintedShapes.FindAll(shape => shape.kind == TerrainShapeKind.Lake || shape.kind == TerrainShapeKind.Path && shape.radius <= PlantGround.Yard));
        barren = new(() => shapes.FindAll(shape => shape.isBarren));
        crags = new(() => new Crags(this));
        wallFeet = new(() => Pictures.WallFeet.Find(this));
        buttresses = new(() => new Buttresses(this));
        rockTops = new(() => new RockTops(RockFaces));
        drawnFaces = new(() => RockFaces.ConvertAll(Splinters.Remove));
        drawnTops = new(() => new RockTops(DrawnFaces, areDrawn: true));
        footBlocks = new(() => FootBlocks.Make(this));
        footTops = new(() => new RockTops(BrokenFeet.ConvertAll(blocks => blocks.SelectMany(block => block.Faces).ToList())));
        cragShape = new(() => new CragShape(this));
        clefts = new(() => new Clefts(this));
        openGround = new(() => [.. places.SelectMany(place => place.GetAllInChildren<INeedsOpenGround>(true)).SelectMany(thing => thing.OpenGround)]);
        outcrops = new(() => new Outcrops(this, plants.Count));
        prospects = new(() => new Prospects(this, relief.Value.Terraces.Sights));
        lowThings = new(() => new LowThings(this));
        thickets = new(() => new Thickets(this));
        woodEdges = new(() => WoodEdge.Find(this));
        openLand = new(() => Gaps.Find(this, PlantCompany.OpenLand));
        gaps = new(() => Gaps.Find(this, PlantCompany.Gaps));
        lastGaps = new(() => Gaps.Find(this, PlantCompany.LastGaps));
    }

    internal Crags Crags => crags.Value;

    internal List<Vector2> WallFeet => wallFeet.Value;

    /// <summary>Those of all lines. Only what grows after them may ask.</summary>
    internal Outcrops Outcrops => outcrops.Value;

    /// <summary>What one sees from its ways.</summary>
    internal Prospects Prospects => prospects.Value;

    /// <summary>Those of all lines, too. The ground's map and whatever grows in its way need them.</summary>
    internal LowThings LowThings => lowThings.Value;

    /// <summary>Those of all lines, too.</summary>
    internal Thickets Thickets => thickets.Value;

    internal List<WoodEdge> WoodEdges => woodEdges.Value;

    /// <summary>Those that all other lines have left.</summary>
    internal List<Vector2> FindGaps(PlantCompany filling) => (filling switch { PlantCompany.OpenLand => openLand, PlantCompany.Gaps => gaps, _ => lastGaps }).Value;

    internal List<Buttress> Buttresses => buttresses.Value.All;

    /// <summary>Those of each buttress, which stop people.</summary>
    internal List<List<ButtressFaces.Face>> RockFaces => buttresses.Value.Faces;

    internal RockTops RockTops => rockTops.Value;

    /// <summary>Those that are seen: all but splinters.</summary>
    internal List<List<ButtressFaces.Face>> DrawnFaces => drawnFaces.Value;

    /// <summary>What grows up there stands on one of them.</summary>
    internal RockTops DrawnTops => drawnTops.Value;

    /// <summary>What has split off the foot of each, which is seen from near.</summary>
    internal List<List<ButtressFaces.Stone>> BrokenFeet => footBlocks.Value;

    /// <summary>Whether an upright rock covers the ground there.</summary>
    internal bool IsBelowRock(Vector2 place) => RockTops.HeightAt(place) > HeightAt(place.X, place.Y);

    internal CragShape CragShape => cragShape.Value;

    internal Clefts Clefts => clefts.Value;

    /// <summary>Where people and beasts of its places come and go.</summary>
    internal List<(Vector2 Place, float Room)> OpenGround => openGround.Value;

    /// <summary>Its own shapes, and the paths from the doors that stand on it.</summary>
    internal List<TerrainShape> PaintedShapes => painted.Value;

    /// <summary>What lies below slabs that people have laid.</summary>
    internal List<TerrainShape> Paved => paved.Value;

    /// <summary>Where people walk: ways and shores, but not yards.</summary>
    internal List<TerrainShape> Ways => ways.Value;

    /// <summary>Where rain drips from the roofs of homes and people walk along their walls, and around what they use. Bushes stand at walls all the same.</summary>
    internal List<TerrainShape> Yards => relief.Value.Terraces.Yards;

    /// <summary>The step before each, and the way out.</summary>
    internal IReadOnlyList<(Vector2 Place, Vector2 Way)> Doors => relief.Value.Terraces.Doors;

    public int Columns => Math.Max(1, (int)(size.X / step));

    public int Rows => Math.Max(1, (int)(size.Y / step));

    /// <summary>The height of the ground. Bare rock at the rim has a <see cref="Pictures.CragShape"/> of its own.</summary>
    public float HeightAt(float x, float z) => HeightAt(heights.Value, x, z);

    /// <summary>Metres that a stone or a log rises above the ground there, also one that is too low to stop anybody. 0 where none lies, and until the land has been drawn.</summary>
    public float FindStoneOver(float x, float z) => lowThings.IsValueCreated ? LowThings.HeightOver(new Vector3(x, HeightAt(x, z), z)) : 0;

    /// <summary>The same without the earth at the foot of upright rocks, for whoever puts those up.</summary>
    internal float SlopeAt(float x, float z) => HeightAt(relief.Value.Heights, x, z);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float HeightAt(float[] corners, float x, float z)
    {
        var (column, row, u, v) = FindSquare(x, z);
        var first = row * (Columns + 1) + column;
        var (a, b, c, d) = (corners[first], corners[first + 1], corners[first + Columns + 1], corners[first + Columns + 2]);
        // Each square has two triangles, split from its first to its last corner.
        return u > v ? a + (b - a) * u + (d - b) * v : a + (d - c) * u + (c - a) * v;
    }

    /// <summary>Whether a place, or the narrow ledge that it is, lies in a face so steep that whatever stands there would seem to stick to it.</summary>
    internal bool IsWall(Vector3 place, float steepest = Steepest) => NormalAt(place.X, place.Z, 3).Y < MathF.Cos(steepest * MathF.PI / 180);

    /// <summary>The way up from the ground around a place as wide as a cart.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 NormalAt(float x, float z, float reach = 1.2f)
    {
        var across = HeightAt(x + reach, z) - HeightAt(x - reach, z);
        var along = HeightAt(x, z + reach) - HeightAt(x, z - reach);
        return Vector3.Normalize(new Vector3(-across, 2 * reach, -along));
    }

    /// <summary>The way up from a corner, as if the ground were round and not made of faces.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Vector3 CornerNormalAt(int column, int row)
    {
        var (left, right) = (Math.Max(column - 1, 0), Math.Min(column + 1, Columns));
        var (near, far) = (Math.Max(row - 1, 0), Math.Min(row + 1, Rows));
        var across = (CornerAt(right, row).Y - CornerAt(left, row).Y) / ((right - left) * step);
        var along = (CornerAt(column, far).Y - CornerAt(column, near).Y) / ((far - near) * step);
        return Vector3.Normalize(new Vector3(-across, 1, -along));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 CornerAt(int column, int row) =>
        new(middle.X + column * step - size.X / 2, Corner(column, row), middle.Y + row * step - size.Y / 2);

    /// <summary>The square under a place, and how far across and along it the place lies.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal (int Column, int Row, float U, float V) FindSquare(float x, float z)
    {
        var across = Math.Clamp((x - middle.X + size.X / 2) / step, 0, Columns - 1e-3f);
        var along = Math.Clamp((z - middle.Y + size.Y / 2) / step, 0, Rows - 1e-3f);
        return ((int)across, (int)along, across - (int)across, along - (int)along);
    }

    internal bool Contains(Vector2 place) =>
        Math.Abs(place.X - middle.X) <= size.X / 2 && Math.Abs(place.Y - middle.Y) <= size.Y / 2;

    /// <summary>Whether the ground rises there to the mountains around the map.</summary>
    internal bool IsInRim(Vector2 place) => Math.Min(size.X / 2 - Math.Abs(place.X - middle.X), size.Y / 2 - Math.Abs(place.Y - middle.Y)) < rimWidth;

    internal bool MayHaveSnow(float height) => height > snow - SnowEdge;

    internal Vector2 Turn(Vector2 way) => isTurned ? -way : way;

    /// <summary>Where water would run from a slope.</summary>
    internal Vector2 WayDown(Vector2 place)
    {
        var normal = NormalAt(place.X, place.Y, 3);
        return Vector2.Normalize(new Vector2(normal.X, normal.Z));
    }

    /// <summary>The top of the hill on whose side a place lies.</summary>
    internal Vector2 FindTop(Vector2 place)
    {
        const float stride = 3, farthest = 40;
        for (var way = 0f; way < farthest; way += stride)
        {
            var next = place;
            for (var i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                var beside = place + new Vector2(sin, cos) * stride;
                if (HeightAt(beside.X, beside.Y) > HeightAt(next.X, next.Y))
                    next = beside;
            }
            if (next == place)
                break;
            place = next;
        }
        return place;
    }

    /// <summary>0 where the grass is lush, 1 where it's a dry meadow.</summary>
    public float DrynessAt(Vector2 place)
    {
        var way = FromMiddle(place);
        var mix = Noise(way.X / 17 + 50, way.Y / 17) * 0.65f + Noise(way.X / 4, way.Y / 4 + 50) * 0.35f;
        return Math.Clamp((mix - 0.3f) * 2.5f, 0, 1);
    }

    /// <summary>The part of the land to which a place belongs, if it has parts, the next one, and how many metres it is to their border.</summary>
    internal (TerrainRegion? Own, TerrainRegion? Next, float ToBorder) FindRegion(Vector2 place)
    {
        var (own, next, toBorder, _, _) = FindRegions(place);
        return (own, next, toBorder);
    }

    /// <summary>The same, with the part after the next and how many metres it is to the border with that.</summary>
    internal (TerrainRegion? Own, TerrainRegion? Next, float ToBorder, TerrainRegion? Third, float ToThird) FindRegions(Vector2 place)
    {
        place = Stray(place);
        var (own, next, third) = ((TerrainRegion?)null, (TerrainRegion?)null, (TerrainRegion?)null);
        var (nearest, nextNearest, thirdNearest) = (float.MaxValue, float.MaxValue, float.MaxValue);
        foreach (var region in regions)
        {
            var distance = region.DistanceTo(place);
            if (distance < nearest)
                (own, next, third, nearest, nextNearest, thirdNearest) = (region, own, next, distance, nearest, nextNearest);
            else if (distance < nextNearest)
                (next, third, nextNearest, thirdNearest) = (region, next, distance, nextNearest);
            else if (distance < thirdNearest)
                (third, thirdNearest) = (region, distance);
        }
        return (own, next, (nextNearest - nearest) / 2, third, (thirdNearest - nearest) / 2);
    }

    // No border is straight.
    private Vector2 Stray(Vector2 place)
    {
        const float stray = 14; // metres
        return place + new Vector2(Noise(place.X / 13 + 60, place.Y / 13) - 0.5f, Noise(place.X / 13, place.Y / 13 + 60) - 0.5f) * stray;
    }

    /// <summary>How far aside the colours of a place are looked up: one land ends neither in a line nor in a blur, but in tongues and patches.</summary>
    internal Vector2 Fray(Vector2 place)
    {
        return new(Along(1000), Along(1100));

        float Along(int apart) => (Noise(place.X / 9 + apart, place.Y / 9) * 0.72f + Noise(place.X / 3.5f + apart, place.Y / 3.5f) * 0.28f - 0.5f) * 14;
    }

    /// <summary>0 to 1: how much a place belongs to a part of the land, over some metres on both sides of its border.</summary>
    public float RegionShareAt(Vector2 place, string name, float soft)
    {
        var (own, others) = (float.MaxValue, float.MaxValue);
        foreach (var region in regions)
        {
            ref var nearest = ref region.name == name ? ref own : ref others;
            nearest = Math.Min(nearest, region.DistanceTo(place));
        }
        return Math.Clamp(0.5f + (others - own) / (4 * soft), 0, 1);
    }

    /// <summary>0 to 1: how much drifts and cracks show that nothing grows there. Green ground has none, however far fire has spread.</summary>
    internal float BarrenShareAt(Vector2 place)
    {
        const float soft = 3.5f; // metres, as its colour
        if (barren.Value.Exists(shape => shape.IsWithin(place, shape.radius)))
            return 1;
        place = Stray(place + Fray(place));
        var (burnt, green) = (float.MaxValue, float.MaxValue);
        foreach (var region in regions)
        {
            ref var nearest = ref region.isBarren ? ref burnt : ref green;
            nearest = Math.Min(nearest, region.DistanceTo(place));
        }
        return Math.Clamp(0.5f + (green - burnt) / (4 * soft), 0, 1);
    }

    /// <summary>Whether hardly anything grows there.</summary>
    internal bool IsBarren(Vector2 place)
    {
        var (own, next, toBorder) = FindRegion(place);
        return own is { isBarren: true }
            || toBorder < next?.spread
            || barren.Value.Exists(shape => shape.IsWithin(place, shape.radius + shape.soft * 0.3f));
    }

    /// <summary>1 in the middle of a patch where grass grows thick, 0 between them.</summary>
    public float ThicknessAt(Vector2 place)
    {
        var way = FromMiddle(place);
        var mix = Noise(way.X / 7 + 20, way.Y / 7) * 0.7f + Noise(way.X / 2.4f, way.Y / 2.4f + 20) * 0.3f;
        return Math.Clamp((mix - 0.38f) * 4, 0, 1);
    }

    /// <summary>0 in the thick of a wood, 1 where groups of trees leave the land open.</summary>
    internal float OpennessAt(Vector2 place)
    {
        var way = FromMiddle(place);
        return Noise(way.X / 17 + 40, way.Y / 17 + 40);
    }

    /// <summary>Whether woods are open there.</summary>
    internal bool IsGlade(Vector2 place) => OpennessAt(place) > 0.58f;

    /// <summary>Whether firs stand there on the mountains behind the rim: only on the nearer range, and only where one sees them over the rim.</summary>
    internal bool IsPeakWooded(Vector3 place)
    {
        const float farthest = 48;
        var spot = new Vector2(place.X, place.Z);
        var outside = Vector2.Abs(spot - middle) - size / 2;
        return firs.A > 0 && Math.Max(outside.X, outside.Y) < farthest && place.Y > level + 0.7f * rim
            && place.Y < snow + peaks * (0.1f + 0.3f * Noise(place.X / 25, place.Z / 25)) && !IsBarren(spot);
    }

    /// <summary>Whether grass grows thick there, not below trees or on poor ground.</summary>
    internal bool IsMeadow(Vector2 place) => FindRegion(place).Own is not { grass: < 1 };

    /// <summary>Whether something that needs level ground stands there.</summary>
    public bool IsBuiltOn(Vector2 place, float reach) => relief.Value.Terraces.Cover(place, reach);

    /// <summary>Whether a crown over that place would hide what a way's end is to show.</summary>
    internal bool IsInSight(Vector2 place)
    {
        const float room = 2.5f, roomAtEnd = 6;
        foreach (var sight in sights)
        {
            var (from, way) = (new Vector2(sight.X, sight.Y), new Vector2(sight.Z - sight.X, sight.W - sight.Y));
            var share = Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
            if (Vector2.Distance(place, from + way * share) < float.Lerp(room, roomAtEnd, share))
                return true;
        }
        return false;
    }

    /// <summary>Whether one of its places has put something there.</summary>
    internal bool HasThing(Vector2 place, float trunk, bool isTall, bool isRock = false) => relief.Value.Terraces.HasThing(place, trunk, isTall, isRock);

    /// <summary>Whether a bridge, a pier or a door is so near that a tree or a bush would stand in its way.</summary>
    internal bool IsAtEntrance(Vector2 place) => relief.Value.Terraces.HaveEntrance(place);

    internal bool HasFoot(Vector2 place) => relief.Value.Terraces.HasFoot(place);

    internal bool HasLarge(Vector2 place, float distance) => relief.Value.Terraces.HasLarge(place, distance);

    /// <summary>How far a place lies above the land around it, from -1 in a hollow to 1 on a knoll. The foot of a wall is neither.</summary>
    internal float RiseAt(Vector2 place)
    {
        const float around = 8, most = 0.55f, slope = 1.6f, wall = 4;
        var height = HeightAt(place.X, place.Y);
        var rise = (Across(around) + Across(-around)) / (4 * most);
        return rise / MathF.Sqrt(1 + rise * rise); // cut off at the most, colours would end in a line at the foot of a hill

        float Across(float aside)
        {
            var (one, other) = (HeightAt(place.X + aside, place.Y + around) - height, HeightAt(place.X - aside, place.Y - around) - height);
            return -(one + other) * Numbers.Smooth(wall, slope, Math.Max(one, other));
        }
    }

    /// <summary>The height of the lake or stream that covers the place, unless the ground is higher; null beside them.</summary>
    public float? FindWater(Vector3 place)
    {
        float? found = null;
        foreach (var shape in shapes)
        {
            if (shape.kind == TerrainShapeKind.Lake && shape.IsWithin(new Vector2(place.X, place.Z), shape.radius + shape.soft + 1.5f))
                found = MathF.Max(found ?? float.MinValue, shape.height + shape.depth);
        }
        return found;
    }

    // 0 for level ground, 1 for a wall.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float SteepnessAt(Vector3 place)
    {
        var across = (HeightAt(place.X + step, place.Z) - HeightAt(place.X - step, place.Z)) / (2 * step);
        var along = (HeightAt(place.X, place.Z + step) - HeightAt(place.X, place.Z - step)) / (2 * step);
        return 1 - 1 / MathF.Sqrt(1 + across * across + along * along);
    }

    private float Corner(int column, int row) => heights.Value[row * (Columns + 1) + column];

    internal Vector2 FromMiddle(Vector2 place) => Turn(place - middle);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float Noise(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (u, v) = (x - column, y - row);
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        var (low, high) = (Chance(column, row), Chance(column, row + 1));
        low += (Chance(column + 1, row) - low) * u;
        high += (Chance(column + 1, row + 1) - high) * u;
        return low + (high - low) * v;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float Chance(int x, int y)
    {
        var hash = (uint)(x * 374761393 + y * 668265263 + seed * 974711);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xffff) / 65535f;
    }
}
