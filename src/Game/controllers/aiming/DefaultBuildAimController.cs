/*
 * Drives the preview of a building while the player chooses its place. Each call of
 * UpdateAimControls creates the preview if there is none, turns it, puts it where the stick or the
 * pointer aims, and draws it back towards its builder if it stands too far off. Either way of
 * aiming ends in a cast whose hit count goes straight to LoopSetBuildingArea. Init has to run
 * first, because the controller, the camera and the cast buffer come from it.
 */
namespace Torvane;

/// <summary>Moves and turns the preview of a building, and finds out on which other building it stands.</summary>
public partial class DefaultBuildAimController : Component, IBuildAimController
{
    public const float BUILDING_CONSTRUCTING_GROUND_FINDING_DISTANCE = 100;
    private const float PointerReach = 1000;
    private const float ReachStep = 0.5f; // on slopes the greatest distance is nearer

    public bool buildGridSnap;
    public Vector3 buildGridOffsets;
    public float buildGridSize = 4;
    public bool buildRotationSnap;
    public float buildRotateAngle = 45;
    public float buildRotateSpeed = 200;

    protected IGameplayCameraController? _gameplayCameraController;
    protected IPhysicFunctions _physicFunctions = null!;
    /// <summary>
    /// Degrees, kept from call to call, so that turning adds up. A new preview begins at 0 again.
    /// </summary>
    protected float _buildYRotate;

    public BasePlayerCharacterController Controller { get; protected set; } = null!;

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    public Transform EntityTransform => Controller.EntityTransform;

    public BuildingEntity? ConstructingBuildingEntity => Controller.ConstructingBuildingEntity;

    private bool IsBlocked => Controller.UISceneGameplay?.IsBlockController() == true;

    public virtual void Init()
    {
        Controller = Get<BasePlayerCharacterController>()!;
        _gameplayCameraController = Get<IGameplayCameraController>();
        _physicFunctions = PhysicFunctions.Make(512);
    }

    public virtual void SetData(
        bool buildGridSnap,
        Vector3 buildGridOffsets,
        float buildGridSize,
        bool buildRotationSnap,
        float buildRotateAngle,
        float buildRotateSpeed
    )
    {
        this.buildGridSnap = buildGridSnap;
        this.buildGridOffsets = buildGridOffsets;
        this.buildGridSize = buildGridSize;
        this.buildRotationSnap = buildRotationSnap;
        this.buildRotateAngle = buildRotateAngle;
        this.buildRotateSpeed = buildRotateSpeed;
    }

    public virtual BuildingEntity? InstantiateConstructingBuilding(BuildingEntity template) => Controller.InstantiateConstructingBuilding(template);

    public virtual void CancelBuild() => Controller.CancelBuild();

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, BuildingEntity? buildingEntity)
    {
        // Remembered before the preview is created, since afterwards it would exist in either case
        // and the block further down could not tell a new one.
        var isNew = !ConstructingBuildingEntity.Exists();
        if (isNew)
        {
            if (!buildingEntity.Exists())
                return default;
            InstantiateConstructingBuilding(buildingEntity);
            _buildYRotate = 0;
        }
        // Read back from the controller rather than taken from the call above, so
        // InstantiateConstructingBuilding has to have set it there.
        var building = ConstructingBuildingEntity!;
        if (MapPlane.IsFlat)
            _buildYRotate = 0;
        else
            building.BuildYRotation = _buildYRotate = ReadRotation(_buildYRotate, buildRotationSnap, buildRotateAngle, buildRotateSpeed);
        building.Transform.Euler = new Vector3(0, _buildYRotate, 0);
        // Where it begins counts also while the bag is open that it came out of.
        if (IsBlocked && !isNew)
            return AimPosition.CreatePosition(building.Transform.Position);
        if (InputManager.AimsByStick())
            FindAndSetBuildingAreaByAxes(building, aimAxes);
        else
            FindAndSetBuildingAreaByMousePosition(building);
        // Only a preview that found no area to stand on is drawn back. One that is attached to an
        // area stays there, even away from the builder.
        if (building.Builder.Exists() && !building.BuildingArea.Exists() && !building.IsNearBuilder)
            HoldWithinReach(building, building.Builder.EntityTransform.Position);
        return AimPosition.CreatePosition(building.Transform.Position);
    }

    public virtual void FinishAimControls(bool isCancel)
    {
        if (isCancel)
            CancelBuild();
    }

    /// <summary>In steps, or as long as a button is held.</summary>
    internal static float ReadRotation(float rotation, bool isSnapping, float angle, float speed)
    {
        // A press counts once here, however long it lasts: with an angle of 45, two presses to the
        // right lead from 0 to 90. Snap is applied without a press too, so an angle left over from
        // free turning is aligned as well.
        if (isSnapping)
        {
            if (InputManager.GetButtonDown("RotateLeft"))
                rotation -= angle;
            if (InputManager.GetButtonDown("RotateRight"))
                rotation += angle;
            return Snap(rotation, angle);
        }
        // Turning depends on time, not on frames: at a speed of 200, half a second of holding
        // gives 100 degrees. Both buttons together cancel out.
        if (InputManager.GetButton("RotateLeft"))
            rotation -= Time.Delta * speed;
        if (InputManager.GetButton("RotateRight"))
            rotation += Time.Delta * speed;
        return rotation;
    }

    private void FindAndSetBuildingAreaByAxes(BuildingEntity building, Vector2 aimAxes)
    {
        // Without a camera the axes have no direction, and the preview stays where it was.
        if (_gameplayCameraController?.CameraTransform is not { } camera)
            return;
        var direction = GameplayUtils.GetDirectionByAxes(camera, aimAxes.X, aimAxes.Y);
        PutDown(building, EntityTransform.Position + direction * building.buildDistance);
    }

    private void FindAndSetBuildingAreaByMousePosition(BuildingEntity building)
    {
        if (_gameplayCameraController?.Camera is not { } camera)
            return;
        var count = _physicFunctions.RaycastPickObjects(
            camera, InputManager.MousePosition(), CurrentGameInstance.GetBuildLayerMask(), PointerReach, out _, Engine.Space.Triggers.Include);
        LoopSetBuildingArea(building, count);
        // Asked after LoopSetBuildingArea has dealt with the hits. Only if the pointer met no
        // surface, such as when it points at the sky, is the preview put at buildDistance from the
        // character, in the direction of the pointer.
        if (_surfaces.Count > 0 || MapPlane.IsFlat)
            return;
        var pixel = InputManager.MousePosition();
        camera.ScreenToRay(new Vector2(pixel.X, pixel.Y), out _, out var way);
        PutDown(building, EntityTransform.Position + MapPlane.Along(way).Normalized() * building.buildDistance);
    }

    // Far off nobody would see it: it stands as near as it must, on the way to where the player points.
    private void HoldWithinReach(BuildingEntity building, Vector3 from)
    {
        // The direction is taken once, before the loop, because PutDown moves the building from
        // which it is measured.
        var way = MapPlane.Along(building.Transform.Position - from).Normalized();
        // IsNearBuilder is asked again after each PutDown. Starting from 4 it would try 4, 3.5, 3
        // and so on down to 0.5, and stop at the first place that is near enough. If none is, the
        // preview stays at the last one tried.
        for (var reach = building.buildDistance - BuildingEntity.BUILD_DISTANCE_BUFFER; reach > 0 && !building.IsNearBuilder; reach -= ReachStep)
            PutDown(building, from + way * reach);
    }

    private void PutDown(BuildingEntity building, Vector3 place)
    {
        // The cast begins one unit above the place, so that ground at the same height or a little
        // higher is still hit; of its length of 100, 99 are left below. A flat map needs no such
        // lift.
        var count = _physicFunctions.RaycastDown(
            place + (MapPlane.IsFlat ? Vector3.Zero : Vector3.UnitY), CurrentGameInstance.GetBuildLayerMask(), BUILDING_CONSTRUCTING_GROUND_FINDING_DISTANCE,
            Engine.Space.Triggers.Include);
        LoopSetBuildingArea(building, count);
    }
}
