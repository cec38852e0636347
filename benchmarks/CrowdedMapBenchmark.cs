/*
 * Measures how long a server's tick takes on a crowded map that is made in code. MakeMap sets up
 * ground, trees and spawn areas before the server starts, and PlayerCrowd then connects the
 * players. After 400 ticks to warm up, another 400 are timed one by one. The result hangs on the
 * slowest in twenty, not on the average.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;
using Torvane;

/// <summary>
/// A server's tick with 1,000 monsters and 100 players on a square kilometre of hills and trees. Half of the players run
/// about, and all are attacked by whatever is aggressive. Each has a connection of his own.
/// </summary>
public sealed class CrowdedMapBenchmark : IBenchmark
{
    private const int Monsters = 1000;
    private const int Players = 100;
    private const float Size = 1000;
    private const double Tick = 0.05;
    private const double MostMilliseconds = 10;

    /// <summary>
    /// The fixed seed puts trees and spawn areas in the same places in each run.
    /// </summary>
    private readonly Random random = new(1);
    private readonly Terrain terrain = new() { size = new Vector2(Size, Size) };

    public string Name => "crowded";

    public bool Run()
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        Time.Provider = new SteppedTime();
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        StepUntil(() => GameInstance.CurrentState == AppState.Home);
        new GameObject("Main").Add<MainController>();
        MakeMap();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        (manager.networkPort, manager.maxConnections) = (0, Players);
        var map = new MapInfo { Id = "Crowded", sceneName = "Nothing" };
        GameInstance.AddMapInfos([map]);
        manager.SetMapInfo(map);
        manager.Assets.onlineScene = map.sceneName;
        manager.StartServer();
        StepUntil(() => manager.IsReadyToInstantiatePlayers);
        using var crowd = new PlayerCrowd(manager, Players, () => Draw(Size));
        // Twenty seconds of play, 400 ticks of 0.05, before anything is measured.
        for (var i = 0; i < 400; i++)
            Turn(crowd);

        var times = new double[400];
        var bytes = 0L;
        for (var i = 0; i < times.Length; i++)
        {
            // The players' side runs before the clock starts, so that its work isn't counted as
            // the server's.
            crowd.Live();
            // Counts this thread alone. It is read outside the timed stretch, so the reading
            // doesn't add to the tick.
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            MainLoop.Step(Tick);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Sorted, so that the median is at index 200 and the slowest in twenty at 400 * 19 / 20 =
        // 380.
        Array.Sort(times);
        var seen = manager.Players.Average(player => player.Subscribings.Count);
        Console.WriteLine($"   {manager.GameEntityCount} entities, each player sees {seen:F0} and gets {crowd.BytesASecond / 1000:F1} kB a second");
        Console.WriteLine($"   a tick: {times[times.Length / 2]:F1} ms, the slowest in twenty {times[times.Length * 19 / 20]:F1} ms (at most {MostMilliseconds}); {bytes / times.Length} bytes allocated");
        manager.StopServer();
        return times[times.Length * 19 / 20] < MostMilliseconds;
    }

    private void MakeMap()
    {
        Place("ground", Vector3.Zero).Add<TerrainCollider>().Terrain = terrain;
        for (var i = 0; i < 4000; i++)
        {
            // The capsule is 4 high with its centre at 2, so it stands on the ground and not half
            // in it.
            var tree = Place("tree", Draw(Size)).Add<CapsuleCollider>();
            (tree.Radius, tree.Height, tree.Centre) = (0.3f, 4, new Vector3(0, 2, 0));
        }
        Navigation.Prepare(new Bounds(Vector3.Zero, new Vector3(Size, 100, Size)));
        string[] kinds = ["Chicken", "Deer", "Wolf", "Bear", "CampGuard"];
        // A hundred areas of ten monsters make the thousand. The five kinds take turns, so each
        // gets 20 areas.
        for (var i = 0; i < Monsters / 10; i++)
        {
            // Draws from a square 60 smaller, which leaves 30 to the edge. With a radius of 20,
            // monsters appear at least 10 inside.
            var area = Place("area", Draw(Size - 60)).Add<MonsterSpawnArea>();
            area.entityTemplate = Assets.Load<MonsterCharacterEntity>(kinds[i % kinds.Length]);
            (area.amount, area.randomRadius, area.maxLevel) = (10, 20, 5);
        }
    }

    /// <summary>
    /// Kept across scenes, because the map is made before the server goes to its online scene.
    /// </summary>
    private static GameObject Place(string name, Vector3 position)
    {
        var item = new GameObject(name);
        item.Transform.Position = position;
        item.KeepAcrossScenes();
        return item;
    }

    /// <summary>
    /// A random point on the ground, up to half of size from the middle along x and z.
    /// </summary>
    private Vector3 Draw(float size)
    {
        var (x, z) = ((random.NextSingle() - 0.5f) * size, (random.NextSingle() - 0.5f) * size);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    /// <summary>
    /// One tick in the same order as in the measured loop, players first.
    /// </summary>
    private static void Turn(PlayerCrowd crowd)
    {
        crowd.Live();
        MainLoop.Step(Tick);
    }

    /// <summary>
    /// Stops quietly after 5,000 ticks, 250 seconds of play, whether or not the condition holds.
    /// </summary>
    private static void StepUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 5000 && !isDone(); i++)
            MainLoop.Step(Tick);
    }
}
