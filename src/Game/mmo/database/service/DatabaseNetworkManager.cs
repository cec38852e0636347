using System.Net;
using System.Net.Sockets;
using Engine.Net;

namespace Torvane;

/// <summary>
/// The one service that touches the store, and the connection of the other servers to it. The same class is both ends.
/// </summary>
public partial class DatabaseNetworkManager : NetworkManager, IDatabaseClient
{
    /// <summary>Where other servers are listened for.</summary>
    public string listenAddress = "127.0.0.1";

    /// <summary>What all servers of the cluster know. Without one, only this machine is served.</summary>
    public string secret = "";

    /// <summary>
    /// Of a map server, made by <see cref="MakeHolderName"/>: it can hold characters, and what it sends in a frame is kept as a
    /// whole. Who asks for many people at once has none; each of its requests stands alone.
    /// </summary>
    public string holderName = "";

    private BaseDatabase? database;
    private BaseDatabase[] databaseOptions = [];
    private bool disableDatabaseCaching;
    private Store? store;
    private bool isAsking;

    public DatabaseNetworkManager()
    {
        networkPort = 6020;
        Server.SendsWholeFrames = Client.SendsWholeFrames = true;
        Server.Received += EndFrame;
    }

    /// <summary>Those of a new guild; the first is the leader's. The service takes them from the game's rules, as a host does.</summary>
    public static GuildRoleData[] GuildMemberRoles { get; set; } =
    [
        new() { roleName = "Master", canInvite = true, canKick = true, canUseStorage = true },
        new() { roleName = "Member 1" },
        new() { roleName = "Member 2" },
        new() { roleName = "Member 3" },
        new() { roleName = "Member 4" },
        new() { roleName = "Member 5" },
    ];

    /// <summary>What each level takes to reach the next; from the game's rules, too.</summary>
    public static int[] GuildExpTree { get; set; } = [];

    // For additions; the store keeps its own, which outlast the process.
    public static Dictionary<string, GetUserDailyResp> userDailyDict { get; set; } = [];

    public static Dictionary<int, List<GuildRequestHelpData>> RequestHelpDict { get; set; } = [];

    public static Dictionary<string, UpdateBuildHomeResp> buildHomeDict { get; set; } = [];

    /// <summary>Without a choice, the first of the options.</summary>
    public BaseDatabase? Database
    {
        get => database.Exists() ? database : databaseOptions is [var first, ..] ? first : null;
        set => database = value;
    }

    public bool DisableDatabaseCaching { get => disableDatabaseCaching; set => disableDatabaseCaching = value; }

    /// <summary>For additions. The service itself asks the store, which is faster than the frame that a cache takes.</summary>
    public IDatabaseCache? DatabaseCache { get; set; }

    public static string MakeHolderName(string server) => StoreHolders.MakeName(server);

    public void SetDatabaseByOptionIndex(int index)
    {
        if (databaseOptions is not null && index >= 0 && index < databaseOptions.Length)
            database = databaseOptions[index];
    }

    /// <summary>False if the store can't be opened, or if strangers could ask it.</summary>
    public override bool StartServer()
    {
        if (IsServer)
            return false;
        if (secret.Length == 0 && !(IPAddress.TryParse(listenAddress, out var address) && IPAddress.IsLoopback(address)))
        {
            Log.Error($"the database isn't opened to other machines at '{listenAddress}' without a secret");
            return false;
        }
        try
        {
            store = new Store(Database ?? throw new InvalidOperationException("no database is chosen"));
        }
        catch (Exception error)
        {
            Log.Error($"the store {Database?.Place} can't be opened: {error.Message}");
            return false;
        }
        var rules = GameInstance.Singleton.SocialSystemSetting;
        (GuildMemberRoles, GuildExpTree) = (rules.GuildMemberRoles, rules.GuildExpTree);
        Initialize();
        holders = new StoreHolders();
        (Server.ListenAddress, Server.Secret) = (listenAddress, secret);
        if (!base.StartServer())
        {
            CloseStore();
            return false;
        }
        Log.Info($"the database serves port {Server.Port} of {(listenAddress.Length > 0 ? listenAddress : "all addresses")} from {(store.IsNew ? "a new store, " : "")}{Database!.Place}");
        return true;
    }

    public override bool StartClient(string address, int port)
    {
        (Client.Name, Client.Secret) = (holderName, secret);
        isAsking = true;
        return base.StartClient(address, port);
    }

    public override void StopClient()
    {
        isAsking = false;
        base.StopClient();
    }

    public override void OnStopServer()
    {
        CloseStore();
        base.OnStopServer();
    }

    /// <summary>The service may be back in a moment.</summary>
    public override void OnClientDisconnected(DisconnectReason reason, SocketError socketError, byte[] data)
    {
        base.OnClientDisconnected(reason, socketError, data);
        ComeBack();
    }

    protected virtual void Initialize() => (maxConnections, useWebSocket) = (int.MaxValue, false);

    private void ComeBack() => JoinAgain().Forget(ComeBack);

    private async Task JoinAgain()
    {
        do
            await Wait.UnscaledMilliseconds(1000);
        while (this.Exists() && isAsking && !IsClient && !StartClient());
    }

    private void CloseStore()
    {
        store?.Close();
        store = null;
    }
}
