using System.Numerics;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Lets something go on wherever the player comes. Each patch of land has an encounter, the same whenever he comes by at
/// that hour. Only those around him exist, in his window alone, and they keep off places that are busy or dangerous.
/// Stands below an <see cref="OnGround"/>.
/// </summary>
public sealed class LivelyLand : Component
{
    private const float Width = 27;
    private const float Near = 50;
    private const float Far = 70;
    private const float AwayFromEye = 9;
    private const float Border = 0.2f; // of a patch: so that neighbours keep apart
    private const float AwayFromGroups = 10;
    private const float AwayFromPeople = 5;
    private const float Stay = 2; // hours in which nobody else should come to the same spot
    private const float AwayFromBeasts = 11;
    private const float AroundQuiet = 16;
    private const float Steepest = 0.28f;
    private const float Gentle = 0.9f; // how far up the ground looks along a way
    private const float SecondsBetweenLooks = 0.3f;
    private const double LongestInFrame = 0.012;
    private const float BodyRoom = 0.4f;
    private const float Wading = 0.25f;
    private const int Tries = 60;
    private const int TriesAtWays = 35;
    private const float BesideWay = 3;
    private const float SeenFromWay = 9;

    // Ground, houses and trunks.
    private const int Solid = 1 | 1 << 3;

    public List<Encounter> encounters = [];

    /// <summary>Nothing goes on around these, because what stands there is enough; x and z.</summary>
    public List<Vector2> quiet = [];

    private readonly Dictionary<(int Column, int Row), Patch> patches = [];
    private readonly List<(int, int)> left = [];
    private readonly List<Encounter> timely = [];
    private readonly List<(Vector2 Place, float Reach)> avoided = [];
    private readonly List<DailyLife> neighbours = [];
    private readonly Collider[] touched = new Collider[8];
    private SampleDayNightTimeApplyer? day;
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
        neighbours.AddRange(Scenes.FindAll<DailyLife>());
        foreach (var place in quiet)
            avoided.Add((place, AroundQuiet));
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
        {
            // Bears are peaceful, but nobody camps among them.
            if (area.entityTemplate?.CharacterDatabase is { Tier: > 0 })
                avoided.Add((Flat(area.Transform.Position), area.randomRadius + AwayFromBeasts));
        }
    }

    protected override void OnFrame()
    {
        if (Time.Now < looksAt || Camera.Main is not { } camera)
            return;
        looksAt = Time.Now + SecondsBetweenLooks;
        var eye = Flat(camera.Transform.Position);
        Leave(eye);
        var (column, row, reach) = ((int)MathF.Floor(eye.X / Width), (int)MathF.Floor(eye.Y / Width), (int)MathF.Ceiling(Near / Width));
        for (var x = column - reach; x <= column + reach; x++)
        {
            for (var z = row - reach; z <= row + reach; z++)
            {
                if (patches.ContainsKey((x, z)) || Vector2.Distance(eye, new Vector2(x + 0.5f, z + 0.5f) * Width) > Near)
                    continue;
                patches[(x, z)] = Populate(x, z, eye);
                looksAt = 0; // the others come in the next frames, before anybody notices
                if (Time.InFrame > LongestInFrame)
                    return;
            }
        }
    }

    // Also when its hour is over or others come to the same spot, unless somebody looks.
    private void Leave(Vector2 eye)
    {
        var isNewHour = hour != (int)Hour;
        hour = (int)Hour;
        foreach (var (key, patch) in patches)
        {
            var isOver = patch is { Encounter: { } encounter, Scene: { } scene } && !IsSeen(scene.Transform)
                && (!encounter.IsAt(Hour) || isNewHour && IsTaken(Flat(scene.Transform.Position), Hour));
            if (isOver || Vector2.Distance(eye, new Vector2(key.Column + 0.5f, key.Row + 0.5f) * Width) > Far)
                left.Add(key);
        }
        foreach (var key in left)
        {
            patches[key].Scene?.Destroy();
            patches.Remove(key);
        }
        left.Clear();
    }

    private static bool IsSeen(Transform scene)
    {
        foreach (var child in scene.Children)
        {
            if (child.GameObject.Get<ModelView>() is { IsSeen: true })
                return true;
        }
        return false;
    }

    private Patch Populate(int column, int row, Vector2 eye)
    {
        var random = new SeededRandom(column * 7349 + row * 911 + 5);
        timely.Clear();
        foreach (var encounter in encounters)
        {
            if (encounter.IsAt(Hour))
                timely.Add(encounter);
        }
        // Neighbours differ, and those farther away, too.
        var first = column + row * 4;
        for (var attempt = 0; attempt < Tries; attempt++)
        {
            var spot = new Vector2(column + RandomInside(random), row + RandomInside(random)) * Width;
            var way = FindWayBeside(spot);
            if (way is null && attempt < TriesAtWays || Vector2.Distance(spot, eye) < AwayFromEye || !IsFree(spot))
                continue;
            var front = way is null ? eye - spot : FindWayTo(way, spot);
            var yaw = MathF.Atan2(front.X, front.Y) * 180 / MathF.PI;
            for (var i = 0; i < timely.Count; i++)
            {
                var encounter = timely[((first + i) % timely.Count + timely.Count) % timely.Count];
                if (HasRoom(spot, encounter.room) && IsWayFree(encounter.scene, spot, yaw))
                    return new Patch(encounter, Show(encounter.scene, spot, yaw));
            }
        }
        return default;
    }

    private static float RandomInside(SeededRandom random) => Border + (1 - 2 * Border) * (float)random.NextDouble();

    private TerrainShape? FindWayBeside(Vector2 spot)
    {
        foreach (var shape in ground.shapes)
        {
            if (shape.IsTrodden && shape.IsWithin(spot, shape.radius + SeenFromWay))
                return shape;
        }
        return null;
    }

    // People turn to whoever passes by.
    private static Vector2 FindWayTo(TerrainShape way, Vector2 spot)
    {
        var along = way.WayAt(spot);
        var aside = new Vector2(along.Y, -along.X);
        return way.DistanceTo(spot + aside) < way.DistanceTo(spot) ? aside : -aside;
    }

    // Nobody leads his horse up a cliff, through a river or through a house.
    private bool IsWayFree(GameObject scene, Vector2 spot, float yaw)
    {
        var turn = Angles.FromEuler(0, yaw, 0);
        Predicate<Vector2> bars = spot => IsDeep(spot) || !HasRoom(spot, BodyRoom);
        foreach (var child in scene.Transform.Children)
        {
            if (child.GameObject.Get<DailyLife>() is not { } life)
                continue;
            var home = spot + Flat(Vector3.Transform(child.LocalPosition, turn));
            foreach (var task in life.tasks)
            {
                if (task.FindHindrance(ground, home, yaw + child.LocalEuler.Y, Gentle, bars) is not null)
                    return false;
            }
        }
        return true;
    }

    private GameObject Show(GameObject scene, Vector2 spot, float yaw)
    {
        var made = scene.Copy(GameObject, new Vector3(spot.X, 0, spot.Y), Angles.FromEuler(0, yaw, 0), active: false);
        foreach (var child in made.Transform.Children)
            land.SetDown(child);
        made.SetActive(true);
        return made;
    }

    private bool IsFree(Vector2 spot)
    {
        // Nobody gets up the mountains at the rim.
        var inside = ground.size / 2 - new Vector2(ground.rimWidth) - Vector2.Abs(spot - ground.middle);
        if (inside.X < 0 || inside.Y < 0)
            return false;
        foreach (var (place, reach) in avoided)
        {
            if (Vector2.DistanceSquared(place, spot) < reach * reach)
                return false;
        }
        foreach (var shape in ground.shapes)
        {
            if (KeptFree(shape) is > 0 and var reach && shape.IsWithin(spot, reach))
                return false;
        }
        return !ground.IsBuiltOn(spot, 3.5f) && ground.NormalAt(spot.X, spot.Y).Y > 1 - Steepest * Steepest / 2
            && !IsTaken(spot, Hour) && !IsTaken(spot, (Hour + Stay) % 24);
    }

    // One event at a time; somebody who only passes is none.
    private bool IsTaken(Vector2 spot, float hour)
    {
        var company = 0;
        foreach (var life in neighbours)
        {
            if (life.IsBusyAt(spot, AwayFromGroups, hour) && (++company > 1 || life.IsBusyAt(spot, AwayFromPeople, hour)))
                return true;
        }
        return false;
    }

    private static float KeptFree(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Lake => shape.radius + shape.soft,
        TerrainShapeKind.Path when shape.IsTrodden => shape.radius + BesideWay,
        _ => 0,
    };

    // The ball floats above the ground, where trunks still are.
    private bool HasRoom(Vector2 spot, float room)
    {
        var height = ground.HeightAt(spot.X, spot.Y);
        var centre = new Vector3(spot.X, height + room + 0.7f, spot.Y);
        return Physics.OverlapSphere(centre, room, touched, Solid, Triggers.Ignore) == 0;
    }

    private bool IsDeep(Vector2 spot) =>
        ground.FindWater(new Vector3(spot.X, 0, spot.Y)) is { } water && ground.HeightAt(spot.X, spot.Y) < water - Wading;

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    private readonly record struct Patch(Encounter? Encounter, GameObject? Scene);
}
