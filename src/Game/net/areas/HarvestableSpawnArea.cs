using Engine.Space;

namespace Torvane;

public partial class HarvestableSpawnArea : GameSpawnArea<HarvestableEntity>
{
    private static readonly Collider[] around = new Collider[64];

    /// <summary>What older maps have in place of the template.</summary>
    public HarvestableEntity? harvestableEntity;

    protected override int GroundLayerMask => CurrentGameInstance.GetHarvestableSpawnGroundDetectionLayerMask();

    protected override void OnCreated()
    {
        base.OnCreated();
        MigrateAsset();
    }

    public void MigrateAsset() => Migrate(ref harvestableEntity);

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddHarvestableEntities([entityTemplate]);
    }

    protected override HarvestableEntity? SpawnInternal(HarvestableEntity entityTemplate, int level)
    {
        if (!GetRandomPosition(out var position) || IsTaken(position, entityTemplate.colliderDetectionRadius))
            return null;
        if (Take(entityTemplate, position, GetRandomRotation()) is not { } entity)
            return null;
        entity.SetSpawnArea(this, entityTemplate, level, position);
        entity.InitStats();
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }

    private bool IsTaken(Vector3 position, float radius) =>
        Physics.OverlapSphere(position, radius, around, CurrentGameInstance.GetEntityLayerMask()) > 0;
}
