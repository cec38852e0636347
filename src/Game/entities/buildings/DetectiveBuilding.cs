using Engine.Space;
using Torvane;

namespace Brevant;

/// <summary>Knows the buildings that the trigger on its object touches.</summary>
public partial class DetectiveBuilding : Component, ITriggerListener
{
    /// <summary>Some may be gone already.</summary>
    [RunTime] public List<BuildingEntity> buildingEntityList = [];

    public List<BuildingEntity> BuildingEntityList => buildingEntityList;

    /// <summary>The nearest that can be used now, else the nearest that can be changed.</summary>
    public BuildingEntity? FindUsable()
    {
        BuildingEntity? found = null;
        var least = float.PositiveInfinity;
        foreach (var building in buildingEntityList)
        {
            if (!building.Exists() || !building.CanActivate() || !building.IsOfUse && (building.IsSceneObject || found is { IsOfUse: true }))
                continue;
            var distance = Vector3.DistanceSquared(building.EntityTransform.Position, Transform.Position);
            if (distance < least || building.IsOfUse && found is { IsOfUse: false })
                (found, least) = (building, distance);
        }
        return found;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (FindBuilding(other) is { } building)
            buildingEntityList.Add(building);
    }

    // One with several colliders stands in the list as often.
    public void OnTriggerLeave(Collider other)
    {
        if (FindBuilding(other) is { } building)
            buildingEntityList.Remove(building);
    }

    private static BuildingEntity? FindBuilding(Collider other) =>
        other.GameObject.Tag == GameInstance.Singleton.buildingTag ? other.GetInParent<BuildingEntity>() : null;
}
