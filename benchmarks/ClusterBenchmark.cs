/*
 * Starts a cluster as separate processes, lets a crowd of ClusterPlayers in and judges the figures
 * that the map servers print about themselves. Run starts server 0, fills its database through
 * Settle, starts four maps and waits for their first figures before Play brings the players. What
 * the servers print arrives on other threads, so Start posts it to the main loop, where Listen
 * puts it into figures and the players. That needs the loop to be stepped, so waiting goes through
 * Until or Live.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using Engine;
using Torvane;

/// <summary>
/// A thousand players on four maps of one machine, everybody saved every two seconds. Half of them run about, and monsters attack them.
/// The servers are processes as they are in play; what a frame costs is the working time of their main thread.
/// </summary>
public sealed class ClusterBenchmark : IBenchmark
{
    private const int Players = 1000;
    /// <summary>
    /// Bound for the slowest frame in twenty of each map, in working time of its main thread.
    /// </summary>
    private const double MostMilliseconds = 25;
    /// <summary>
    /// Bound in milliseconds for the median answer of the database, asked from each map.
    /// </summary>
    private const double MostAnswer = 100;
    private const double SecondsOfPlay = 30;
    /// <summary>
    /// Seconds that a single call of Until may wait, not the whole run.
    /// </summary>
    private const double LongestWait = 180;
    private const string Secret = "benchmark";

    private static readonly string[] maps = ["Map00_Zerezo_Country_Side_MapInfo", "Map01_New_Dawn_MapInfo"];

    /// <summary>
    /// Shared by all servers through --folder. It is made with this object and deleted at the end
    /// of Run, so a second run needs a new instance.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("brevant-cluster").FullName;
    /// <summary>
    /// By position: 0 central, 1 cluster, 2 database, 3 to 6 the four maps.
    /// </summary>
    private readonly int[] ports = FindPorts(7);
    private readonly List<Process> servers = [];
    private readonly List<ClusterPlayer> players = [];
    private readonly Dictionary<string, ClusterPlayer> byId = [];
    /// <summary>
    /// The latest report of each server by its number, 0 for the first and 1 to 4 for the maps. A
    /// new report replaces the one before.
    /// </summary>
    private readonly Dictionary<int, double[]> figures = [];

    public string Name => "cluster";

    public bool Run()
    {
        MainLoop.Reset();
        var slow = SlowTime.Begin();
        Log.ToConsole = false;
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        GameInstance.Singleton.LoadHomeScenePreventions["benchmark"] = true;
        var isLoaded = false;
        // Settle picks items and character kinds from the game data, so the data has to be loaded
        // here too, and not just in the servers.
        GameInstance.Singleton.onGameDataLoaded += () => isLoaded = true;
        Until(() => isLoaded);
        try
        {
            Start("", "--runTimedMaps", "false");
            Settle();
            // Two maps with two channels each: number 0 is the first map on channel 0 at ports[3],
            // number 3 the second map on channel 1 at ports[6]. Server 0 already runs, so these
            // four get the numbers 1 to 4.
            for (var map = 0; map < 4; map++)
                Start("map", "--mapName", maps[map % 2], "--channelId", $"{map / 2}", "--mapNetworkPort", $"{ports[3 + map]}");
            // A map sends its first figures when it can take players, so this also waits until all
            // four are open.
            Until(() => Enumerable.Range(1, 4).All(figures.ContainsKey));
            return Play(slow.Times);
        }
        // Nobody else would end the servers.
        catch (Exception error) when (error is TimeoutException or InvalidOperationException)
        {
            Console.WriteLine($"   {error.Message}");
            return false;
        }
        finally
        {
            players.ForEach(player => player.Stop());
            servers.ForEach(server => server.Kill());
            // All must have ended before the folder goes, because a living server still uses the
            // files in it.
            servers.ForEach(server => server.WaitForExit());
            Directory.Delete(folder, true);
        }
    }

    private static string NameOf(int player) => $"Player{player}";

    private bool Play(double times)
    {
        for (var i = 0; i < Players; i++)
        {
            // The port has to fit the map that Settle wrote into the character. Player 7 goes to
            // ports[6], map number 3, which runs maps[3 % 2], and his character stands on maps[7 %
            // 2], the same one. Ten players and then 0.1 seconds make about a hundred a second.
            players.Add(byId[NameOf(i)] = new ClusterPlayer(NameOf(i), ports[3 + i % 4]));
            // As many as would come in a rush.
            if (i % 10 == 0)
                Live(0.1);
        }
        // ObjectId is set when the server tells the player's place. Live goes on serving the
        // connections meanwhile, which plain waiting wouldn't do.
        Until(() => players.TrueForAll(player => player.ObjectId > 0), () => Live(0.5));
        Live(10);
        var received = players.Sum(player => player.Received);
        // Processor time used so far, to be taken off below, so that starting and entering don't
        // count.
        var busy = servers.Select(server => server.TotalProcessorTime).ToArray();
        Live(SecondsOfPlay);
        if (times > 1)
            Console.WriteLine($"   in slow motion, 1:{times}");
        for (var map = 1; map <= 4; map++)
        {
            // The last report alone, so about five seconds of play and not all thirty. The
            // positions are those in which ClusterMap.Tell writes them.
            var found = figures[map];
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"   map {map}: {found[0]:F0} players, {found[1]:F0} of them elsewhere by now; {found[2]:F0} frames a second take {found[3]:P0} of a core, one of them {found[4]:F1} ms, the slowest in twenty {found[5]:F1} (at most {MostMilliseconds}), by the clock {found[6]:F1} and {found[7]:F1}"));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"      an answer of the database: {found[8]:F0} ms, the slowest in twenty {found[9]:F0} (half of them within {MostAnswer})"));
        }
        // Processor seconds over seconds of play: 45 seconds worked within 30 are 1.5 cores.
        Console.WriteLine($"   cores in use: {string.Join(", ", servers.Select((server, i) => $"{(server.TotalProcessorTime - busy[i]).TotalSeconds / SecondsOfPlay:F2}"))} (the first is database, central and spawn)");
        Console.WriteLine($"   each player gets {(players.Sum(player => player.Received) - received) / SecondsOfPlay / Players / 1000:F1} kB a second");
        // Server 0 reports too but has no map, so it is left out. Each map has to keep both
        // bounds.
        return figures.Where(map => map.Key > 0).All(map => map.Value[5] < MostMilliseconds && map.Value[8] < MostAnswer);
    }

    /// <summary>
    /// Serves the main loop and then all players about twenty times a second, handing on the time
    /// that really passed.
    /// </summary>
    private void Live(double seconds)
    {
        for (double began = Time.RealNow, last = began; last < began + seconds;)
        {
            MainLoop.Step(0.001); // what the servers say
            var now = Time.RealNow;
            // Players 0 to 3 run, 4 to 7 stand, and so on. As i % 4 chooses the server, half of
            // the players on each map run; with i % 2 two maps would have all the runners.
            for (var i = 0; i < players.Count; i++)
                players[i].Live(now - last, i / 4 % 2 == 0);
            last = now;
            while (Time.RealNow - now < 0.05)
                Thread.Sleep(1);
        }
    }

    // Accounts go into the store directly: to hash a thousand passwords takes minutes.
    private void Settle()
    {
        var database = new GameObject("Database").Add<DatabaseNetworkManager>();
        database.secret = Secret;
        database.StartClient("127.0.0.1", ports[2]);
        // The server has to be up before its database file is opened directly below.
        Until(() => database.IsClientConnected);
        var store = new GameObject("Store").Add<SQLiteDatabase>();
        store.dbPath = Path.Combine(folder, "brevant.sqlite3");
        using (var connection = store.Connect())
        {
            using var command = connection.CreateCommand();
            command.CommandText = string.Concat(Enumerable.Range(0, Players).Select(NameOf).Select(name =>
                $"insert into users (userId, username, upperUsername, password, email) values ('{name}', '{name}', '{name.ToUpperInvariant()}', '', '');"));
            // One transaction for all accounts, as SQLite would otherwise commit and write to disk
            // after each insert.
            command.CommandText = $"begin; {command.CommandText} commit";
            command.ExecuteNonQuery();
        }
        var things = GameInstance.Items.Values.Take(20).ToArray();
        // ToArray starts all requests at once. Their answers come in while Until steps the loop.
        // Account, character and token all bear the same name, which is what ClusterPlayer sends.
        var made = Enumerable.Range(0, Players).Select(async i =>
        {
            var name = NameOf(i);
            var character = new PlayerCharacterData { Id = name }
                .SetNewPlayerCharacterData(name, GameInstance.PlayerCharacters.Keys.First(), GameInstance.PlayerCharacterEntities.Keys.First(), 0);
            character.CurrentMapName = maps[i % 2];
            foreach (var thing in things)
                character.NonEquipItems.Add(CharacterItem.Create(thing));
            await database.UpdateAccessTokenAsync(new() { UserId = name, AccessToken = name });
            return await database.CreateCharacterAsync(new() { UserId = name, CharacterData = character });
        }).ToArray();
        // Completed may also mean refused, so success is checked afterwards.
        Until(() => Array.TrueForAll(made, task => task.IsCompleted));
        if (!Array.TrueForAll(made, task => task.Result.IsSuccess))
            throw new InvalidOperationException("not every character could be made");
        database.StopClient();
    }

    /// <summary>
    /// Starts this same program as a server. Its number is its place in the list, so the order of
    /// the calls decides what the keys of figures mean. An empty role adds no argument.
    /// </summary>
    private void Start(string role, params string[] arguments)
    {
        var number = servers.Count;
        var server = Process.Start(new ProcessStartInfo("dotnet",
        [
            Assembly.GetEntryAssembly()!.Location, "--server", .. role.Length > 0 ? [role] : Array.Empty<string>(),
            "--folder", folder, "--clusterSecret", Secret, "--centralNetworkPort", $"{ports[0]}",
            "--clusterServerPort", $"{ports[1]}", "--databaseNetworkPort", $"{ports[2]}", .. arguments,
        ])
        { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        servers.Add(server);
        // Data is null once the output ends. It becomes an empty line, which Listen passes over.
        server.OutputDataReceived += (_, line) => MainLoop.Post(() => Listen(number, line.Data ?? ""));
        server.BeginOutputReadLine();
    }

    /// <summary>
    /// Takes two kinds of lines and ignores the rest. Figures are numbers from the second word on.
    /// A place is the player's id, his object id and six coordinates, from where and to where he
    /// runs.
    /// </summary>
    private void Listen(int server, string line)
    {
        var words = line.Split(' ');
        if (words[0] == ClusterMap.Figures)
            figures[server] = Array.ConvertAll(words[1..], word => double.Parse(word, CultureInfo.InvariantCulture));
        if (words[0] != ClusterMap.Place)
            return;
        var numbers = Array.ConvertAll(words[3..], word => float.Parse(word, CultureInfo.InvariantCulture));
        var player = byId[words[1]];
        (player.From, player.To) = (new(numbers[0], numbers[1], numbers[2]), new(numbers[3], numbers[4], numbers[5]));
        player.ObjectId = uint.Parse(words[2], CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Steps the loop, or calls live, until the condition holds. It throws as soon as a server has
    /// ended or the time is up, and Run turns both into a failed result.
    /// </summary>
    private void Until(Func<bool> holds, Action? live = null)
    {
        for (var latest = Time.RealNow + LongestWait; !holds(); Thread.Sleep(2))
        {
            if (servers.Find(server => server.HasExited) is { } ended)
                throw new InvalidOperationException($"server {servers.IndexOf(ended)} has ended with {ended.ExitCode}");
            if (Time.RealNow > latest)
                throw new TimeoutException($"of {servers.Count} servers {figures.Count} are ready, of {players.Count} players {players.Count(player => player.ObjectId > 0)}");
            (live ?? Breathe)();
        }

        static void Breathe() => MainLoop.Step(0.005);
    }

    /// <summary>
    /// Port 0 lets the system choose a free one. All sockets stay open until all ports are noted,
    /// otherwise the same port could be given twice.
    /// </summary>
    private static int[] FindPorts(int count)
    {
        var sockets = Enumerable.Range(0, count).Select(_ => new UdpClient(new IPEndPoint(IPAddress.Loopback, 0))).ToArray();
        var found = Array.ConvertAll(sockets, socket => ((IPEndPoint)socket.Client.LocalEndPoint!).Port);
        Array.ForEach(sockets, socket => socket.Dispose());
        return found;
    }
}
