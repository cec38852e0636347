namespace Torvane;

/// <summary>A part of a building on which others can be put.</summary>
public partial class BuildingArea : Component
{
    public string buildingType = "";
    public bool snapBuildingObject;

    /// <summary>Of the building it belongs to; 0 for none.</summary>
    public uint GetEntityObjectId() => GetInParent<BuildingEntity>()?.ObjectId ?? 0;
}
