using System.Diagnostics;
using Engine.Net;
using Play;
using Torvane.MMO;

namespace Online;

/// <summary>One player and a whole cluster, each map server a process of its own.</summary>
public sealed class OnlineTests : EngineTest
{
    private readonly Cluster cluster = new();
    private readonly MMOClientInstance client;

    public OnlineTests()
    {
        InputManager.Reset();
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        Assets.Instantiate("GameInstance");
        StepUntil(() => GameInstance.CurrentState == AppState.Home, "the data isn't loaded");
        new GameObject("Main").Add<MainController>();
        client = Assets.Instantiate("MMOClientInstance")!.Get<MMOClientInstance>()!;
        new GameObject("Network").Add<MapNetworkManager>();
        StepUntil(() => client.mapNetworkManager is not null, "nobody found the way into maps");
    }

    private static BasePlayerCharacterEntity Hero => (BasePlayerCharacterEntity)GameInstance.PlayingCharacterEntity!;

    public override void Dispose()
    {
        client.mapNetworkManager!.StopClient();
        client.StopCentralClient();
        Step(2);
        cluster.Dispose();
        base.Dispose();
    }

    [Fact]
    public void SomebodyRegistersPlaysAndComesBack()
    {
        Connect();
        Assert.Equal(UITextKeys.NONE, Ask<ResponseUserRegisterMessage>(callback => client.RequestUserRegister("ada", "secret", "", callback)).Response.message);
        Assert.Equal(UITextKeys.NONE, Ask<ResponseUserLoginMessage>(callback => client.RequestUserLogin("ada", "secret", callback)).Response.message);
        Assert.Equal(UITextKeys.NONE, Ask<ResponseCreateCharacterMessage>(callback => client.RequestCreateCharacter(PlayTest.NewCharacter("Guardian", "Ada"), callback)).Response.message);
        PutBesidePortal();
        Enter();
        Assert.Equal(("Ada", "Map00_Zerezo_Country_Side_MapInfo", false), (Hero.CharacterName, Hero.CurrentMapName, client.IsConnectedToCentralServer()));
        var gold = Hero.Gold;

        StepUntil(() => GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && hero.CurrentMapName == "Map01_New_Dawn_MapInfo", "nobody came out of the portal", 180, () =>
        {
            if (GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && Scenes.FindAll<WarpPortalEntity>().FirstOrDefault() is { } portal)
                hero.PointClickMovement(portal.EntityTransform.Position);
        });
        Assert.Equal(("Ada", gold), (Hero.CharacterName, Hero.Gold));

        client.StopMapClient();
        StepUntil(client.IsConnectedToCentralServer, "the central server is gone");
        Assert.Equal(UITextKeys.NONE, Ask<ResponseValidateAccessTokenMessage>(callback =>
            client.RequestValidateAccessToken(GameInstance.UserId!, GameInstance.UserToken!, callback)).Response.message);
        Enter();
        Assert.Equal("Map01_New_Dawn_MapInfo", Hero.CurrentMapName);
        Assert.Empty(cluster.Complaints);
    }

    private void Connect() => StepUntil(client.IsConnectedToCentralServer, "the central server doesn't answer", 120, () =>
    {
        if (!client.centralNetworkManager.IsClient)
            client.StartCentralClient("127.0.0.1", cluster.Port);
    });

    // As its map server would have left it.
    private void PutBesidePortal()
    {
        var database = new GameObject("Database").Add<DatabaseNetworkManager>();
        (database.holderName, database.secret) = (DatabaseNetworkManager.MakeHolderName("test"), cluster.Secret);
        database.StartClient("127.0.0.1", cluster.DatabasePort);
        StepUntil(() => database.IsClientConnected, "the database doesn't answer");
        var id = Ask<ResponseCharactersMessage>(client.RequestCharacters).Response.characters[0].Id;
        var character = Finish(database.ReadCharacterAsync(new() { UserId = GameInstance.UserId, CharacterId = id, ForceClearCache = true })).Response.CharacterData!;
        character.CurrentPosition = new Vec3(51, 11.6f, -18);
        Assert.True(Finish(database.UpdateCharacterAsync(new() { CharacterData = character, DeleteStorageReservation = true })).IsSuccess);
        database.StopClient();
    }

    private void Enter()
    {
        var character = Ask<ResponseCharactersMessage>(client.RequestCharacters).Response.characters[0];
        var (code, way) = Ask<ResponseSelectCharacterMessage>(callback => client.RequestSelectCharacter(character.Id, callback));
        Assert.Equal((ResponseCode.Success, UITextKeys.NONE), (code, way.message));
        Step();
        client.StartMapClient(way.sceneName, way.networkAddress, way.networkPort);
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world", 180);
    }

    private static (ResponseCode Code, T Response) Ask<T>(Action<ResponseCallback<T>> ask)
    {
        (ResponseCode, T)? answer = null;
        ask((_, code, response) => answer = (code, response));
        StepUntil(() => answer is not null, "no answer came");
        Step(2);
        return answer!.Value;
    }

    private static void StepUntil(Func<bool> isDone, string complaint, double seconds = 120, Action? meanwhile = null)
    {
        for (var clock = Stopwatch.StartNew(); !isDone(); Thread.Sleep(5))
        {
            Assert.True(clock.Elapsed.TotalSeconds < seconds, complaint);
            meanwhile?.Invoke();
            Step(1, 0.02);
        }
    }
}
