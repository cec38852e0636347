using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Lets something go on here and there where people live. A wide patch of land has one encounter at most, the same
/// whenever the player comes by at that hour. Only those around him exist, in his window alone, and they keep off places
/// that are busy or dangerous.
/// Stands below an <see cref="OnGround"/>.
/// </summary>
public sealed partial class LivelyLand : Component
{
    private const float Width = 80;
    private const float Near = 85;
    private const float Far = 105;
    private const float FarthestSeen = 150;
    private const float Remembered = 35; // whoever looks away and back again expects the same scene
    private const float AwayFromEye = 9;
    private const float HalfWidthOfScene = 5;
    private const float NewSide = 0.7f; // cosine of how far the eye goes round before a scene turns after it
    private const float Border = 0.2f; // of a patch: so that neighbours keep apart
    private const float AwayFromBeasts = 3;
    private const float SecondsBetweenLooks = 0.3f;
    private const double LongestInFrame = 0.012;
    private const int Tries = 160;
    private const int TriesAtWays = 45;
    private const int TriesForOwn = 100;

    /// <summary>Each part of the land has its own encounters, and wild land has none.</summary>
    public List<LivelyRegion> regions = [];

    private readonly Dictionary<(int Column, int Row), Patch> patches = [];
    private readonly List<(int, int)> left = [];
    private readonly List<Encounter> timely = [];
    private readonly List<(Vector2 Place, float Reach)> dangerous = [];
    private readonly List<DailyLife> neighbours = [];
    private readonly List<Collider> solid = [];
    private SampleDayNightTimeApplyer? day;
    private Bushes bushes = null!;
    private OnGround land = null!;
    private Terrain ground = null!;
    private double looksAt;
    private int hour;

    private float Hour => DayHours.Now(day);

    protected override void OnStarted()
    {
        if (!MainLoop.HasWindow || GameObject.GetInParent<OnGround>() is not { } found)
        {
            IsEnabled = false;
            return;
        }
        (land, ground, day) = (found, found.Terrain, Scenes.FindFirst<SampleDayNightTimeApplyer>());
        bushes = new Bushes(ground);
        neighbours.AddRange(Scenes.FindAll<DailyLife>());
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
        {
            if (area.entityTemplate?.CharacterDatabase is { Tier: > 0 })
                dangerous.Add((Flat(area.Transform.Position), area.randomRadius + AwayFromBeasts));
        }
    }

    protected override void OnFrame()
    {
        if (Time.Now < looksAt || Camera.Main is not { } camera)
            return;
        looksAt = Time.Now + SecondsBetweenLooks;
        var eye = Flat(camera.Transform.Position);
        Leave(eye, camera);
        var (column, row, reach) = ((int)MathF.Floor(eye.X / Width), (int)MathF.Floor(eye.Y / Width), (int)MathF.Ceiling(Near / Width));
        for (var x = column - reach; x <= column + reach; x++)
        {
            for (var z = row - reach; z <= row + reach; z++)
            {
                if (patches.ContainsKey((x, z)) || Vector2.Distance(eye, MiddleOf((x, z))) > Near)
                    continue;
                patches[(x, z)] = Populate(x, z, eye);
                looksAt = 0; // the others come in the next frames, before anybody notices
                if (Time.InFrame > LongestInFrame)
                    return;
            }
        }
        TurnOne(eye, camera);
    }

    // Whoever comes back from another side shouldn't find their backs. Its people begin anew, so nobody may look.
    private void TurnOne(Vector2 eye, Camera camera)
    {
        foreach (var (key, patch) in patches)
        {
            if (patch is not { Encounter: { } encounter, Scene: { } scene })
                continue;
            var spot = Flat(scene.Transform.Position);
            var side = eye - spot;
            if (side.Length() is var distance && (distance < AwayFromEye || Vector2.Dot(side / distance, patch.Side) > NewSide)
                || !IsBehind(spot, camera, HalfWidthOfScene) || IsSeen(scene.Transform))
                continue;
            var yaw = scene.Transform.LocalEuler.Y;
            scene.DestroyNow(); // else it would stand in its own way
            patches[key] = ShowTo(eye, encounter, spot, yaw);
            looksAt = 0;
            return;
        }
    }

    // Also when its hour is over or others come to the same spot, unless somebody looks.
    private void Leave(Vector2 eye, Camera camera)
    {
        var isNewHour = hour != (int)Hour;
        hour = (int)Hour;
        foreach (var (key, patch) in patches)
        {
            var isSeen = patch.Scene is { } shown && IsSeen(shown.Transform);
            var isOver = patch is { Encounter: { } encounter, Scene: { } scene } && !isSeen
                && Vector2.Distance(eye, Flat(scene.Transform.Position)) > Remembered
                && (!encounter.IsAt(Hour) || isNewHour && IsTaken(Flat(scene.Transform.Position), Hour));
            // What stayed empty may have room at another hour.
            var isWorthAnotherTry = isNewHour && patch.Scene is null && IsBehind(MiddleOf(key), camera, Width * 0.75f);
            if (isOver || isWorthAnotherTry || Vector2.Distance(eye, MiddleOf(key)) > (isSeen ? FarthestSeen : Far))
                left.Add(key);
        }
        foreach (var key in left)
        {
            patches[key].Scene?.Destroy();
            patches.Remove(key);
        }
        left.Clear();
    }

    private static Vector2 MiddleOf((int Column, int Row) patch) => new Vector2(patch.Column + 0.5f, patch.Row + 0.5f) * Width;

    private static bool IsBehind(Vector2 middle, Camera camera, float metres) =>
        Vector2.Dot(middle - Flat(camera.Transform.Position), Vector2.Normalize(Flat(camera.Transform.Forward))) < -metres;

    private static bool IsSeen(Transform scene)
    {
        foreach (var child in scene.Children)
        {
            if (child.GameObject.Get<ModelView>() is { IsSeen: true } || IsSeen(child))
                return true;
        }
        return false;
    }

    private Patch Populate(int column, int row, Vector2 eye)
    {
        var random = new SeededRandom(column * 7349 + row * 911 + 5);
        for (var attempt = 0; attempt < Tries; attempt++)
        {
            var spot = (new Vector2(column, row) + RandomInside(random, Border)) * Width;
            FindTimely(spot);
            if (timely.Count == 0 || Vector2.Distance(spot, eye) < AwayFromEye || IsBesideOther(spot))
                continue;
            var way = FindWayBeside(spot);
            if (way is null && attempt < TriesAtWays || !IsFree(spot))
                continue;
            var front = way is null ? Vector2.Normalize(eye - spot) : FindWayTo(way, spot);
            if (IsHidden(spot, front))
                continue;
            var yaw = YawOf(front);
            var isDangerous = IsDangerous(spot);
            var own = FindOwn(column, row, timely.Count);
            for (var i = 0; i < (attempt < TriesForOwn ? 1 : timely.Count); i++)
            {
                var encounter = timely[(own + i) % timely.Count];
                if ((encounter.isBold || !isDangerous) && HasRoom(spot, encounter.room) && IsWayFree(encounter.scene, spot, yaw))
                    return ShowTo(eye, encounter, spot, yaw);
            }
        }
        return default;
    }

    private void FindTimely(Vector2 spot)
    {
        timely.Clear();
        if (regions.MinBy(region => Vector2.DistanceSquared(region.at, spot))?.life is { } life)
            timely.AddRange(life.encounters.Where(encounter => encounter.IsAt(Hour)));
    }

    // Spreads all kinds evenly over the land, however many there are.
    private static int FindOwn(int column, int row, int count)
    {
        var share = column * 0.7548777 + row * 0.5698403;
        return (int)((share - Math.Floor(share)) * count);
    }

    // Its front tells most. If something hides that from the eye, the turn it has is better.
    private Patch ShowTo(Vector2 eye, Encounter encounter, Vector2 spot, float yaw)
    {
        var side = Vector2.Normalize(eye - spot);
        var turned = YawOf(side);
        var isBetter = !IsHidden(spot, side) && IsWayFree(encounter.scene, spot, turned);
        return new Patch(encounter, Show(encounter.scene, spot, isBetter ? turned : yaw), side);
    }

    private static float YawOf(Vector2 front) => MathF.Atan2(front.X, front.Y) * 180 / MathF.PI;

    private GameObject Show(GameObject scene, Vector2 spot, float yaw)
    {
        var made = scene.Copy(GameObject, new Vector3(spot.X, 0, spot.Y), Angles.FromEuler(0, yaw, 0), active: false);
        foreach (var child in made.Transform.Children)
            land.SetDown(child);
        made.GetAllInChildren(solid, includeInactive: true);
        foreach (var collider in solid)
            collider.GetOrAdd<RouteObstacle>(); // so that nobody runs against it for ever
        solid.Clear();
        made.SetActive(true);
        return made;
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    // The side is where the eye was when it was set down.
    private readonly record struct Patch(Encounter? Encounter, GameObject? Scene, Vector2 Side);
}
