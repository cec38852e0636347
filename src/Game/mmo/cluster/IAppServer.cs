namespace Torvane.MMO;

/// <summary>How a server of the cluster introduces itself.</summary>
public interface IAppServer
{
    string ClusterServerAddress { get; }
    int ClusterServerPort { get; }

    /// <summary>Where others reach it.</summary>
    string AppAddress { get; }

    int AppPort { get; }
    string ChannelId { get; }
    string RefId { get; }
    CentralServerPeerType PeerType { get; }
}
