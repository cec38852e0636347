namespace Torvane;

public partial struct NpcSpawnData
{
    public string? NpcAssetReference;
    public string? NpcGraphKey;
    public Vector3 Position;
    public Vector3 Rotation;
}
