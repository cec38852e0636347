namespace Torvane.MMO;

/// <summary>A map is served once on each channel, by whatever kind of server.</summary>
public static class PeerInfoExtensions
{
    public static string GetPeerInfoKey(this CentralServerPeerInfo peerInfo) => GetPeerInfoKey(peerInfo.channelId, peerInfo.refId);

    public static string GetPeerInfoKey(this RequestAppServerAddressMessage request) => GetPeerInfoKey(request.channelId, request.refId);

    public static string GetPeerInfoKey(string channelId, string refId) => $"{channelId}_{refId}";
}
