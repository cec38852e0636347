namespace Torvane.MMO;

/// <summary>How many servers of a map wait for whoever will need an instance of it.</summary>
public struct SpawnAllocateMapByNameData
{
    public string mapName;
    public int allocateAmount;
}
