using Engine.Net;

namespace Torvane.MMO;

/// <summary>The game online: a player's way into the map servers of a cluster, and such a server itself.</summary>
public partial class MapNetworkManager : BaseGameNetworkManager, IAppServer
{
    // A map that has just been started loads before it answers anybody.
    public MapNetworkManager() => Client.Patience = 60;

    public override IDatabaseClient? DatabaseClient => MMOServerInstance.Singleton?.DatabaseClient;

    public string clusterServerAddress = "127.0.0.1";
    public int clusterServerPort = 6010;

    /// <summary>Where players reach this server. A loopback address stands for the machine of the central server.</summary>
    public string machineAddress = "127.0.0.1";

    public string ClusterServerAddress => clusterServerAddress;

    public int ClusterServerPort => clusterServerPort;

    public string AppAddress => machineAddress;

    public int AppPort => networkPort;

    public string ChannelId { get; set; } = "";

    /// <summary>Empty on a server that everybody may enter.</summary>
    public string MapInstanceId { get; set; } = "";

    public Vector3 MapInstanceWarpToPosition { get; set; }

    public bool MapInstanceWarpOverrideRotation { get; set; }

    public Vector3 MapInstanceWarpToRotation { get; set; }

    public string RefId => IsAllocate || !IsInstanceMap() ? CurrentMapInfo?.Id ?? "" : MapInstanceId;

    public CentralServerPeerType PeerType => IsAllocate ? CentralServerPeerType.AllocateMapServer
        : IsInstanceMap() ? CentralServerPeerType.InstanceMapServer
        : CentralServerPeerType.MapServer;

    public override bool IsInstanceMap() => !IsAllocate && MapInstanceId.Length > 0;

    protected override void OnCreated()
    {
        CreateHandlers();
        GetOrAdd<InterestManager>();
        base.OnCreated();
    }
}
