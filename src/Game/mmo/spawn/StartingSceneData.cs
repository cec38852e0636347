namespace Torvane.MMO;

/// <summary>A map that is to be served.</summary>
public struct StartingSceneData
{
    public string channelId;
    public string mapName;
    public bool isAllocate;
    public string instanceId;
}
