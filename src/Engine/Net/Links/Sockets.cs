using LiteNetLib;

namespace Engine.Net;

internal static class Sockets
{
    /// <summary>The library's threads keep connections alive while the main thread loads; events wait for the poll.</summary>
    public static NetManager Make(EventBasedNetListener listener, byte channels) =>
        new(listener)
        {
            AutoRecycle = true,
            ChannelsCount = channels,
            UpdateTime = 5,
            PingInterval = 500,
            DisconnectTimeout = 10_000,
            MtuDiscovery = true,
            PacketPoolSize = 20_000,
        };
}
