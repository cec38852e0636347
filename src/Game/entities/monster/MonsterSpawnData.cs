namespace Torvane;

/// <summary>A group of equal monsters.</summary>
public partial class MonsterSpawnData
{
    /// <summary>The name of the template.</summary>
    public string MonsterPrefabName = "";
    public int StartSpawnCount;
    public int MaxSpawnCount;

    /// <summary>Seconds.</summary>
    public int DelaySpawn;
    public short level;
}
