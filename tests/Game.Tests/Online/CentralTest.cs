/*
 * Sets up a central server on an in-memory database, with one character class, one entity id and
 * one start map registered, for derived tests to use. Connect starts the server on first use and
 * joins a new client to it. The request helpers go through Ask, which turns a callback answer into
 * a return value by waiting for it. SignIn combines these into a player who is ready to manage
 * characters.
 */
using System.Diagnostics;
using Engine.Net;
using Torvane.MMO;

namespace Online;

/// <summary>A central server and its players, over the network.</summary>
public abstract class CentralTest : GameTest
{
    protected CentralTest()
    {
        Hunter = Make<PlayerCharacter>("Hunter");
        GameInstance.PlayerCharacters.Add(Hunter.DataId, Hunter);
        // Only the key matters: 5 is the entity id Create sends by default, and there is no entity
        // behind it.
        GameInstance.PlayerCharacterEntities.Add(5, null!);
        Map = new MapInfo { Id = "Meadow", sceneName = "MeadowScene" };
        GameInstance.MapInfos.Add(Map.Id, Map);
        Hunter.startMap = Map;
        Central = new GameObject("Central").Add<CentralNetworkManager>();
        (Central.networkPort, Central.clusterServerPort, Central.DatabaseClient) = (0, 0, Database);
    }

    protected MemoryDatabase Database { get; } = new();

    protected CentralNetworkManager Central { get; }

    protected PlayerCharacter Hunter { get; }

    protected MapInfo Map { get; }

    public override void Dispose()
    {
        // Covers the players made by Connect as well as the central server, since each is a
        // manager in the scene.
        foreach (var manager in Scenes.FindAll<NetworkManager>())
            manager.StopHost();
        base.Dispose();
    }

    protected CentralNetworkManager Connect()
    {
        // The server starts once, so several players can join the same one; its port is chosen on
        // starting and must be read after that.
        if (!Central.IsServer)
            Assert.True(Central.StartServer());
        var player = new GameObject("Player").Add<CentralNetworkManager>();
        Assert.True(player.StartClient("127.0.0.1", Central.Server.Port));
        // A true result from StartClient isn't yet a connection, so the player is handed out only
        // once it is connected.
        Await(() => player.IsClientConnected, "nobody let the player in");
        return player;
    }

    /// <summary>Waits for the answer to a question.</summary>
    protected static (ResponseCode Code, T Response) Ask<T>(Func<ResponseCallback<T>, bool> ask)
    {
        (ResponseCode, T)? answer = null;
        // A request that can't be sent fails here at once, instead of running into the wait below.
        Assert.True(ask((_, code, response) => answer = (code, response)));
        // The nullable tuple tells no answer from a default one, so even an empty response ends
        // the wait.
        Await(() => answer is not null, "no answer came");
        return answer!.Value;
    }

    /// <summary>
    /// Returns the message alone, so a test that needs the response code has to call Ask itself.
    /// </summary>
    protected static UITextKeys Register(CentralNetworkManager player, string username, string password, string email = "") =>
        Ask<ResponseUserRegisterMessage>(callback => player.RequestUserRegister(username, password, email, callback)).Response.message;

    protected static ResponseUserLoginMessage Login(CentralNetworkManager player, string username, string password) =>
        Ask<ResponseUserLoginMessage>(callback => player.RequestUserLogin(username, password, callback)).Response;

    /// <summary>Signed in, with an account that is made for it.</summary>
    protected CentralNetworkManager SignIn(string username)
    {
        var player = Connect();
        // The account goes straight into the database, so signing in doesn't depend on the
        // registration request.
        Database.CreateUserLoginAsync(new() { Username = username, Password = "secret", Email = "" });
        Assert.Equal(UITextKeys.NONE, Login(player, username, "secret").message);
        return player;
    }

    /// <summary>
    /// The defaults name the registered class and entity, so a plain call sends known ids; passing
    /// another dataId or entityId tries an unknown one.
    /// </summary>
    protected UITextKeys Create(CentralNetworkManager player, string name, int? dataId = null, int entityId = 5) =>
        Ask<ResponseCreateCharacterMessage>(callback => player.RequestCreateCharacter(
            new PlayerCharacterData { CharacterName = name, DataId = dataId ?? Hunter.DataId, EntityId = entityId }, callback)).Response.message;

    protected static List<PlayerCharacterData> ListCharacters(CentralNetworkManager player) =>
        Ask<ResponseCharactersMessage>(player.RequestCharacters).Response.characters;
}
