namespace Torvane;

/// <summary>A building that holds items.</summary>
public partial class StorageEntity : BuildingEntity
{
}
