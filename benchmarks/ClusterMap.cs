/*
 * Runs the loop of one server process and reports to the benchmark in lines on standard output.
 * Serve steps the game at its target rate and notes for each frame the thread's working time and
 * the time by the clock. On a map SpreadPlayers follows each step, and once somebody is placed,
 * every tenth frame also asks the database. Tell sums the lists up and empties them.
 * ClusterBenchmark.Listen reads the lines by position, so the order of their words has to change
 * on both sides together.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Space;
using Torvane;
using Torvane.MMO;

/// <summary>
/// A server of the cluster benchmark, as a process of its own. One with a map spreads its players, tells where each can run, and
/// every few seconds what its frames cost.
/// </summary>
internal static class ClusterMap
{
    /// <summary>How a line to the benchmark begins.</summary>
    public const string Place = "place";
    public const string Figures = "figures";

    private const double SecondsOfReport = 5;
    private const int ThreadTime = 3;
    private const float Size = 200;

    /// <summary>
    /// Where each player was put, by id. An entry also marks him as dealt with, and none is
    /// removed, so the count includes players who have left.
    /// </summary>
    private static readonly Dictionary<string, Vector3> placed = [];
    /// <summary>
    /// Milliseconds since the last report, as in the two lists below: working time, time by the
    /// clock, and waiting for the database.
    /// </summary>
    private static readonly List<double> times = [];
    private static readonly List<double> wallTimes = [];
    private static readonly List<double> answers = [];
    private static readonly Random random = new();

    /// <summary>
    /// The C library fills this in, so order and width of the fields must stay: two numbers of 64
    /// bits.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Timespec
    {
        public long Seconds;
        public long Nanoseconds;
    }

    public static int Serve()
    {
        MainLoop.Reset();
        SlowTime.Begin();
        Scenes.Open("Server");
        var isMap = Environment.GetCommandLineArgs().Contains("map");
        var (last, report) = (Time.RealNow, Time.RealNow);
        for (var frame = 0; !MainLoop.HasQuit; frame++)
        {
            var now = Time.RealNow;
            var before = GetMilliseconds();
            // After a long halt the game goes on by a quarter of a second at most: 2 seconds of
            // standstill count as 0.25.
            MainLoop.Step(Math.Min(now - last, 0.25));
            times.Add(GetMilliseconds() - before);
            wallTimes.Add((Time.RealNow - now) * 1000);
            last = now;
            if (isMap)
                SpreadPlayers();
            // Not waited for, so the frame goes on and the answer is noted when it comes. Server 0
            // places nobody and so doesn't ask.
            if (frame % 10 == 0 && placed.Count > 0)
                AskDatabase().Forget();
            // Nobody asks for players before the map can take them.
            if (Time.RealNow - report > SecondsOfReport && (!isMap || BaseGameNetworkManager.Singleton is { IsReadyToInstantiatePlayers: true }))
            {
                Tell(Time.RealNow - report);
                report = Time.RealNow;
            }
            // Measured from the start of the frame, so the work done counts towards its share of
            // time.
            while (Time.RealNow - now < 1.0 / MainLoop.TargetFrameRate)
                Thread.Sleep(1);
        }
        return 0;
    }

    private static void Tell(double passed)
    {
        // The fourth number is the share of a core: 500 ms worked in 5 seconds are 500 / 5 / 1000
        // = 0.1.
        Say($"{Figures} {placed.Count} {CountRunners()} {times.Count / passed} {times.Sum() / passed / 1000} {Pick(times, 0.5)} {Pick(times, 0.95)} {Pick(wallTimes, 0.5)} {Pick(wallTimes, 0.95)} {Pick(answers, 0.5)} {Pick(answers, 0.95)}");
        times.Clear();
        wallTimes.Clear();
        answers.Clear();
    }

    private static void Say(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Sorts the list itself, which does no harm as Tell clears it afterwards. Of 150 values rank
    /// 0.95 takes index 142. An empty list gives 0, and the rank has to stay below 1.
    /// </summary>
    private static double Pick(List<double> values, double rank)
    {
        values.Sort();
        return values.Count == 0 ? 0 : values[(int)(values.Count * rank)];
    }

    // What this thread has worked, however many others wanted the machine meanwhile.
    private static double GetMilliseconds()
    {
        _ = ReadClock(ThreadTime, out var time);
        return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Timespec time);

    private static void SpreadPlayers()
    {
        if (GameInstance.ServerUserHandlers is not { PlayerCharactersCount: > 0 } users)
            return;
        foreach (var player in users.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>())
        {
            // For all players in each frame, not just for new ones, so that the monsters' attacks
            // don't wear them down.
            player.CurrentHp = player.MaxHp;
            if (placed.ContainsKey(player.Id))
                continue;
            player.CallServerReady();
            var (from, to) = (Draw(), Draw());
            placed[player.Id] = from;
            // The second point gives just the direction, the run is 40 long: from (0, 0, 0)
            // towards (30, 0, 40) it ends at (24, 0, 32). The line below replaces its height by
            // that of the ground there.
            to = from + Vector3.Normalize(to - from) * 40;
            player.Teleport(from, Quaternion.Identity, false);
            Say($"{Place} {player.Id} {player.ObjectId} {from.X} {from.Y} {from.Z} {to.X} {HeightAt(to)} {to.Z}");
        }
    }

    /// <summary>
    /// Counts those more than 2 from where they were put, by the server's own positions, which
    /// shows that their movement gets through.
    /// </summary>
    private static int CountRunners() =>
        Scenes.FindAll<BasePlayerCharacterEntity>()
            .Count(player => placed.TryGetValue(player.Id, out var from) && Vector3.Distance(from, player.EntityTransform.Position) > 2);

    private static Vector3 Draw()
    {
        var place = new Vector3((random.NextSingle() - 0.5f) * Size, 0, (random.NextSingle() - 0.5f) * Size);
        return place with { Y = HeightAt(place) };
    }

    private static float HeightAt(Vector3 place) => Scenes.FindFirst<TerrainCollider>()!.Terrain!.HeightAt(place.X, place.Z);

    /// <summary>
    /// The accounts are called Player and a number, so nobody has this name. What counts is the
    /// time until the answer is back here.
    /// </summary>
    private static async Task AskDatabase()
    {
        var began = Time.RealNow;
        await MMOServerInstance.Singleton!.databaseNetworkManager!.GetGoldAsync(new() { UserId = "nobody" });
        answers.Add((Time.RealNow - began) * 1000);
    }
}
