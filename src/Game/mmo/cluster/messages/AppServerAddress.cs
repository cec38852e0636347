/*
 * Asks which server serves a map on a channel, and brings back its entry if one is registered.
 */
using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestAppServerAddressMessage : INetRecord
{
    public CentralServerPeerType peerType;
    public string channelId;
    public string refId;
}

public partial class ResponseAppServerAddressMessage : ResponseMessage
{
    public CentralServerPeerInfo peerInfo;
}
