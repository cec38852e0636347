/*
 * Moves a building's preview to where the camera looks and ties it to a fitting building area.
 * UpdateCameraLookData stores the look, and UpdateAimControls then creates the preview if needed,
 * turns it, searches along the look and, failing that, downwards, and places it. The preview
 * itself belongs to the controller found in Init, so Init has to run first.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Holds the preview of a building where the crosshair points, as far as the character reaches.</summary>
public partial class ShooterBuildAimController : Component, IShooterBuildAimController, IBuildAimController
{
    private const int MaxHits = 100;
    private const float ReachMargin = 0.1f;
    private const float GroundSearch = 8;
    private const float MaxAimAngle = 115;

    public bool buildRotationSnap;
    public float buildRotateAngle = 45;
    public float buildRotateSpeed = 200;

    /// <summary>
    /// Reused by every search to avoid allocating; hits beyond its length are not considered.
    /// </summary>
    private readonly Hit[] _raycasts = new Hit[MaxHits];
    private IGameplayCameraController? _gameplayCameraController;
    /// <summary>
    /// The player's own turn in degrees, kept between frames and started again at 0 for each new
    /// preview.
    /// </summary>
    private float _buildYRotate;
    private Vector3 _aimTargetPosition;
    private Vector3 _centerOrigin;
    private Vector3 _centerDirection;
    private float _centerOriginToCharacterDistance;
    private Vector3 _cameraForward;

    public BasePlayerCharacterController Controller { get; protected set; } = null!;

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    public Transform EntityTransform => Controller.EntityTransform;

    public BuildingEntity? ConstructingBuildingEntity => Controller.ConstructingBuildingEntity;

    public virtual void Init()
    {
        Controller = Get<BasePlayerCharacterController>()!;
        _gameplayCameraController = Get<IGameplayCameraController>();
    }

    public virtual void SetData(bool buildRotationSnap, float buildRotateAngle, float buildRotateSpeed)
    {
        this.buildRotationSnap = buildRotationSnap;
        this.buildRotateAngle = buildRotateAngle;
        this.buildRotateSpeed = buildRotateSpeed;
    }

    /// <summary>
    /// Only stores the values. UpdateAimControls works with the last ones given, so this has to be
    /// called before it in each frame.
    /// </summary>
    public void UpdateCameraLookData(
        Vector3 centerOrigin, Vector3 centerDirection, float centerOriginToCharacterDistance, Vector3 cameraForward, Vector3 cameraRight)
    {
        (_centerOrigin, _centerDirection) = (centerOrigin, centerDirection);
        (_centerOriginToCharacterDistance, _cameraForward) = (centerOriginToCharacterDistance, cameraForward);
    }

    public virtual BuildingEntity? InstantiateConstructingBuilding(BuildingEntity template) => Controller.InstantiateConstructingBuilding(template);

    public virtual void CancelBuild() => Controller.CancelBuild();

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, BuildingEntity? buildingEntity)
    {
        // Without a preview, one is made from the given building; with neither, there is nothing
        // to aim and the default position is returned.
        if (!ConstructingBuildingEntity.Exists())
        {
            if (!buildingEntity.Exists())
                return default;
            InstantiateConstructingBuilding(buildingEntity);
            _buildYRotate = 0;
        }
        var building = ConstructingBuildingEntity!;
        if (!MapPlane.IsFlat)
        {
            _buildYRotate = DefaultBuildAimController.ReadRotation(_buildYRotate, buildRotationSnap, buildRotateAngle, buildRotateSpeed);
            building.BuildYRotation = _buildYRotate;
        }
        building.BuildingArea = null;
        var reach = building.buildDistance - ReachMargin;
        // The look starts at the camera, so the way to the character is added before the reach,
        // and the result is then held within reach of the character. With a buildDistance of 5 and
        // a character 3 away, reach is 4.9 and the point lies 7.9 along the look before clamping.
        _aimTargetPosition = GameplayUtils.ClampPosition(
            EntityTransform.Position, _centerOrigin + _centerDirection * (_centerOriginToCharacterDistance + reach), reach);
        // Taken before the search, which overwrites _aimTargetPosition. The ray ends at the
        // clamped point, so it finds nothing farther on.
        var way = _aimTargetPosition - _centerOrigin;
        FindConstructingBuildingArea(building, _centerOrigin, way.Normalized(), way.Length());
        if (!building.HitSurface)
            FindConstructingBuildingArea(building, _aimTargetPosition, -Vector3.UnitY, GroundSearch);
        // On a snapping area the transform is left alone here; otherwise the preview goes to the
        // aim point.
        if (building.BuildingArea is not { snapBuildingObject: true })
        {
            // Height is dropped so that looking up or down doesn't tilt the preview. The player's
            // turn is added to the facing: a view at 90 degrees and a turn of 45 give 135.
            var seen = _aimTargetPosition - (_gameplayCameraController?.CameraTransform?.Position ?? _centerOrigin);
            var facing = Angles.ToEuler(Angles.LookRotation(seen with { Y = 0 }));
            building.Transform.Position = _aimTargetPosition;
            building.Transform.Euler = facing + new Vector3(0, _buildYRotate, 0);
        }
        return AimPosition.CreatePosition(building.Transform.Position);
    }

    /// <summary>
    /// Unless cancelled, the preview stays, so that it can still be built.
    /// </summary>
    public virtual void FinishAimControls(bool isCancel)
    {
        if (isCancel)
            CancelBuild();
    }

    /// <summary>
    /// The limit is wider than a right angle: a point straight to the side, at 90 degrees, still
    /// counts as in front, one right behind, at 180, doesn't.
    /// </summary>
    public virtual bool IsInFront(Vector3 position) => Angles.Between(_cameraForward, position - EntityTransform.Position) < MaxAimAngle;

    /// <summary>
    /// Takes the nearest usable hit and writes it to the building and to _aimTargetPosition.
    /// Success shows in HitSurface, not in the result, which counts the raw hits, including those
    /// passed over.
    /// </summary>
    private int FindConstructingBuildingArea(BuildingEntity building, Vector3 origin, Vector3 direction, float distance)
    {
        building.BuildingArea = null;
        building.HitSurface = false;
        building.HitSurfaceNormal = -Vector3.UnitY;
        var count = PhysicUtils.SortedRaycastNonAlloc3D(origin, direction, _raycasts, distance, CurrentGameInstance.GetBuildLayerMask());
        for (var i = 0; i < count; i++)
        {
            var hit = _raycasts[i];
            var root = hit.GameObject.Transform.Root;
            // The preview's own colliders may lie in the ray and must not serve as its ground.
            if (root == building.Transform.Root)
                continue;
            var area = hit.GameObject.Get<BuildingArea>();
            // Nobody builds on what can't be seen.
            if (hit.Collider.IsTrigger && area is null)
                continue;
            _aimTargetPosition = hit.Point;
            if (!IsInFront(hit.Point))
                continue;
            // A fitting area is accepted even when it is part of another building. Without one,
            // another building is passed over, while plain ground counts as a surface with no
            // area.
            var isFitting = area is not null && building.buildingTypes.Contains(area.buildingType);
            if (!isFitting && root.GameObject.Get<BuildingEntity>() is not null)
                continue;
            building.BuildingArea = isFitting ? area : null;
            building.HitSurface = true;
            building.HitSurfaceNormal = hit.Normal;
            break;
        }
        return count;
    }
}
