using Engine.Net;

namespace Torvane.MMO;

/// <summary>A channel that players can choose.</summary>
public partial struct ChannelEntry : INetRecord
{
    public string id;
    public string title;

    /// <summary>Who is there now.</summary>
    public int connections;

    public int maxConnections;
}
