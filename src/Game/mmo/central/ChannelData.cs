namespace Torvane.MMO;

/// <summary>A channel as it is configured.</summary>
public struct ChannelData
{
    public string id;
    public string title;
    public int maxConnections;
}
