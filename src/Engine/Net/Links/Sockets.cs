using LiteNetLib;

namespace Engine.Net;

internal static class Sockets
{
    // It would write a line for whatever a stranger sends.
    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] arguments) { }
    }

    static Sockets() => NetDebug.Logger = new Silence();

    /// <summary>For messages without a connection.</summary>
    /// <param name="isAlwaysAwake">The library's threads tell of messages themselves, also while the main thread is busy.</param>
    public static NetManager MakeOpen(EventBasedNetListener listener, bool isAlwaysAwake) =>
        new(listener)
        {
            AutoRecycle = true,
            BroadcastReceiveEnabled = true,
            UnconnectedMessagesEnabled = true,
            ReuseAddress = true,
            IPv6Enabled = false,
            UnsyncedEvents = isAlwaysAwake,
        };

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
