namespace Torvane;

/// <summary>A building that holds items.</summary>
public partial class StorageEntity : BuildingEntity
{
    [Authored]
    public Storage storage;

    [Authored]
    public bool canUseByEveryone;
}
