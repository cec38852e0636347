namespace Torvane;

/// <summary>What else must be true before something can be built on an area.</summary>
public abstract partial class BaseBuildConditionForBuildingArea : Component
{
    public abstract bool AllowToBuild(BuildingArea sourceArea, BuildingEntity newBuilding);
}
