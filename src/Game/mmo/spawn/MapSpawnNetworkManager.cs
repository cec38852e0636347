using System.Collections.Concurrent;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Starts map servers on its machine, each as a process of its own. It listens to nobody but the central server.</summary>
public partial class MapSpawnNetworkManager : NetworkManager, IAppServer
{
    public const string DEFAULT_CHANNEL_ID = "default";
    public const string ALLOCATE_CHANNEL_ID = "__ALLOC__";

    public string clusterServerAddress = "127.0.0.1";
    public int clusterServerPort = 6010;
    public string machineAddress = "127.0.0.1";

    /// <summary>The program that serves a map; without one, this very program.</summary>
    public string exePath = "";

    /// <summary>For a while, without touching the other setting.</summary>
    public bool isOverrideExePath;
    public string overrideExePath = "";

    /// <summary>What keeps the program from opening a window. This one never does as a server.</summary>
    public string batchModeArguments = "";
    public bool notSpawnInBatchMode;

    public int startPort = 8000;

    /// <summary>Channels whose maps are served here.</summary>
    public List<string> spawningChannelIds = [];

    /// <summary>Servers that wait for work, so that nobody has to wait for them.</summary>
    public List<SpawnAllocateMapByNameData> allocateMaps = [];

    // What its maps need to know, too
    public string folder = "";
    public string databaseAddress = "127.0.0.1";
    public int databasePort = 6020;

    /// <summary>The command line of this process.</summary>
    public string[] arguments = [];

    public string clusterSecret = "";

    private readonly ConcurrentQueue<int> _freePorts = new();
    private readonly ConcurrentQueue<Action> _mainThreadActions = new();
    private readonly ConcurrentDictionary<int, MapProcess> _processes = new();
    private readonly ConcurrentQueue<StartingSceneData> _restartingScenes = new();
    private int _spawningPort = -1;
    private int _portCounter = -1;
    private bool hasFailed;
    private ClusterClient? clusterClient;

    public string ExePath => exePath;

    public bool NotSpawnInBatchMode => notSpawnInBatchMode;

    public string ClusterServerAddress => clusterServerAddress;

    public int ClusterServerPort => clusterServerPort;

    public string AppAddress => machineAddress;

    public int AppPort => networkPort;

    public string ChannelId => "";

    public string RefId => "";

    public CentralServerPeerType PeerType => CentralServerPeerType.MapSpawnServer;

    /// <summary>How many maps run.</summary>
    public int ProcessCount => _processes.Count;

    public virtual void Initialize()
    {
        (maxConnections, useWebSocket) = (int.MaxValue, false);
        if (spawningChannelIds is not { Count: > 0 })
            spawningChannelIds = [DEFAULT_CHANNEL_ID];
    }

    /// <summary>Ends every map that it has started, and forgets them.</summary>
    public virtual void Clean()
    {
        this.InvokeInstanceDevExtMethods("Clean");
        (_spawningPort, _portCounter) = (-1, -1);
        _freePorts.Clear();
        _startingMaps.Clear();
        _earlyDeaths.Clear();
        _mainThreadActions.Clear();
        foreach (var (id, process) in _processes.ToArray())
        {
            process.Kill();
            _processes.TryRemove(id, out _);
        }
        _restartingScenes.Clear();
    }

    public void FreePort(int port) => _freePorts.Enqueue(port);

    /// <summary>Offers this machine to the central server, for as long as it's there.</summary>
    public void StartServing()
    {
        Initialize();
        clusterClient = new ClusterClient(this) { Secret = clusterSecret };
        clusterClient.Registered += (code, _) => OnResponseAppServerRegister(code);
        clusterClient.RegisterRequest<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestSpawnMap, HandleRequestSpawnMap);
        clusterClient.OnAppStart();
        foreach (var map in allocateMaps)
        {
            for (var i = 0; i < map.allocateAmount; i++)
                Allocate(map.mapName);
        }
    }

    /// <summary>
    /// The maps save everybody and end, also those that a process before this one had started. Done when the last of its own has;
    /// false if one has died of it.
    /// </summary>
    public async Task<bool> StopServing()
    {
        hasFailed = false;
        if (clusterClient is { IsRegistered: true })
        {
            clusterClient.Send(MMOMessageTypes.EndOrphans, new EmptyMessage());
            await Wait.Frames(2);
        }
        clusterClient?.OnAppStop();
        clusterClient = null;
        _restartingScenes.Clear();
        foreach (var process in _processes.Values)
            process.Stop();
        await Wait.Until(() => _processes.IsEmpty);
        return !hasFailed;
    }

    public void OnResponseAppServerRegister(ResponseCode responseCode)
    {
        if (responseCode != ResponseCode.Success)
            Log.Error($"{Name}: the central server doesn't take maps of this machine");
    }

    public override void OnStartClient(NetworkClient client)
    {
        this.InvokeInstanceDevExtMethods("OnStartClient", client);
        base.OnStartClient(client);
    }

    public override void OnStopClient()
    {
        if (!IsServer)
            Clean();
        base.OnStopClient();
    }

    protected override void OnFrame()
    {
        clusterClient?.Poll();
        base.OnFrame();
        while (_mainThreadActions.TryDequeue(out var action))
            action();
        for (var left = clusterClient is null ? 0 : _restartingScenes.Count; left > 0 && _restartingScenes.TryDequeue(out var scene); left--)
        {
            if (Time.RealNow < scene.begin)
                _restartingScenes.Enqueue(scene);
            else
                StartMap(new() { channelId = scene.channelId, mapName = scene.mapName, instanceId = scene.instanceId },
                    null, scene.port > 0 ? scene.port : TakePort());
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        clusterClient?.Flush();
    }

    protected override void OnDestroyed()
    {
        clusterClient?.OnAppStop();
        Clean();
        base.OnDestroyed();
    }
}
