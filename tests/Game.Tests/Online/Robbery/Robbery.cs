using System.Data.Common;
using System.Diagnostics;
using Database;
using Play;

namespace Online;

/// <summary>
/// Players trade, bank, write letters, go from map to map and sign in twice, while the servers of their cluster are killed, one after the
/// other and several at once. All that is owned is counted all the while.
/// </summary>
public sealed class Robbery : IDisposable
{
    private const int Townsmen = 8;
    private const double LongestReturn = 240;

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-robbery").FullName;
    private readonly List<Townsman> townsmen = [];
    private readonly List<double> returns = [];
    private readonly Random random;
    private readonly MariaServer? maria;
    private readonly BaseDatabase store;
    private readonly Whereabouts whereabouts;
    private readonly RoleProcesses servers;
    private double nextCount;
    private bool isWell;

    private Robbery(string kind, int seed)
    {
        random = new Random(seed);
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        GameInstance.Singleton.LoadHomeScenePreventions["robbery"] = true;
        var isLoaded = false;
        GameInstance.Singleton.onGameDataLoaded += () => isLoaded = true;
        Until(() => isLoaded, "the data isn't loaded");
        maria = kind == "MariaDB" ? new MariaServer() : null;
        store = OpenStore();
        whereabouts = new Whereabouts(folder);
        servers = new RoleProcesses(folder, whereabouts.Notes, store as MySQLDatabase);
        Settle();
    }

    /// <summary>Whatever was found to be owned in all; one thing only, if nothing got lost.</summary>
    public HashSet<string> Sums { get; } = [];

    public int Kills { get; private set; }

    public static int Run(int kills, int seed, string kind)
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        using var robbery = new Robbery(kind, seed);
        var clock = Stopwatch.StartNew();
        for (var turn = 0; robbery.Kills < kills; turn++)
        {
            var victims = robbery.Strike(turn);
            Console.WriteLine($"{robbery.Kills} kills after {clock.Elapsed.TotalMinutes:0.0} min, the last of {victims}; all play again after {robbery.returns[^1]:0.0} s; {robbery.Sums.Count} sums");
        }
        return robbery.Tell() ? 0 : 1;
    }

    public void Dispose()
    {
        servers.Dispose();
        foreach (var map in whereabouts.Maps)
            whereabouts.Kill(map);
        maria?.Dispose();
        if (isWell)
            Directory.Delete(folder, true);
    }

    /// <summary>One of them in turn, then several at once, then all.</summary>
    private string Strike(int turn)
    {
        Pass(random.Next(200, 1500));
        string[] kinds = maria is null ? [.. RoleProcesses.Roles, "map"] : [.. RoleProcesses.Roles, "map", "MariaDB"];
        var victims = (turn % 3) switch
        {
            0 => [kinds[turn / 3 % kinds.Length]],
            1 => kinds.Where(_ => random.Next(3) > 0).ToArray(),
            _ => kinds,
        };
        // Several die again while they start.
        for (var times = turn % 3; times >= 0; times--)
        {
            foreach (var victim in victims)
                Kill(victim);
            if (victims.Contains("MariaDB"))
                maria!.Open();
            Count();
            foreach (var role in RoleProcesses.Roles.Intersect(victims))
                servers.Start(role);
            if (times > 0)
                Pass(random.Next(3000));
        }
        var since = Time.RealNow;
        Until(() => townsmen.All(man => man.LastExchange > since), "not everybody plays again");
        returns.Add(Time.RealNow - since);
        return string.Join(", ", victims);
    }

    private void Kill(string victim)
    {
        if (victim == "map")
        {
            foreach (var map in whereabouts.Maps.Where((_, i) => i == 0 || random.Next(2) == 0))
            {
                whereabouts.Kill(map);
                Kills++;
            }
            return;
        }
        if (victim == "MariaDB")
            maria!.Kill();
        else
            servers.Kill(victim);
        Kills++;
    }

    private bool Tell()
    {
        returns.Sort();
        Console.WriteLine($"all played again after {returns[returns.Count / 2]:0.0} s, at worst after {returns[^1]:0.0}");
        Console.WriteLine($"{whereabouts.CountNotes("traded")} trades, {whereabouts.CountNotes("posted")} letters with things, {townsmen.Sum(man => man.Exchanges)} visits to the bank, {townsmen.Sum(man => man.Arrivals)} arrivals");
        var doubles = whereabouts.FindDoubles();
        Console.WriteLine($"in two places: {(doubles.Count == 0 ? "nobody" : string.Join("; ", doubles))}");
        foreach (var sum in Sums)
            Console.WriteLine(sum);
        return isWell = Sums.Count == 1 && doubles.Count == 0;
    }

    private BaseDatabase OpenStore()
    {
        var holder = new GameObject("Store");
        if (maria is null)
        {
            var file = holder.Add<SQLiteDatabase>();
            file.dbPath = Path.Combine(folder, "brevant.sqlite3");
            return file;
        }
        var server = holder.Add<MySQLDatabase>();
        (server.port, server.dbName) = (maria.Port, Path.GetFileName(folder).Replace('.', '_').Replace('-', '_'));
        return server;
    }

    // Accounts and characters, side by side, with the same things.
    private void Settle()
    {
        var database = new GameObject("Database").Add<DatabaseNetworkManager>();
        database.secret = servers.Secret;
        database.StartClient("127.0.0.1", servers.DatabasePort);
        Until(() => database.IsClientConnected, "the database doesn't answer");
        var things = GameInstance.Items.Values.Where(item => item is { restrictDealing: false, restrictTrade: false, restrictStorage: false }).OrderBy(item => item.Id, StringComparer.Ordinal).ToArray();
        for (var i = 0; i < Townsmen; i++)
        {
            var name = $"Townsman{(char)('A' + i)}";
            Finish(database.CreateUserLoginAsync(new() { Username = name, Password = name, Email = "" }));
            var userId = Finish(database.ValidateUserLoginAsync(new() { Username = name, Password = name })).Response.UserId!;
            var character = PlayTest.NewCharacter("Guardian", name);
            character.Gold = 1000;
            character.NonEquipItems = [.. things.Where(item => item.MaxStack > 1).Take(3).Select(item => CharacterItem.Create(item, 1, 8)), .. things.Where(item => item.MaxStack == 1).Take(2).Select(item => CharacterItem.Create(item))];
            if (!Finish(database.CreateCharacterAsync(new() { UserId = userId, CharacterData = character })).IsSuccess)
                throw new InvalidOperationException($"there is no room for {name}");
            townsmen.Add(new Townsman(name, townsmen));
        }
        database.StopClient();
        Count();
        foreach (var man in townsmen)
        {
            for (var i = 0; i < 2; i++)
            {
                man.Devices.Add(new Device(man, servers.CentralPort));
                man.Devices[i].Play().Forget();
            }
        }
        Until(() => townsmen.All(man => man.LastExchange > 0), "not everybody plays");
    }

    private T Finish<T>(Task<T> task)
    {
        Until(() => task.IsCompleted, "the database takes too long");
        return task.Result;
    }

    private void Pass(int milliseconds)
    {
        var end = Time.RealNow + milliseconds / 1000.0;
        Until(() => Time.RealNow > end, "");
    }

    private void Until(Func<bool> holds, string complaint)
    {
        for (var end = Time.RealNow + LongestReturn; !holds(); Thread.Sleep(3))
        {
            if (Time.RealNow > end)
                throw new TimeoutException($"{complaint}; {folder} tells more\n{string.Join('\n', townsmen.Select(man => $"{man.Name}: {string.Join(", ", man.Devices.Select(device => device.State))}"))}");
            MainLoop.Step(0.005);
            foreach (var man in townsmen)
                man.Devices.ForEach(device => device.Live());
            if (townsmen.Count == Townsmen && Time.RealNow > nextCount)
                Count();
        }
    }

    private void Count()
    {
        nextCount = Time.RealNow + 0.2;
        try
        {
            Sums.Add(Wealth.Count(store));
        }
        catch (DbException)
        {
            // Nobody can look into it while it starts.
        }
    }
}
