/*
 * Grows harvestables at chance places on the ground. The base class calls SpawnInternal from its
 * spawn routine, and null makes it queue the template and try again later. Both overlap checks
 * overwrite one static buffer, so its contents count only until the next check.
 */
using Engine.Space;

namespace Torvane;

public partial class HarvestableSpawnArea : GameSpawnArea<HarvestableEntity>
{
    private const float RoomAround = 1.5f;

    private static readonly Collider[] around = new Collider[64];

    /// <summary>What older maps have in place of the template.</summary>
    public HarvestableEntity? harvestableEntity;

    protected override int GroundLayerMask => CurrentGameInstance.GetHarvestableSpawnGroundDetectionLayerMask();

    protected override void OnCreated()
    {
        base.OnCreated();
        MigrateAsset();
    }

    /// <summary>
    /// Moves the older field over only while entityTemplate is empty, so calling it again changes
    /// nothing.
    /// </summary>
    public void MigrateAsset() => Migrate(ref harvestableEntity);

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddHarvestableEntities([entityTemplate]);
    }

    protected override HarvestableEntity? SpawnInternal(HarvestableEntity entityTemplate, int level)
    {
        // All tests come before Take, so a refused place leaves no instance to destroy.
        if (!GetRandomPosition(out var position) || IsTaken(position, entityTemplate.colliderDetectionRadius) || IsNarrow(position)
            || SafeArea.IsAt(position, SafeArea.BeforeEdge)) // whoever stood inside could not even strike a tree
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

    // Nothing grows on roofs, within walls or close to a trunk, where nobody could reach it.
    private static bool IsNarrow(Vector3 position)
    {
        // Centred 1 above the ground with radius 1.5, the sphere reaches from 0.5 below to 2.5
        // above, so it touches the terrain itself, which the loop must pass over.
        var count = Physics.OverlapSphere(position + Vector3.UnitY, RoomAround, around, triggers: Triggers.Ignore);
        for (var i = 0; i < count; i++)
        {
            if (around[i] is not TerrainCollider)
                return true;
        }
        return false;
    }
}
