/*
 * Puts a cluster through a series of troubles and checks that the sum of all that is owned never
 * changes. Run builds the world, calls Trouble once per turn and lets Tell judge: success means
 * one sum only and nobody in two places. Everything runs on one thread, and Until is its engine:
 * it steps the main loop, keeps the devices alive and counts the wealth about five times a second.
 * So even a plain pause must go through Pass, or the players would stand still. The counting reads
 * the store directly, not through the servers that are being killed.
 */
using System.Data.Common;
using System.Diagnostics;
using System.Globalization;
using Database;
using Play;

namespace Online;

/// <summary>
/// Players trade, bank, buy for crystals, help each other in their guild, use chests of their own and their guild's, write
/// letters, go from map to map and sign in twice. Meanwhile the
/// servers of their cluster are killed, one after the other and several at once, stand still or find the disk full. All that is owned is
/// counted all the while.
/// </summary>
public sealed class Robbery : IDisposable
{
    private const int Townsmen = 8;
    /// <summary>
    /// Seconds that any single wait may last before the run is given up.
    /// </summary>
    private const double LongestReturn = 240;

    /// <summary>That of the first guild of a store, to which everybody belongs.</summary>
    public const string GuildId = "1";

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-robbery").FullName;
    private readonly List<Townsman> townsmen = [];
    /// <summary>
    /// Seconds from the end of each trouble until everybody has used the bank again.
    /// </summary>
    private readonly List<double> returns = [];
    private readonly Random random;
    private readonly MariaServer? maria;
    private readonly BaseDatabase store;
    private readonly Whereabouts whereabouts;
    private readonly RoleProcesses servers;
    /// <summary>
    /// Real time before which Until doesn't count again.
    /// </summary>
    private double nextCount;
    /// <summary>
    /// The last successful count, kept to show where things were before a sum changed.
    /// </summary>
    private Wealth? wealth;
    private string? founderId;
    /// <summary>
    /// Stays false if anything throws, and then the folder is kept.
    /// </summary>
    private bool isWell;

    /// <summary>
    /// Returns only when everybody plays. The order matters: the game's data is needed to make
    /// items, the store and its folder to start the servers, and the servers to settle the
    /// townsmen.
    /// </summary>
    private Robbery(string kind, int seed)
    {
        random = new Random(seed);
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        GameInstance.Singleton.LoadHomeScenePreventions["robbery"] = true;
        var isLoaded = false;
        // Attached before the main loop is stepped again, so that the event isn't missed.
        GameInstance.Singleton.onGameDataLoaded += () => isLoaded = true;
        Until(() => isLoaded, "the data isn't loaded");
        Bargain.LetEverybodyHelp();
        maria = kind == "MariaDB" ? new MariaServer() : null;
        store = OpenStore();
        whereabouts = new Whereabouts(folder);
        servers = new RoleProcesses(folder, whereabouts.Notes, store as MySQLDatabase);
        Settle();
    }

    /// <summary>Whatever was found to be owned in all; one thing only, if nothing got lost.</summary>
    public HashSet<string> Sums { get; } = [];

    /// <summary>
    /// Returns 0 if all is well and 1 otherwise, fit for an exit code. The seed fixes the choice of
    /// troubles, but not the timing of the processes or what the devices do.
    /// </summary>
    public static int Run(int troubles, int seed, string kind)
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        using var robbery = new Robbery(kind, seed);
        var clock = Stopwatch.StartNew();
        for (var turn = 0; turn < troubles; turn++)
        {
            var trouble = robbery.Trouble(turn);
            // The last entry belongs to this trouble as long as the list is unsorted, which it is
            // until Tell.
            Console.WriteLine($"{turn + 1} troubles after {clock.Elapsed.TotalMinutes:0.0} min, the last: {trouble}; all play again after {robbery.returns[^1]:0.0} s; {robbery.Sums.Count} sums");
        }
        return robbery.Tell() ? 0 : 1;
    }

    public void Dispose()
    {
        // The servers go first and then the maps, which are processes of their own and wouldn't
        // end with this one. The store's server goes last.
        servers.Dispose();
        foreach (var map in whereabouts.Maps)
            whereabouts.Kill(map);
        maria?.Dispose();
        if (isWell)
            Directory.Delete(folder, true);
    }

    /// <summary>
    /// Lets them play for a moment, makes one trouble and waits until all have recovered. Returns a
    /// description.
    /// </summary>
    private string Trouble(int turn)
    {
        Pass(random.Next(200, 1500));
        // Every odd turn is a strike, and halving gives these consecutive numbers: turns 1, 3, 5
        // and 7 become strikes 0, 1, 2 and 3. The even turns take the other three troubles in
        // order.
        var trouble = (turn % 6) switch
        {
            0 => FillDisk(),
            2 => StallStore(),
            4 => StallMaps(),
            _ => Strike(turn / 2),
        };
        var since = Time.RealNow;
        // An exchange at the bank needs the whole cluster, so one after the trouble proves that a
        // player is really back. Both times come from the same clock.
        Until(() => townsmen.All(man => man.LastExchange > since), "not everybody plays again");
        returns.Add(Time.RealNow - since);
        return trouble;
    }

    /// <summary>One of them in turn, then several at once, then all.</summary>
    private string Strike(int turn)
    {
        string[] kinds = maria is null ? [.. RoleProcesses.Roles, "map"] : [.. RoleProcesses.Roles, "map", "MariaDB"];
        // Strikes 0, 3 and 6 hit the first, second and third kind. Strikes 1, 4 and 7 take each
        // kind with a chance of two in three, fixed in an array so that every round below hits the
        // same ones. The rest hit all.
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
            // The store's server has to be up before the count and before the servers that use it.
            if (victims.Contains("MariaDB"))
                maria!.Open();
            // Counted while the victims are still down, so this sees what was really kept at their
            // death.
            Count();
            // Goes by the order of Roles, not that of the victims. Maps aren't among the roles and
            // aren't started here.
            foreach (var role in RoleProcesses.Roles.Intersect(victims))
                servers.Start(role);
            // Up to three seconds, so the next blow may fall in the middle of a start.
            if (times > 0)
                Pass(random.Next(3000));
        }
        return $"{string.Join(", ", victims)} killed";
    }

    // Connections last ten seconds, and so do the rights of a server that can't be heard.
    private string StallStore()
    {
        // Takes 2 to 15 seconds, so some stalls end before connections run out and others after.
        var (isMaria, seconds) = (maria is not null && random.Next(2) == 0, random.Next(2, 16));
        var process = isMaria ? maria!.ProcessId : servers.IdOf("database");
        Hardship.Stall(process);
        Pass(seconds * 1000);
        Hardship.GoOn(process);
        return $"{(isMaria ? "MariaDB" : "database")} stalled for {seconds} s";
    }

    private string StallMaps()
    {
        // The list is taken once, so that exactly those stopped are woken again, whatever maps
        // have come or gone meanwhile.
        var (maps, seconds) = (whereabouts.Maps, random.Next(2, 16));
        Array.ForEach(maps, whereabouts.Stall);
        Pass(seconds * 1000);
        Array.ForEach(maps, map => Hardship.GoOn(int.Parse(map, CultureInfo.InvariantCulture)));
        return $"{maps.Length} maps stalled for {seconds} s";
    }

    /// <summary>That of whoever writes the store. Some are started anew before there is room again.</summary>
    private string FillDisk()
    {
        // With SQLite the database server writes the file itself; otherwise MariaDB does.
        var (process, seconds) = (maria?.ProcessId ?? servers.IdOf("database"), random.Next(2, 12));
        // The limit lies between 1 and 59 KiB, counted from the start of each file, so a larger
        // file can't grow at all.
        Hardship.FillDisk(process, random.Next(1, 60) * 1024);
        Pass(seconds * 1000);
        if (random.Next(3) == 0)
        {
            servers.Kill("database");
            servers.Start("database");
        }
        // The process may have been replaced meanwhile; the order then fails quietly, and the new
        // one never had the limit.
        Hardship.FreeDisk(process);
        return $"disk full for {seconds} s";
    }

    private void Kill(string victim)
    {
        if (victim == "map")
        {
            // The first map always dies, each other one with a chance of one half.
            foreach (var map in whereabouts.Maps.Where((_, i) => i == 0 || random.Next(2) == 0))
                whereabouts.Kill(map);
            return;
        }
        if (victim == "MariaDB")
            maria!.Kill();
        else
            servers.Kill(victim);
    }

    /// <summary>
    /// Prints the summary and gives the verdict. At least one trouble must have run, as the median
    /// and the worst are taken from the list.
    /// </summary>
    private bool Tell()
    {
        // Sorting loses the order of the troubles, so this comes after the last report of a turn.
        // Of six times, index 3 is taken as the median, the fourth smallest.
        returns.Sort();
        Console.WriteLine($"all played again after {returns[returns.Count / 2]:0.0} s, at worst after {returns[^1]:0.0}");
        Console.WriteLine($"{whereabouts.CountNotes("traded")} trades, {whereabouts.CountNotes("built")} chests put up, {whereabouts.CountNotes("chest")} things in or out of them, {whereabouts.CountNotes("posted")} letters with things, {whereabouts.CountNotes("crafted")} things crafted and {whereabouts.CountNotes("mended")} mended for crystals, {wealth?.Fetched} times help from the guild, {wealth?.Helped} from its members, {townsmen.Sum(man => man.Exchanges)} visits to the bank, {townsmen.Sum(man => man.Arrivals)} arrivals");
        var doubles = whereabouts.FindDoubles();
        Console.WriteLine($"in two places: {(doubles.Count == 0 ? "nobody" : string.Join("; ", doubles))}");
        foreach (var sum in Sums)
            Console.WriteLine(sum);
        // Also remembered for Dispose, which deletes the folder only after a good run.
        return isWell = Sums.Count == 1 && doubles.Count == 0;
    }

    /// <summary>
    /// A second way into the same store that the servers use, for counting alone.
    /// </summary>
    private BaseDatabase OpenStore()
    {
        var holder = new GameObject("Store");
        if (maria is null)
        {
            var file = holder.Add<SQLiteDatabase>();
            file.dbPath = Path.Combine(folder, "brevant.sqlite3");
            return file;
        }
        // The database is named after the temporary folder, so each run has its own; dots and
        // dashes become underscores, as in "a-b.c" to "a_b_c".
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
        // Only things that may be dealt, traded and stored, or the players couldn't pass them on.
        // Sorting by id gives everybody the same ones in each run.
        var things = GameInstance.Items.Values.Where(item => item is { restrictDealing: false, restrictTrade: false, restrictStorage: false })
            .OrderBy(item => item.Id, StringComparer.Ordinal).ToArray();
        var chest = GameInstance.Items.Values.OfType<BuildingItem>().First(item => item.Id == "StorageChest");
        for (var i = 0; i < Townsmen; i++)
        {
            var name = $"Townsman{(char)('A' + i)}";
            // The result isn't looked at here; the sign-in on the next line has to yield the user
            // id. Name and password are the same, which the devices rely on.
            Finish(database.CreateUserLoginAsync(new() { Username = name, Password = name, Email = "" }));
            var userId = Finish(database.ValidateUserLoginAsync(new() { Username = name, Password = name })).Response.UserId!;
            var character = PlayTest.NewCharacter("Guardian", name);
            character.Gold = 1000;
            character.NonEquipItems =
            [
                .. things.Where(item => item.MaxStack > 1).Take(3).Select(item => CharacterItem.Create(item, 1, 8)),
                .. things.Where(item => item.MaxStack == 1).Take(2).Select(item => CharacterItem.Create(item)),
                CharacterItem.Create(chest), CharacterItem.Create(chest), CharacterItem.Create(Bargain.Blade),
            ];
            // A hundred crystals are enough for ten crafts at the price of 10, if nothing is
            // mended.
            if (!Finish(database.ChangeCashAsync(new() { UserId = userId, ChangeAmount = 100 })).IsSuccess
                || !Finish(database.CreateCharacterAsync(new() { UserId = userId, CharacterData = character })).IsSuccess)
                throw new InvalidOperationException($"there is no room for {name}");
            // Must come before the townsman is added, because Join knows the founder by the list
            // being empty.
            Join(database, character);
            townsmen.Add(new Townsman(name, townsmen));
        }
        database.StopClient();
        // The first sum, taken before anybody plays; every later one is measured against it.
        Count();
        // Devices start only when all townsmen exist, since each man shares the list as his
        // friends.
        foreach (var man in townsmen)
        {
            // Two devices for one account, so that they keep throwing each other out.
            for (var i = 0; i < 2; i++)
            {
                man.Devices.Add(new Device(man, servers.CentralPort));
                man.Devices[i].Play().Forget();
            }
        }
        Until(() => townsmen.All(man => man.LastExchange > 0), "not everybody plays");
    }

    // The first one founds the guild, whose members all may use its chest.
    private void Join(DatabaseNetworkManager database, PlayerCharacterData character)
    {
        // The store is new, so the guild created below is expected to get this id.
        var id = int.Parse(GuildId, CultureInfo.InvariantCulture);
        founderId ??= character.Id;
        // The founder also gives role 1 the right to use the chest, and everybody who follows
        // joins in that role.
        var isIn = townsmen.Count > 0
            ? Finish(database.UpdateCharacterGuildAsync(
                founderId, new() { GuildId = id, GuildRole = 1, SocialCharacterData = SocialCharacterData.Create(character) })).IsSuccess
            : Finish(database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = character.Id })).IsSuccess
                && Finish(database.UpdateGuildRoleAsync(
                    character.Id, new() { GuildId = id, GuildRole = 1, GuildRoleData = new() { roleName = "Member", canUseStorage = true } })).IsSuccess;
        if (!isIn)
            throw new InvalidOperationException($"{character.CharacterName} isn't in the guild");
    }

    /// <summary>
    /// Steps the main loop until the task is done, as blocking on it would stop the loop that it
    /// needs. A failed task throws when its result is read.
    /// </summary>
    private T Finish<T>(Task<T> task)
    {
        Until(() => task.IsCompleted, "the database takes too long");
        return task.Result;
    }

    /// <summary>
    /// Waits in real time while the others go on playing; the complaint is never needed, as each
    /// pause is far shorter than the limit.
    /// </summary>
    private void Pass(int milliseconds)
    {
        var end = Time.RealNow + milliseconds / 1000.0;
        Until(() => Time.RealNow > end, "");
    }

    /// <summary>
    /// Every wait of the robbery ends up here. It throws after the limit, with the state of each
    /// device, or if a server has ended without being killed.
    /// </summary>
    private void Until(Func<bool> holds, string complaint)
    {
        for (var patience = new Patience(LongestReturn); !holds(); Thread.Sleep(3))
        {
            if (patience.IsOver)
                throw new TimeoutException($"{complaint}; {folder} tells more\n{string.Join('\n', townsmen.Select(man => $"{man.Name}: {string.Join(", ", man.Devices.Select(device => device.State))}"))}");
            MainLoop.Step(0.005);
            foreach (var man in townsmen)
                man.Devices.ForEach(device => device.Live());
            // No counting while the townsmen are still being settled, as each new one rightly
            // changes the sum.
            if (townsmen.Count < Townsmen || Time.RealNow < nextCount)
                continue;
            Count();
            if (servers.Ended.FirstOrDefault() is { } ended)
                throw new InvalidOperationException($"the {ended} has ended by itself; {folder} tells more");
        }
    }

    /// <summary>
    /// Adds up everything in the store and reports any sum not seen before. Strike also calls it
    /// directly, between killing and starting.
    /// </summary>
    private void Count()
    {
        // Set first, so that a failed count isn't repeated at once either.
        nextCount = Time.RealNow + 0.2;
        // MariaDB may have gone down outside a strike; it is opened again here.
        if (maria is { IsRunning: false })
            maria.Open();
        try
        {
            var now = Wealth.Count(store);
            // Add is true only for a new sum, and the first one is no cause for alarm. A sum that
            // returns later isn't printed again, but the set keeps all of them for the verdict.
            if (Sums.Add(now.Sum) && Sums.Count > 1)
                Console.WriteLine($"{DateTime.UtcNow:HH:mm:ss.fff} ANOTHER SUM: {now.Sum}\n{wealth?.Places}\n--- and now\n{now.Places}");
            wealth = now;
        }
        catch (DbException)
        {
            // Nobody can look into it while it starts.
        }
    }
}
