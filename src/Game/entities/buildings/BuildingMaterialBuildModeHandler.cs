using Engine.Space;

namespace Torvane;

/// <summary>Notices what is in the way of a building for which a place is looked for.</summary>
public partial class BuildingMaterialBuildModeHandler : Component, ITriggerListener
{
    /// <summary>What is there to be seen, not to be touched.</summary>
    private const int TransparentFxLayer = 1;

    [RunTime] public BuildingMaterial buildingMaterial = null!;

    private BuildingEntity Building => buildingMaterial.BuildingEntity!;

    public void Setup(BuildingMaterial material) => buildingMaterial = material;

    public void OnTriggerEnter(Collider other) => TriggerEnter(other.GameObject, other);

    public void OnTriggerStay(Collider other) => TriggerEnter(other.GameObject, other);

    public void OnTriggerLeave(Collider other) => TriggerExit(other.GameObject);

    public void TriggerEnter(GameObject other, Collider collider)
    {
        if (!ValidateTriggerLayer(other) || SameBuildingAreaTransform(other))
        {
            Building.TriggerExitGameObject(other);
            return;
        }
        if (other.Get<NoConstructionArea>() is not null)
        {
            Building.TriggerEnterGameObject(other);
            return;
        }
        if (other.Get<BuildingArea>() is not null)
            return;
        if (other.Get<BuildingMaterial>() is null && other.Get<IGameEntity>()?.Entity is { } entity && entity.Exists())
        {
            Building.TriggerEnterEntity(entity);
            return;
        }
        // Of other buildings only what is solid counts, so that pieces may touch.
        if (!collider.IsTrigger && buildingMaterial.CacheCollider!.ColliderIntersect(collider, buildingMaterial.boundsSizeRateWhilePlacing))
            Building.TriggerEnterGameObject(other);
        else
            Building.TriggerExitGameObject(other);
    }

    public void TriggerExit(GameObject other)
    {
        if (other.Get<IGameEntity>()?.Entity is { } entity && entity.Exists())
            Building.TriggerExitEntity(entity);
        // Parts of other buildings are kept by themselves.
        Building.TriggerExitGameObject(other);
    }

    // What lies loose on the ground can still be picked up from under a building.
    public bool ValidateTriggerLayer(GameObject other) =>
        other.Layer != TransparentFxLayer && other.Layer != GameInstance.Singleton.itemDropLayer;

    public bool SameBuildingAreaTransform(GameObject other) => Building.BuildingArea?.Transform == other.Transform;
}
