using Engine.Space;

namespace Torvane;

/// <summary>While a player looks for a place, a copy of the building shows how it would stand, and whether it may.</summary>
public partial class BuildingEntity
{
    /// <summary>Whoever aims stays so much inside the greatest distance.</summary>
    public const float BUILD_DISTANCE_BUFFER = 0.1f;

    public bool canBuildOnAnySurface;

    /// <summary>In degrees; 90 is level.</summary>
    public bool limitSurfaceHitNormalAngle;
    public float limitSurfaceHitNormalAngleMin = 80;
    public float limitSurfaceHitNormalAngleMax = 100;

    /// <summary>One kind of area, as it was written before there could be several.</summary>
    [Authored] protected string buildingType = "";

    /// <summary>The kinds of areas that it may stand on.</summary>
    public List<string> buildingTypes = [];

    public float buildDistance = 5;

    /// <summary>What is in the way.</summary>
    protected readonly HashSet<GameObject> triggerObjects = [];
    protected readonly HashSet<BuildingMaterial> buildingMaterials = [];

    public bool IsBuildMode { get; private set; }

    public BasePlayerCharacterEntity? Builder { get; private set; }

    /// <summary>On which the copy stands, if it stands on one.</summary>
    public BuildingArea? BuildingArea { get; set; }

    public bool HitSurface { get; set; }

    public Vector3 HitSurfaceNormal { get; set; }

    public float BuildYRotation { get; set; }

    public void SetupAsBuildMode(BasePlayerCharacterEntity builder)
    {
        foreach (var collider in GameObject.GetAllInChildren<Collider>(includeInactive: true))
            collider.IsTrigger = true;
        Builder = builder;
        IsBuildMode = true;
    }

    public bool IsNearBuilder => Builder.Exists() && IsPositionInBuildDistance(Builder.EntityTransform.Position, EntityTransform.Position);

    public bool IsAnythingInTheWay => triggerObjects.Count > 0;

    public bool CanBuild() => IsNearBuilder && IsPlaceGood();

    public bool IsPositionInBuildDistance(Vector3 builderPosition, Vector3 placePosition) =>
        Vector3.Distance(builderPosition, placePosition) <= buildDistance;

    /// <summary>Whether it may stand here, whoever is near.</summary>
    public bool IsPlaceGood()
    {
        triggerObjects.RemoveWhere(static blocking => !blocking.Exists());
        if (IsAnythingInTheWay || !IsSurfaceLevel())
            return false;
        return BuildingArea.Exists() ? BuildingArea.AllowToBuild(this) : canBuildOnAnySurface && HitSurface;
    }

    public void UpdateBuildingAreaSnapping()
    {
        if (!BuildingArea.Exists() || !BuildingArea.snapBuildingObject)
            return;
        EntityTransform.SetPose(BuildingArea.Transform.Position, BuildingArea.Transform.Rotation);
        if (BuildingArea.allowRotateInSocket)
            EntityTransform.LocalEuler += new Vector3(0, BuildYRotation, 0);
    }

    public void RegisterMaterial(BuildingMaterial material) => buildingMaterials.Add(material);

    public bool AddTriggerObject(GameObject? blocking) => blocking.Exists() && triggerObjects.Add(blocking);

    public bool RemoveTriggerObject(GameObject? blocking) => blocking is not null && triggerObjects.Remove(blocking);

    public bool TriggerEnterEntity(BaseGameEntity? entity) => entity.Exists() && entity != this && AddTriggerObject(entity.GameObject);

    public bool TriggerExitEntity(BaseGameEntity? entity) => RemoveTriggerObject(entity?.GameObject);

    public bool TriggerEnterComponent(Component? component) => AddTriggerObject(component?.GameObject);

    public bool TriggerExitComponent(Component? component) => RemoveTriggerObject(component?.GameObject);

    public bool TriggerEnterGameObject(GameObject? gameObject) => AddTriggerObject(gameObject);

    public bool TriggerExitGameObject(GameObject? gameObject) => RemoveTriggerObject(gameObject);

    public bool MigrateBuildingType()
    {
        if (buildingType.Length == 0 || buildingTypes.Contains(buildingType))
            return false;
        buildingTypes.Add(buildingType);
        buildingType = "";
        return true;
    }

    private bool IsSurfaceLevel()
    {
        if (!limitSurfaceHitNormalAngle || MapPlane.IsFlat)
            return true;
        var angle = float.RadiansToDegrees(MathF.Atan2(HitSurfaceNormal.Y, HitSurfaceNormal.X));
        return angle >= limitSurfaceHitNormalAngleMin && angle <= limitSurfaceHitNormalAngleMax;
    }

    private void UpdateBuildMode()
    {
        UpdateBuildingAreaSnapping();
        var state = CanBuild() ? BuildingMaterial.State.CanBuild : BuildingMaterial.State.CannotBuild;
        foreach (var material in buildingMaterials)
        {
            if (material.Exists())
                material.CurrentState = state;
        }
    }
}
