namespace Torvane.MMO;

// The server end: players on one port, the other servers on another.
public partial class CentralNetworkManager
{
    private const int DefaultMapSpawnTimeout = 15_000;

    public int clusterServerPort = 6010;

    /// <summary>0 for the usual time.</summary>
    public int mapSpawnMillisecondsTimeout;

    public float updateUserCountInterval = 5;

    /// <summary>Off, a small machine has less to do, and nobody hears of a coming event.</summary>
    public bool runTimedMaps = true;

    /// <summary>Where other servers are listened for, and what they must know.</summary>
    public string clusterListenAddress = "127.0.0.1";
    public string clusterSecret = "";

    private double _lastUserCountUpdateTime;

    public ClusterServer ClusterServer => field ??= new ClusterServer(this);

    public int MapSpawnTimeout => mapSpawnMillisecondsTimeout > 0 ? mapSpawnMillisecondsTimeout : DefaultMapSpawnTimeout;

    /// <summary>What users own. Without one of its own the manager asks that of the process.</summary>
    public IDatabaseClient DatabaseClient { get => field ?? MMOServerInstance.Singleton!.DatabaseClient; set; }

    public override bool StartServer()
    {
        Initialize();
        (ClusterServer.ListenAddress, ClusterServer.Secret) = (clusterListenAddress, clusterSecret);
        if (!ClusterServer.Start(clusterServerPort, int.MaxValue))
            return false;
        if (base.StartServer())
            return true;
        ClusterServer.Stop();
        return false;
    }

    public override void OnStopServer()
    {
        ClusterServer.Stop();
        userPeers.Clear();
        userPeersByUserId.Clear();
        base.OnStopServer();
    }

    protected override void OnFrame()
    {
        if (IsServer)
            ClusterServer.Poll();
        if (IsServer && runTimedMaps)
            ClusterServer.KeepTimedMaps();
        base.OnFrame();
        if (!IsServer || Time.UnscaledNow - _lastUserCountUpdateTime < updateUserCountInterval)
            return;
        _lastUserCountUpdateTime = Time.UnscaledNow;
        DatabaseClient.UpdateUserCount(new() { UserCount = ClusterServer.UsersCount }).Forget();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (IsServer)
            ClusterServer.Flush();
    }
}
