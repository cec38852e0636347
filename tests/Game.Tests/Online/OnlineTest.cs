/*
 * Gives each test a freshly loaded client and a cluster of its own, both with the same clock
 * offset. A test usually calls Register, then Change to prepare the stored character, then Enter
 * to go from the central server to a map. Requests are callbacks, and nothing arrives unless the
 * engine is stepped, so all waiting goes through StepUntil. Most of the client's state is static,
 * which is why the constructor resets it first.
 */
using System.Diagnostics;
using Engine.Net;
using Play;
using Torvane.MMO;

namespace Online;

/// <summary>One player and a whole cluster, each map server a process of its own.</summary>
public abstract class OnlineTest : EngineTest
{
    /// <param name="clock">How far everybody's clocks are ahead.</param>
    protected OnlineTest(TimeSpan clock = default)
    {
        // Set before anything is started, so that client and servers agree on the time from the
        // beginning.
        Time.Provider = new MovedTime(clock);
        Cluster = new(clock);
        InputManager.Reset();
        // A former test in this process may have left its game instance and state behind; loading
        // starts from the initial state again.
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        Assets.Instantiate("GameInstance");
        StepUntil(() => GameInstance.CurrentState == AppState.Home, "the data isn't loaded");
        new GameObject("Main").Add<MainController>();
        Client = Assets.Instantiate("MMOClientInstance")!.Get<MMOClientInstance>()!;
        new GameObject("Network").Add<MapNetworkManager>();
        // The client finds the map network manager while the engine steps, and Dispose relies on
        // it.
        StepUntil(() => Client.mapNetworkManager is not null, "nobody found the way into maps");
    }

    protected Cluster Cluster { get; }

    protected MMOClientInstance Client { get; }

    protected static BasePlayerCharacterEntity Hero => (BasePlayerCharacterEntity)GameInstance.PlayingCharacterEntity!;

    public override void Dispose()
    {
        // Both clients stop and get two steps to take their leave while the servers still run;
        // only then does the cluster end.
        Client.mapNetworkManager!.StopClient();
        Client.StopCentralClient();
        Step(2);
        Cluster.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Starts the client again whenever it has given up, so this also works while the central
    /// server is still starting. It returns at once if the connection stands.
    /// </summary>
    protected void Connect() => StepUntil(Client.IsConnectedToCentralServer, "the central server doesn't answer", meanwhile: () =>
    {
        if (!Client.centralNetworkManager.IsClient)
            Client.StartCentralClient("127.0.0.1", Cluster.Port);
    });

    /// <summary>Signs up with a new character.</summary>
    protected void Register()
    {
        // The order matters: signing in needs the account, and creating a character needs the
        // session of that sign-in.
        Connect();
        Assert.Equal(UITextKeys.NONE, Succeed<ResponseUserRegisterMessage>(callback => Client.RequestUserRegister("ada", "secret", "", callback)).message);
        Assert.Equal(UITextKeys.NONE, Succeed<ResponseUserLoginMessage>(callback => Client.RequestUserLogin("ada", "secret", callback)).message);
        Assert.Equal(UITextKeys.NONE,
            Succeed<ResponseCreateCharacterMessage>(callback => Client.RequestCreateCharacter(PlayTest.NewCharacter("Guardian", "Ada"), callback)).message);
    }

    /// <summary>Changes the character as a map server would have left it.</summary>
    protected void Change(Action<PlayerCharacterData> change)
    {
        // Speaks to the database server directly with the cluster's secret, as a server does.
        // Nobody may be playing the character meanwhile, or the map's own saving would compete
        // with this.
        var database = new GameObject("Database").Add<DatabaseNetworkManager>();
        (database.holderName, database.secret) = (DatabaseNetworkManager.MakeHolderName("test"), Cluster.Secret);
        database.StartClient("127.0.0.1", Cluster.DatabasePort);
        StepUntil(() => database.IsClientConnected, "the database doesn't answer");
        // Asks the central server for the list, so the client must be signed in there.
        var id = Find("Ada").Id;
        var character = Finish(database.ReadCharacterAsync(new() { UserId = GameInstance.UserId, CharacterId = id, ForceClearCache = true }))
            .Response.CharacterData!;
        // Works on the whole character just read, so whatever the caller leaves alone is written
        // back as it was.
        change(character);
        Assert.True(Finish(database.UpdateCharacterAsync(new() { CharacterData = character, DeleteStorageReservation = true })).IsSuccess);
        database.StopClient();
    }

    /// <summary>
    /// Leads from the central server to the map where the character stands, and returns when its
    /// entity exists. The client must be signed in, as after Register.
    /// </summary>
    protected void Enter(string name = "Ada")
    {
        // Looked up once, before the choice, because the local function below sends the same id at
        // each attempt.
        var character = Find(name);
        var (code, way) = Select();
        // On a busy machine a map may take longer to start than the central server waits.
        for (var patience = new Patience(300); way.message == UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY && !patience.IsOver;)
            (code, way) = Select();
        // Any message other than "not ready" ends the loop, so a real refusal shows up here at
        // once and not after 300 seconds.
        Assert.Equal((ResponseCode.Success, UITextKeys.NONE), (code, way.message));
        Step();
        Client.StartMapClient(way.sceneName, way.networkAddress, way.networkPort);
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");

        (ResponseCode Code, ResponseSelectCharacterMessage Response) Select() =>
            Ask<ResponseSelectCharacterMessage>(callback => Client.RequestSelectCharacter(character.Id, callback));
    }

    private PlayerCharacterData Find(string name) =>
        Succeed<ResponseCharactersMessage>(Client.RequestCharacters).characters.First(character => character.CharacterName == name);

    /// <summary>
    /// For requests whose transport must succeed; callers still check the message inside the
    /// response, which can carry an error of its own.
    /// </summary>
    private static T Succeed<T>(Action<ResponseCallback<T>> ask)
    {
        var (code, response) = Ask(ask);
        Assert.Equal(ResponseCode.Success, code);
        return response;
    }

    protected static (ResponseCode Code, T Response) Ask<T>(Action<ResponseCallback<T>> ask)
    {
        (ResponseCode, T)? answer = null;
        // The callback runs during some later step and fills the captured variable; null means
        // that no answer has come yet.
        ask((_, code, response) => answer = (code, response));
        StepUntil(() => answer is not null, "no answer came");
        Step(2);
        return answer!.Value;
    }

    /// <summary>
    /// Steps the engine until the condition holds, or fails with the complaint. The condition is
    /// tested first, so one that holds already costs no step, and "meanwhile" runs before each
    /// step.
    /// </summary>
    protected static void StepUntil(Func<bool> isDone, string complaint, double seconds = 240, Action? meanwhile = null)
    {
        // Sleeping between steps leaves the processor to the servers, which are other processes
        // and need real time.
        for (var patience = new Patience(seconds); !isDone(); Thread.Sleep(5))
        {
            Assert.False(patience.IsOver, complaint);
            meanwhile?.Invoke();
            Step(1, 0.02);
        }
    }
}
