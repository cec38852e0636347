using Engine.Space;

namespace Torvane;

/// <summary>While a player looks for a place, a copy of the building shows how it would stand, and whether it may.</summary>
public partial class BuildingEntity
{
    /// <summary>Whoever aims stays so much inside the greatest distance.</summary>
    public const float BUILD_DISTANCE_BUFFER = 0.1f;

    // The server looks for the ground half a metre below what it was asked for.
    private const float GreatestRise = 0.45f;
    private const float FarthestGround = 100;
    private static readonly Hit[] grounds = new Hit[32];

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

    /// <summary>How high the ground may reach up in it. On steeper slopes it stands higher. 0: it stands as it was put.</summary>
    [Authored] private float footing;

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

    /// <summary>
    /// The ground, and what lies flat on it. Trunks, boulders, roofs and barrels carry nothing. Where a map has no land below, any floor will do.
    /// </summary>
    internal static bool MayStandAt(Vector3 place) =>
        MapPlane.IsFlat || FindGround(place, FarthestGround) is var ground && (ground == float.MinValue || place.Y - ground <= GreatestRise);

    public void UpdateBuildingAreaSnapping()
    {
        if (!BuildingArea.Exists())
        {
            RiseAboveSlope();
            return;
        }
        if (!BuildingArea.snapBuildingObject)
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

    private void RiseAboveSlope()
    {
        if (footing <= 0 || GameObject.GetInChildren<BuildingMaterial>()?.CacheCollider is not { } collider)
            return;
        var (middle, size) = collider.GetTurnedBox();
        var highest = float.MinValue;
        for (var spot = 0; spot < 9; spot++)
        {
            var side = new Vector3(spot % 3 - 1, 0, spot / 3 - 1) * size / 2;
            highest = MathF.Max(highest, FindGround(middle + Vector3.Transform(side, EntityTransform.Rotation), 1));
        }
        var place = EntityTransform.Position;
        if (highest - footing - place.Y is > 0 and <= GreatestRise and var rise)
            EntityTransform.Position = place with { Y = place.Y + rise };
    }

    private static float FindGround(Vector3 place, float below)
    {
        var count = Physics.Raycast(place + Vector3.UnitY, -Vector3.UnitY, 1 + below, grounds, GameInstance.Singleton.GetBuildLayerMask(), Triggers.Ignore);
        foreach (var hit in grounds.AsSpan(0, count))
        {
            if (hit.Collider is TerrainCollider)
                return hit.Point.Y;
        }
        return float.MinValue;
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
