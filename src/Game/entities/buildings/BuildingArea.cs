using Engine.Space;

namespace Torvane;

/// <summary>A part of a building, or of the map, on which buildings can be put.</summary>
public partial class BuildingArea : Component
{
    /// <summary>The building it belongs to; one of the map's own has none.</summary>
    public BuildingEntity? entity;
    public string buildingType = "";

    /// <summary>What is built here stands exactly as the area does.</summary>
    public bool snapBuildingObject;

    /// <summary>It may still be turned.</summary>
    public bool allowRotateInSocket;
    public BaseBuildConditionForBuildingArea[] buildConditions = [];

    public Collider? CacheCollider { get; private set; }

    /// <summary>The same, if the game is flat.</summary>
    public Collider? CacheCollider2D => MapPlane.IsFlat ? CacheCollider : null;

    protected override void OnCreated()
    {
        CacheCollider = Get<Collider>();
        entity ??= GetInParent<BuildingEntity>(includeInactive: true);
        if (entity.Exists())
            GetOrAdd<UnHittable>();
    }

    /// <summary>Nobody builds on what others own.</summary>
    public virtual bool AllowToBuild(BuildingEntity newBuilding)
    {
        if (entity.Exists() && !entity.IsCreator(newBuilding.Builder) || !newBuilding.buildingTypes.Contains(buildingType))
            return false;
        foreach (var condition in buildConditions)
        {
            if (!condition.AllowToBuild(this, newBuilding))
                return false;
        }
        return true;
    }

    public bool IsPartOfBuildingEntity(BuildingEntity building) => entity.Exists() && entity.ObjectId == building.ObjectId;

    /// <summary>Of the building it belongs to; 0 for none.</summary>
    public uint GetEntityObjectId() => entity.Exists() ? entity.ObjectId : 0;
}
