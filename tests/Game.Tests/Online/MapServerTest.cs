/*
 * Builds a database server, a central server and a map server that talk over local connections,
 * and makes light players to act on them. The constructor starts each after those it depends on,
 * and Dispose stops them the other way round. Run and Until carry every test: they step the engine
 * and poll the listed players on the test's own thread until something holds. A test that blocked
 * on a task instead would stop the very steps that the task waits for.
 */
using Engine.Storage;
using Play;
using Torvane.MMO;

namespace Online;

/// <summary>A map server with its database, and light players, all in this process.</summary>
public abstract class MapServerTest : EngineTest
{
    private readonly List<LightPlayer> players = [];

    /// <param name="isWaiting">For work: it isn't known yet whose map it will be.</param>
    /// <param name="mapId">Where new characters begin, if none is given.</param>
    /// <param name="clock">How far the clock is ahead.</param>
    protected MapServerTest(bool isWaiting = false, string? mapId = null, TimeSpan clock = default)
    {
        // The clock comes first, so that all that is made below already goes by it.
        Time.Provider = Clock = new MovedTime(clock);
        InputManager.Reset();
        // These are static and would otherwise carry over from the test before.
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        Assets.Instantiate("GameInstance");
        GameInstance.Singleton.LoadHomeScenePreventions["test"] = true;
        var isLoaded = false;
        GameInstance.Singleton.onGameDataLoaded += () => isLoaded = true;
        Until(() => isLoaded, "the data isn't loaded");
        new GameObject("Main").Add<MainController>();

        var service = new GameObject("Service");
        service.Add<SQLiteDatabase>().dbPath = Path.Combine(AppFolders.Data, "store.sqlite3");
        Service = service.Add<DatabaseNetworkManager>();
        (Service.Database, Service.networkPort) = (service.Get<SQLiteDatabase>(), 0);
        // With port 0 the system picks a free one, which the clients read back from Server.Port.
        Assert.True(Service.StartServer());
        Database = Join("");

        Central = new GameObject("Central").Add<CentralNetworkManager>();
        (Central.networkPort, Central.clusterServerPort, Central.DatabaseClient) = (0, 0, Database);
        Assert.True(Central.StartServer());

        var servers = new GameObject("Servers").Add<MMOServerInstance>();
        // A waiting map gets a client that hasn't connected, since the name under which it holds
        // characters isn't settled yet. Any other joins at once under the name for "map".
        servers.databaseNetworkManager = isWaiting ? new GameObject("Asker").Add<DatabaseNetworkManager>() : Join(DatabaseNetworkManager.MakeHolderName("map"));
        servers.databaseNetworkManager.networkPort = Service.Server.Port;
        Map = AddMap(new GameObject("Map"));
        (Map.networkPort, Map.clusterServerPort, Map.ChannelId, Map.playerCharacterDespawnMillisecondsDelay) = (0, Central.ClusterServer.Port, "default", 200);
        Map.IsAllocate = isWaiting;
        // Without a mapId it's the map where a new Guardian begins, so the characters from
        // MakePlayer belong here.
        Assert.True(Map.StartMap(GameInstance.MapInfos[mapId ?? PlayTest.NewCharacter("Guardian", "Ada").CurrentMapName]));
        // A waiting map can't be ready for players yet, so for it the registration with the
        // central server is enough.
        Until(() => (isWaiting || Map.IsReadyToInstantiatePlayers) && Map.ClusterClient.IsRegistered, "the map isn't ready");
    }

    protected MovedTime Clock { get; }

    protected DatabaseNetworkManager Service { get; }

    /// <summary>As the central server asks it.</summary>
    protected DatabaseNetworkManager Database { get; }

    protected CentralNetworkManager Central { get; }

    protected MapNetworkManager Map { get; }

    public override void Dispose()
    {
        // Players go first and the database last, so that whatever a server still does while
        // stopping finds those it depends on.
        players.ForEach(player => player.Leave());
        Map.StopServer();
        Central.StopServer();
        MMOServerInstance.Singleton!.databaseNetworkManager!.StopClient();
        Database.StopClient();
        Service.StopServer();
        // LightPlayer.Character looks through this static, which mustn't lead the next test to the
        // old world.
        GameInstance.ServerUserHandlers = null;
        base.Dispose();
    }

    /// <summary>
    /// Called from the constructor, so an override runs before the constructor body of its own
    /// class and can't use what is set there.
    /// </summary>
    protected virtual MapNetworkManager AddMap(GameObject item) => item.Add<MapNetworkManager>();

    protected DatabaseNetworkManager Join(string holderName)
    {
        var asker = new GameObject("Asker").Add<DatabaseNetworkManager>();
        asker.holderName = holderName;
        Assert.True(asker.StartClient("127.0.0.1", Service.Server.Port));
        Until(() => asker.IsClientConnected, "the database doesn't answer");
        return asker;
    }

    /// <summary>With an account and a character, but not on the map yet.</summary>
    protected LightPlayer MakePlayer(string name, int gold = 100, Action<PlayerCharacterData>? change = null)
    {
        Run(Database.CreateUserLoginAsync(new() { Username = name, Password = "word", Email = "" }));
        var userId = Run(Database.ValidateUserLoginAsync(new() { Username = name, Password = "word" })).Response.UserId!;
        // The token is simply the name, which is why tests come back as "Ada" with the token
        // "Ada".
        Run(Database.UpdateAccessTokenAsync(new() { UserId = userId, AccessToken = name }));
        var character = PlayTest.NewCharacter("Guardian", name);
        character.Gold = gold;
        // Runs after the gold is set and before the character is stored, so it can override
        // anything.
        change?.Invoke(character);
        Assert.True(Run(Database.CreateCharacterAsync(new() { UserId = userId, CharacterData = character })).IsSuccess);
        return Return(userId, character.Id, name);
    }

    /// <summary>
    /// Puts the player on the list that Until polls and Dispose disconnects. One that isn't listed
    /// gets no answers.
    /// </summary>
    protected LightPlayer Return(string userId, string characterId, string token)
    {
        var player = new LightPlayer(userId, characterId, token);
        players.Add(player);
        return player;
    }

    protected LightPlayer Enter(string name, int gold = 100)
    {
        var player = MakePlayer(name, gold);
        Assert.True(Run(player.Enter(Map.Server.Port)));
        return player;
    }

    /// <summary>
    /// Reads what the database has, not what the map's world has, so it shows whether something was
    /// saved.
    /// </summary>
    protected PlayerCharacterData Read(LightPlayer player) =>
        Run(Database.ReadCharacterAsync(new() { UserId = player.UserId, CharacterId = player.CharacterId })).Response.CharacterData!;

    protected T Run<T>(Task<T> task)
    {
        Until(() => task.IsCompleted, "it takes too long");
        // Unlike Result, this throws the task's own exception and not one wrapped around it.
        return task.GetAwaiter().GetResult();
    }

    protected void Until(Func<bool> holds, string complaint)
    {
        // What already holds costs no step. Otherwise each round steps the engine once by 0.02 and
        // then sleeps 2 ms, which leaves real time for work outside the steps.
        for (var patience = new Patience(240); !holds(); Thread.Sleep(2))
        {
            Assert.False(patience.IsOver, complaint);
            Step(1, 0.02);
            players.ForEach(player => player.Live());
        }
    }
}
