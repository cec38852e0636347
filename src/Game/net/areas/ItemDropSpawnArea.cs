namespace Torvane;

public partial class ItemDropSpawnArea : GameSpawnArea<ItemDropEntity>
{
    protected override int GroundLayerMask => CurrentGameInstance.GetItemDropGroundDetectionLayerMask();

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddItemDropEntities([entityTemplate]);
    }

    protected override ItemDropEntity? SpawnInternal(ItemDropEntity entityTemplate, int level)
    {
        if (!GetRandomPosition(out var position) || Take(entityTemplate, position, GetRandomRotation()) is not { } entity)
            return null;
        entity.SetSpawnArea(this, entityTemplate, level, position);
        entity.InitDropItems();
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }
}
