using Engine.Space;

namespace Torvane;

public partial class ItemDropSpawnArea : GameSpawnArea<ItemDropEntity>
{
    private const float RoomAround = 0.5f;

    private static readonly Collider[] around = new Collider[1];

    protected override int GroundLayerMask => CurrentGameInstance.GetItemDropGroundDetectionLayerMask();

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddItemDropEntities([entityTemplate]);
    }

    protected override ItemDropEntity? SpawnInternal(ItemDropEntity entityTemplate, int level)
    {
        if (!GetRandomPosition(out var position) || IsOnTopOfSomething(position) || IsWithinSomething(position) || IsTaken(position)
            || Take(entityTemplate, position, GetRandomRotation()) is not { } entity)
            return null;
        entity.SetSpawnArea(this, entityTemplate, level, position);
        entity.InitDropItems();
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }

    // Nobody could tell a herb from the bed that it lies in.
    private bool IsTaken(Vector3 position) =>
        Physics.OverlapSphere(position, RoomAround, around, 1 << CurrentGameInstance.harvestableLayer | 1 << CurrentGameInstance.itemDropLayer) > 0;

    // Nobody gets below a table.
    private static bool IsWithinSomething(Vector3 position) =>
        Physics.OverlapSphere(position + Vector3.UnitY * 0.5f, 0.35f, around, triggers: Triggers.Ignore) > 0;

    // Roofs and rocks are firm ground, too, but nobody gets up there.
    private bool IsOnTopOfSomething(Vector3 position) =>
        Physics.Raycast(position - 0.2f * Vector3.UnitY, -Vector3.UnitY, GROUND_DETECTION_DISTANCE, out _, GroundLayerMask, Triggers.Ignore);
}
