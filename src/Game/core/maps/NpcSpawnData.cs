namespace Torvane;

/// <summary>Somebody who lives on a map, and where he stands.</summary>
public partial struct NpcSpawnData
{
    public string? NpcAssetReference;
    public string? NpcGraphKey;
    public Vector3 Position;
    public Vector3 Rotation;

    public readonly string GraphAddress => $"NpcGraph/{NpcGraphKey}.asset";
}
