/*
 * This is the common ground of the tests that need a running database service. A test calls Start
 * once for the kind of store, then Join for each server that is to ask, and after that makes users
 * and characters through these connections. Requests really go over the network on this machine,
 * and time moves only as the test lets it.
 */
using Engine.Storage;
using Records;

namespace Database;

/// <summary>A database service and the servers that ask it, each with its own connection.</summary>
public abstract class ServiceTest : RecordTest
{
    /// <summary>
    /// The MariaDB server is shared by the whole run, so each test gets a database of its own
    /// there.
    /// </summary>
    private readonly string name = $"test{Guid.NewGuid():N}";
    private readonly List<DatabaseNetworkManager> askers = [];

    protected ServiceTest() => Time.Provider = new SteppedTime();

    /// <summary>
    /// Without a MariaDB server the tests run on SQLite alone.
    /// </summary>
    public static TheoryData<string> Stores => MariaServer.IsWanted ? ["SQLite", "MariaDB"] : ["SQLite"];

    protected DatabaseNetworkManager Service { get; private set; } = null!;

    public override void Dispose()
    {
        // The askers go first, so that none is left with a service that has stopped, and the base
        // class cleans up last.
        askers.ForEach(asker => asker.StopClient());
        Service?.StopServer();
        base.Dispose();
    }

    protected void Start(string store)
    {
        var holder = new GameObject("Service");
        BaseDatabase database = store == "SQLite"
            ? holder.Add<SQLiteDatabase>()
            : holder.Add<MySQLDatabase>();
        if (database is SQLiteDatabase file)
            file.dbPath = Path.Combine(AppFolders.Data, "store.sqlite3");
        if (database is MySQLDatabase server)
            (server.port, server.dbName) = (MariaServer.Shared.Port, name);
        // Port 0 lets the system choose a free one; Join reads from the running server which it
        // is.
        Service = holder.Add<DatabaseNetworkManager>();
        (Service.Database, Service.networkPort, Service.secret) = (database, 0, "secret");
        Assert.True(Service.StartServer());
    }

    /// <summary>A map server, or with no name one that asks for many.</summary>
    protected DatabaseNetworkManager Join(string holderName = "")
    {
        var asker = new GameObject(holderName).Add<DatabaseNetworkManager>();
        (asker.holderName, asker.secret) = (holderName, "secret");
        Assert.True(asker.StartClient("127.0.0.1", Service.Server.Port));
        askers.Add(asker);
        // StartClient returns before the connection stands, and a test may send at once.
        Await(() => asker.IsClientConnected, frame: 0.05);
        return asker;
    }

    protected string MakeUser(IDatabaseClient asker, string username)
    {
        Assert.True(Finish(asker.CreateUserLoginAsync(new() { Username = username, Password = "word" })).IsSuccess);
        return Finish(asker.ValidateUserLoginAsync(new() { Username = username, Password = "word" })).Response.UserId!;
    }

    /// <summary>With 100 gold.</summary>
    protected PlayerCharacterData MakeCharacter(IDatabaseClient asker, string userId, string characterName)
    {
        var character = new PlayerCharacterData { Id = GenericUtils.GetUniqueId(), UserId = userId, CharacterName = characterName, Gold = 100 };
        return Finish(asker.CreateCharacterAsync(new() { UserId = userId, CharacterData = character })).Response.CharacterData!;
    }

    /// <summary>
    /// Asked by a named server, this also makes it the holder of the character. It gives null while
    /// another server holds it.
    /// </summary>
    protected static PlayerCharacterData? Take(IDatabaseClient map, PlayerCharacterData character) =>
        Finish(map.ReadCharacterAsync(new() { UserId = character.UserId, CharacterId = character.Id, ForceClearCache = true })).Response.CharacterData;

    /// <summary>
    /// Without ForceClearCache it is only a look, and the holder stays the same.
    /// </summary>
    protected static PlayerCharacterData Read(IDatabaseClient asker, PlayerCharacterData character) =>
        Finish(asker.ReadCharacterAsync(new() { UserId = character.UserId, CharacterId = character.Id })).Response.CharacterData!;
}
