namespace Torvane;

/// <summary>Knows the buildings near a player's character.</summary>
public partial class DetectiveBuilding : Component
{
    [RunTime] public List<BuildingEntity> buildingEntityList = [];

    public List<BuildingEntity> BuildingEntityList => buildingEntityList;
}
