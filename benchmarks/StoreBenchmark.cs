using System.Diagnostics;
using Engine;
using Torvane;

/// <summary>A thousand players on five maps, all saved every two seconds, while others ask for their gold.</summary>
public sealed class StoreBenchmark : IBenchmark
{
    private const int Maps = 5;
    private const int PlayersOfMap = 200;
    private const int Rounds = 10;
    private const double SecondsOfRound = 2;
    private const double MostMilliseconds = 100;

    public string Name => "store";

    public bool Run()
    {
        MainLoop.Reset();
        Log.ToConsole = false;
        new GameObject("Game").Add<GameInstance>().IsEnabled = false;
        var sword = new WeaponItem { Name = "Sword", maxDurability = 40 };
        GameInstance.AddItems([sword]);
        var folder = Directory.CreateTempSubdirectory("brevant-store").FullName;
        var database = new GameObject("Store").Add<SQLiteDatabase>();
        database.dbPath = Path.Combine(folder, "store.sqlite3");
        var service = new GameObject("Service").Add<DatabaseNetworkManager>();
        (service.Database, service.networkPort) = (database, 0);
        service.StartServer();

        var maps = Enumerable.Range(0, Maps).Select(map => Fill(service.Server.Port, map, sword)).ToArray();
        List<double> saves = [], answers = [], exchanges = [];
        var began = Stopwatch.GetTimestamp();
        var busyBefore = Process.GetCurrentProcess().TotalProcessorTime;
        for (var round = 0; round < Rounds; round++)
        {
            for (var map = 0; map < Maps; map++)
            {
                var (rounds, asker) = maps[map];
                var start = Stopwatch.GetTimestamp();
                rounds.Begin();
                var gold = asker.GetGoldAsync(new() { UserId = "nobody" });
                Until(() => gold.IsCompleted);
                answers.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                Until(() => !rounds.IsUnderWay);
                saves.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                start = Stopwatch.GetTimestamp();
                var exchange = rounds.Exchange(() => true, () => asker.GetGoldAsync(new() { UserId = "nobody" }), () => { });
                Until(() => exchange.IsCompleted);
                exchanges.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                Until(() => Stopwatch.GetElapsedTime(began).TotalSeconds > (round + (map + 1.0) / Maps) * SecondsOfRound);
            }
        }
        var busy = (Process.GetCurrentProcess().TotalProcessorTime - busyBefore) / Stopwatch.GetElapsedTime(began);
        service.StopServer();
        Directory.Delete(folder, true);
        answers.Sort();
        saves.Sort();
        exchanges.Sort();
        Console.WriteLine($"   {Maps * PlayersOfMap} players saved every {SecondsOfRound} s: a map in {saves[saves.Count / 2]:F0} ms, an exchange in {exchanges[exchanges.Count / 2]:F0}, {busy:F2} cores for both sides");
        Console.WriteLine($"   an answer meanwhile: {answers[answers.Count / 2]:F0} ms, at worst {answers[^1]:F0} (half of them within {MostMilliseconds})");
        return answers[answers.Count / 2] <= MostMilliseconds;
    }

    private static (SavingRounds Rounds, DatabaseNetworkManager Asker) Fill(int port, int map, BaseItem item)
    {
        var asker = new GameObject($"Map{map}").Add<DatabaseNetworkManager>();
        asker.holderName = DatabaseNetworkManager.MakeHolderName($"map{map}");
        asker.StartClient("127.0.0.1", port);
        Until(() => asker.IsClientConnected);
        var players = new List<UpdateCharacterReq>();
        for (var i = 0; i < PlayersOfMap; i++)
        {
            var character = new PlayerCharacterData { Id = $"{map}-{i}", CharacterName = $"{map}-{i}" };
            for (var items = 0; items < 60; items++)
                character.NonEquipItems.Add(CharacterItem.Create(item));
            players.Add(new() { CharacterData = character });
        }
        var made = Task.WhenAll(
            players.Select(player => asker.CreateCharacterAsync(new() { UserId = player.CharacterData!.Id, CharacterData = player.CharacterData })));
        Until(() => made.IsCompleted);
        var taken = Task.WhenAll(players.Select(player =>
            asker.ReadCharacterAsync(new() { UserId = player.CharacterData!.Id, CharacterId = player.CharacterData.Id, ForceClearCache = true })));
        Until(() => taken.IsCompleted);
        return (new SavingRounds(asker, isWhole => isWhole ? players : players[..1]), asker);
    }

    private static void Until(Func<bool> holds)
    {
        while (!holds())
        {
            MainLoop.Step(0.005);
            Thread.Sleep(1);
        }
    }
}
