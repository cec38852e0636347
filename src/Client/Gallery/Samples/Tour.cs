using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Client;

/// <summary>
/// Goes to places that chance picks, at all hours, looks where chance turns him, and saves a picture of each, for whoever
/// judges how a map looks.
/// </summary>
internal sealed class Tour : Component
{
    private const float Highest = 25;
    private const float Steepest = 0.9f;
    private const float RoomAround = 2;
    private const int SettlingMilliseconds = 3000; // for animals to begin something
    private const int WalkingMilliseconds = 1000;
    private const float WalkLength = 6; // more than he gets

    private static readonly Collider[] near = new Collider[64];

    [Authored] private int stops = 15;

    /// <summary>Which places; 0 for others each time.</summary>
    [Authored] private int seed;

    /// <summary>Which stops to take again, with the same seed; all if nothing is said.</summary>
    [Authored] private List<int> only = [];

    /// <summary>Where to stand in place of where chance leads: x, z, degrees to look to, hour.</summary>
    [Authored] private List<Vector4> views = [];

    /// <summary>Where chance looks for places: from the west and south to the east and north. The whole map if nothing is said.</summary>
    [Authored] private Vector4 area;

    private Action? draw;

    protected override void OnStarted()
    {
        Quality.Choose(2); // whatever the machine thinks of it
        (draw, MainLoop.Draw) = (MainLoop.Draw, null); // only the pictures are drawn: without a graphics card that takes longer than all the rest
        Travel().Forget();
    }

    // So that nothing hunts him. Once would not do, because whoever has arrived can be hurt again.
    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is { } character && character.Exists())
            character.IsImmune = true;
    }

    private async Task Travel()
    {
        await Wait.Until(() => GameInstance.PlayingCharacterEntity.Exists() && FindCamera() is not null && !Camera.IsScreenCovered);
        var character = GameInstance.PlayingCharacterEntity!;
        var terrain = Scenes.FindAll<TerrainView>()[0].Terrain!;
        var folder = Directory.CreateTempSubdirectory("brevant-tour").FullName;
        var chance = seed != 0 ? seed : Random.Shared.Next(1, 10000);
        Log.Info($"Pictures of the tour {chance}: {folder}");
        var random = new SeededRandom(chance);
        character.IsWeaponsSheathed = true; // a traveller, not a fighter
        for (var stop = 0; stop < (views.Count > 0 ? views.Count : stops); stop++)
        {
            var (place, yaw, hour) = views.Count > 0 ? Ask(terrain, views[stop]) : Pick(terrain, random, stop);
            if (only.Count > 0 && !only.Contains(stop))
                continue;
            GameInstance.Singleton.DayNightTimeUpdater.SetTimeOfDay(hour);
            character.Teleport(place, Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, 0), false);
            FindCamera()!.yRotation = yaw;
            MainLoop.Draw = draw;
            await Wait.Frames(2); // what is seen from near gets its finest form from then on
            MainLoop.Draw = null;
            await Wait.Milliseconds(SettlingMilliseconds);
            if (FindRoom(terrain, character, yaw) is { } free)
            {
                character.Teleport(free, character.EntityTransform.Rotation, false);
                await Wait.Frames(2);
            }
            var file = string.Create(CultureInfo.InvariantCulture, $"{stop:00} at {place.X:0},{place.Z:0} to {yaw:0} {hour:0}h.png");
            Log.Info(file);
            await TakePicture(character, yaw, Path.Combine(folder, file));
        }
        Log.Info("The tour is over");
        MainLoop.Quit();
    }

    private async Task TakePicture(BasePlayerCharacterEntity character, float yaw, string file)
    {
        character.PointClickMovement(character.EntityTransform.Position + Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, yaw, 0)) * WalkLength);
        await Wait.Milliseconds(WalkingMilliseconds);
        await HideInterface();
        MainLoop.Draw = draw;
        await Wait.Frames(1);
        Desktop.Window.SavePicture(file);
        MainLoop.Draw = null;
    }

    // Names and levels, too: a place has to say by itself what it is.
    internal static async Task HideInterface()
    {
        foreach (var fairy in Scenes.FindAll<FairyFloat>())
            fairy.GameObject.SetActive(false);
        foreach (var button in Scenes.FindAll<ClickWorldSpace>())
            button.GameObject.SetActive(false);
        foreach (var ring in Scenes.FindAll<RingIndicator>())
            ring.IsEnabled = false;
        foreach (var canvas in Scenes.FindAll<Canvas>())
        {
            canvas.IsEnabled = false;
            if (canvas.IsInWorld)
                canvas.GameObject.SetActive(false); // plates show themselves again
        }
        await Wait.Frames(2);
    }

    private static FollowCamera? FindCamera() => Camera.Main?.GameObject.Get<FollowCamera>();

    private static (Vector3 Place, float Yaw, float Hour) Ask(Terrain terrain, Vector4 view) =>
        (new Vector3(view.X, terrain.HeightAt(view.X, view.Y) + 0.1f, view.Y), view.Z, view.W);

    private (Vector3 Place, float Yaw, float Hour) Pick(Terrain terrain, SeededRandom random, int stop)
    {
        var yaw = (float)random.NextDouble() * 360;
        return (FindPlace(terrain, random), yaw, (stop * 24f / stops + 7) % 24);
    }

    private Vector3 FindPlace(Terrain terrain, SeededRandom random)
    {
        var half = terrain.size / 2 - new Vector2(terrain.rimWidth);
        var (from, to) = (terrain.middle - half, terrain.middle + half);
        if (area != Vector4.Zero)
            (from, to) = (Vector2.Max(from, new Vector2(area.X, area.Y)), Vector2.Min(to, new Vector2(area.Z, area.W)));
        while (true)
        {
            var spot = from + new Vector2((float)random.NextDouble(), (float)random.NextDouble()) * (to - from);
            var place = new Vector3(spot.X, terrain.HeightAt(spot.X, spot.Y) + 0.1f, spot.Y);
            var isUnderWater = terrain.FindWater(place) is { } water && water >= place.Y;
            var isInside = Physics.Raycast(place + Vector3.UnitY * Highest, -Vector3.UnitY, Highest - 0.5f, out _, triggers: Triggers.Ignore);
            if (!isUnderWater && !isInside && terrain.NormalAt(spot.X, spot.Y).Y > Steepest && !IsAtWall(place))
                return place;
        }
    }

    // Whoever comes on foot stops beside others, not in them.
    private static Vector3? FindRoom(Terrain terrain, BasePlayerCharacterEntity character, float yaw)
    {
        const int tries = 40;
        var (first, ahead) = (character.EntityTransform.Position, Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, yaw, 0)) * (WalkLength / 2));
        var others = Scenes.FindAll<BaseGameEntity>().Where(other => other != character && other is BaseCharacterEntity or NpcEntity).Select(other => other.EntityTransform.Position).ToList();
        if (IsFree(first))
            return null;
        for (var i = 1; i <= tries; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f); // around him, farther and farther
            var place = first + MapPlane.Across(sin, cos) * MathF.Sqrt(i);
            place.Y = terrain.HeightAt(place.X, place.Z) + 0.1f;
            if (IsFree(place) && !IsAtWall(place))
                return place;
        }
        return null;

        bool IsFree(Vector3 place) => IsEmpty(place) && IsEmpty(place + ahead / 2) && IsEmpty(place + ahead);

        bool IsEmpty(Vector3 place) => !DailyLife.IsAnyoneAt(place, RoomAround) && !others.Exists(other => MapPlane.Along(other - place).Length() < RoomAround);
    }

    private static bool IsAtWall(Vector3 place)
    {
        var count = Physics.OverlapSphere(place + Vector3.UnitY * (RoomAround + 0.5f), RoomAround, near, triggers: Triggers.Ignore);
        return Array.Exists(near[..count], found => found is not TerrainCollider);
    }
}
