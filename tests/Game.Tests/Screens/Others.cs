/*
 * Runs the other side of a multiplayer test as separate processes: a cluster of servers when
 * online, or else a host and a second guest on one port. The constructor picks the mode, and the
 * fields of the other mode stay null, which the other methods use to tell them apart. In a
 * cluster, Settle creates the account and character that a login needs. Strike does its harm at
 * once and returns a question that must be asked again and again, because asking it is what brings
 * the processes back. Dispose ends the processes and deletes their shared folder last.
 */
using System.Globalization;
using Online;
using Play;

namespace Screens;

/// <summary>Whoever a player needs for a game with others: a host, or a whole cluster. All of them can be killed or stand still.</summary>
internal sealed class Others : IDisposable
{
    public const string User = "ada";
    public const string Password = "secret";

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-others").FullName;
    private readonly RoleProcesses? servers;
    private readonly TravellerProcess? host;
    private readonly TravellerProcess? guest;
    /// <summary>
    /// Set before Settle starts to wait, because its waiting steps the main loop: a call made from
    /// there returns at once instead of creating the account twice.
    /// </summary>
    private bool isSettled;

    public Others(bool isOnline)
    {
        if (isOnline)
        {
            servers = new RoleProcesses(folder, null, null);
            Port = servers.CentralPort;
            return;
        }
        Port = FreePorts.Take();
        host = new TravellerProcess("host", Port, folder, "Bob");
        host.Start();
        // The guest gets a folder of its own inside the shared one, so the recursive delete in
        // Dispose covers it too.
        guest = new TravellerProcess("guest", Port, Directory.CreateDirectory(Path.Combine(folder, "guest")).FullName, "Cyd");
        guest.Start();
    }

    public bool IsOnline => servers is not null;

    public int Port { get; }

    public override string ToString() => guest is null
        ? ""
        : $"the other guest: map {guest["map"]}, moves {guest["moves"]}\n{string.Join('\n', guest.Errors.TakeLast(20))}";

    /// <summary>An account with a character, once there is somebody who knows how they look.</summary>
    public void Settle(PlayerCharacterData character)
    {
        if (servers is null || isSettled)
            return;
        isSettled = true;
        var database = new GameObject("Database").Add<DatabaseNetworkManager>();
        database.secret = servers.Secret;
        database.StartClient("127.0.0.1", servers.DatabasePort);
        while (!database.IsClientConnected)
            Pass();
        Finish(database.CreateUserLoginAsync(new() { Username = User, Password = Password, Email = "" }));
        var userId = Finish(database.ValidateUserLoginAsync(new() { Username = User, Password = Password })).Response.UserId!;
        Finish(database.CreateCharacterAsync(new() { UserId = userId, CharacterData = character }));
        database.StopClient();

        static T Finish<T>(Task<T> task)
        {
            // Blocking on the result at once would stop the main loop, which the database client
            // may need to receive its answer. So the loop is stepped until the task is done.
            while (!task.IsCompleted)
                Pass();
            return task.Result;
        }

        static void Pass()
        {
            Thread.Sleep(5);
            MainLoop.Step(0.02);
        }
    }

    /// <summary>What happens, and a question for each frame from then on: whether the others are back. They come when their time is over.</summary>
    public (string What, Func<bool> AreBack) Strike(Random random)
    {
        // Adds 0 to 11 to the present time. With 0 the first question already brings the others
        // back.
        var until = Time.RealNow + random.Next(12);
        if (host is not null)
        {
            var (what, isOver) = random.Next(3) == 0
                ? Stall("the host", [host.Id], until)
                : Kill("the host", [(host.Kill, host.Start)], until);
            // Stays null until the time is over and the guest reports moves. That first value is
            // only remembered and answers false; a later, different one answers true. Reports of
            // 4, 4, 5 give false, false, true.
            string? before = null;
            // The other guest has to find his way back, too.
            return (what, () => isOver() && guest!["moves"] is { } moves && moves != (before ??= moves));
        }
        // The ids are taken before the blow, so that the processes stalled now are the same ones
        // that go on later.
        var maps = FindMaps();
        var all = RoleProcesses.Roles.Select<string, (Action, Action)>(role => (() => servers!.Kill(role), () => servers!.Start(role)));
        // Next(6) gives 0 to 5, and both 4 and 5 fall to the last arm, so the central server alone
        // is killed in one of three cases. Maps have an empty start: nothing here brings them
        // back, and their wait only lets the time pass.
        return random.Next(6) switch
        {
            0 => Stall("the central server", [servers!.IdOf("central")], until),
            1 => Stall("the maps", maps, until),
            2 => Kill("the maps", [.. maps.Select<int, (Action, Action)>(map => (() => Hardship.Kill(map), () => { }))], until),
            3 => Kill("all servers", [.. all, .. maps.Select<int, (Action, Action)>(map => (() => Hardship.Kill(map), () => { }))], until),
            _ => Kill("the central server", [(() => servers!.Kill("central"), () => servers!.Start("central"))], until),
        };
    }

    public void Dispose()
    {
        guest?.Dispose();
        host?.Dispose();
        servers?.Dispose();
        // Looked up after the servers are gone, so maps started up to then are found as well.
        foreach (var map in FindMaps())
            Hardship.Kill(map);
        Directory.Delete(folder, true);
    }

    private static (string, Func<bool>) Stall(string who, int[] processes, double until)
    {
        Array.ForEach(processes, Hardship.Stall);
        return ($"{who} can't be heard", Once(until, () => Array.ForEach(processes, Hardship.GoOn)));
    }

    private static (string, Func<bool>) Kill(string who, (Action Kill, Action Start)[] processes, double until)
    {
        Array.ForEach(processes, process => process.Kill());
        return ($"{who} killed", Once(until, () => Array.ForEach(processes, process => process.Start())));
    }

    /// <summary>
    /// Acts on the first question asked at or after the given time, and only once. With a time of
    /// 107, asking at 106.9 gives false, at 107 it acts and gives true, and afterwards it gives
    /// true without acting.
    /// </summary>
    private static Func<bool> Once(double at, Action act)
    {
        var isDone = false;
        return () =>
        {
            if (!isDone && Time.RealNow >= at)
            {
                isDone = true;
                act();
            }
            return isDone;
        };
    }

    // The folder stands on the command line of each.
    private int[] FindMaps() =>
    [
        .. Directory.GetDirectories("/proc").Select(Path.GetFileName).Where(id => int.TryParse(id, out _)).Where(id =>
        {
            // A process can end between the listing and the reading; it then counts as no map.
            try
            {
                // Arguments are separated by zero characters, and Contains compares whole
                // arguments: a path below the folder is no match.
                var line = File.ReadAllText($"/proc/{id}/cmdline").Split('\0');
                return line.Contains(folder) && line.Contains("map");
            }
            catch (IOException)
            {
                return false;
            }
        }).Select(id => int.Parse(id!, CultureInfo.InvariantCulture)),
    ];
}
