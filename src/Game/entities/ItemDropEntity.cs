/*
 * A game entity with overridable entry points for its spawn area, which may be null, and items.
 */
namespace Torvane;

public partial class ItemDropEntity : BaseGameEntity
{
    public virtual void SetSpawnArea(GameSpawnArea<ItemDropEntity>? spawnArea, ItemDropEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        throw new NotImplementedException();

    public virtual void InitDropItems() => throw new NotImplementedException();
}
