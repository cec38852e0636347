namespace Torvane.MMO;

/// <summary>
/// A process that serves a cluster, in one role or several. There is none in a client or a host that plays by itself.
/// </summary>
public partial class MMOServerInstance : Component
{
    public CentralNetworkManager? centralNetworkManager;
    public MapSpawnNetworkManager? mapSpawnNetworkManager;
    public MapNetworkManager? mapNetworkManager;

    /// <summary>The service, or the connection to it.</summary>
    public DatabaseNetworkManager? databaseNetworkManager;

    public bool useCustomDatabaseClient;

    /// <summary>Where the custom client is looked for; without one, beside this.</summary>
    public GameObject? customDatabaseClientSource;

    public RestPlayerLogClient? playerLogClientSource;

    /// <summary>Players may come by web socket, too.</summary>
    public bool useWebSocket;

    /// <summary>Nobody can read along, but only with a certificate.</summary>
    public bool webSocketSecure;
    public string webSocketCertPath = "";
    public string webSocketCertPassword = "";

    private IDatabaseClient? _customDatabaseClient;
    private LogGUI? _cacheLogGUI;

    public static MMOServerInstance? Singleton { get => field.Exists() ? field : null; private set; }

    public CentralNetworkManager? CentralNetworkManager => centralNetworkManager;

    public MapSpawnNetworkManager? MapSpawnNetworkManager => mapSpawnNetworkManager;

    public MapNetworkManager? MapNetworkManager => mapNetworkManager;

    public IDatabaseClient DatabaseClient => useCustomDatabaseClient ? _customDatabaseClient! : databaseNetworkManager!;

    public RestPlayerLogClient? PlayerLogClient => playerLogClientSource;

    public bool UseWebSocket => useWebSocket;

    public bool WebSocketSecure => webSocketSecure;

    public string WebSocketCertificateFilePath => webSocketCertPath;

    public string WebSocketCertificatePassword => webSocketCertPassword;

    public LogGUI? CacheLogGUI => _cacheLogGUI ??= Get<LogGUI>();

    /// <summary>Whether players have storages on this map.</summary>
    public bool AllowStorage { get; set; } = true;

    protected override void OnCreated()
    {
        if (mapNetworkManager is null)
            WaitUntilReady().Forget();
        if (Singleton is not null)
        {
            GameObject.Destroy();
            return;
        }
        GameObject.KeepAcrossScenes();
        Singleton = this;
        PlayerLog.Source = static () => Singleton.Exists() && Singleton.playerLogClientSource.Exists() ? Singleton.playerLogClientSource : null;
        customDatabaseClientSource ??= GameObject;
        _customDatabaseClient = customDatabaseClientSource.Get<IDatabaseClient>();
        CacheLogGUI?.IsEnabled = false;
    }

    private async Task WaitUntilReady()
    {
        await Wait.Until(static () => BaseGameNetworkManager.Singleton is not null);
        mapNetworkManager = BaseGameNetworkManager.Singleton as MapNetworkManager;
    }
}
