namespace Torvane.MMO;

/// <summary>A map that is to be served.</summary>
public struct StartingSceneData
{
    public string channelId;
    public string mapName;
    public bool isAllocate;
    public string instanceId;

    /// <summary>The one it had before, so that nobody takes it for another map; 0 for a free one.</summary>
    public int port;

    /// <summary>Not before that second of this process.</summary>
    public double begin;
}
