/*
 * Sets up what the player's controller works with and takes it down again. OnCreated makes the two
 * camera controllers, the two aim controllers, the input states, the walk marker and the three
 * detectors, and ends by copying the saved camera settings onto the follow camera. Setup and
 * Desetup then hand each character on to both camera controllers, so these follow the same
 * character as the controller. OnDestroyed destroys the marker and the detectors.
 */
using Brevant;
using GraphicSettings;

namespace Torvane;

/// <summary>
/// Plays by keys or by pointing and clicking: what the player selects, goes to, fights and uses. Each frame it reads the
/// input, goes on with what was begun, and tells the character where it aims.
/// </summary>
public partial class PlayerCharacterController : BasePlayerCharacterController
{
    public FollowCameraControls? gameplayCameraPrefab;
    public FollowCameraControls? minimapCameraPrefab;
    public PlayerCharacterControllerMode controllerMode;

    /// <summary>With keys: attacks and skills look for a target and walk up to it.</summary>
    public bool wasdLockAttackTarget;
    /// <summary>
    /// MakeDetectors takes this as the range of the enemy detector, so a later change doesn't reach
    /// that detector by itself. By default it lies below wasdClearTargetDistance, 10 against 15, so
    /// a target found at the edge isn't at once far enough away to be dropped.
    /// </summary>
    public float lockAttackTargetDistance = 10;

    /// <summary>Steering away from a target drops it at this distance.</summary>
    public float wasdClearTargetDistance = 15;

    /// <summary>One click selects and acts; else it takes two.</summary>
    public bool pointClickSetTargetImmediately;
    public bool pointClickInterruptCastingSkill;
    public float turnSmoothSpeed = 10;

    /// <summary>Marks where the character walks to.</summary>
    public GameObject? targetObjectPrefab;

    public bool buildGridSnap;
    public Vector3 buildGridOffsets;
    public float buildGridSize = 4;
    public bool buildRotationSnap;
    public float buildRotateAngle = 45;
    public float buildRotateSpeed = 200;

    // 0 means the distances for talking and picking up that hold for the whole game.
    public float distanceToActivateByActivateKey;
    public float distanceToActivateByPickupKey;

    // On such a device, open panels don't stop the character.
    public bool uiNotBlockForStandalone = true;
    public bool uiNotBlockForMobile = true;
    public bool uiNotBlockForConsole;

    public int autoPickUpRadius = 10;

    protected IPhysicFunctions _physicFunctions = null!;
    protected InputStateManager _activateInput = null!;
    protected InputStateManager _pickupItemInput = null!;
    protected InputStateManager _reloadInput = null!;
    protected InputStateManager _findEnemyInput = null!;
    protected InputStateManager _exitVehicleInput = null!;
    protected InputStateManager _switchEquipWeaponSetInput = null!;
    protected bool _isLeftHandAttacking;
    /// <summary>
    /// Holds what the DetectiveBuilding property found last; read it through the property, which
    /// checks that it still exists.
    /// </summary>
    private DetectiveBuilding? detectiveBuilding;

    /// <summary>The one that steers the player's character, once it is there.</summary>
    public static PlayerCharacterController? Current => Singleton is PlayerCharacterController controller && controller.Exists() ? controller : null;

    /// <summary>
    /// Null until OnCreated has run, like the minimap controller and the detectors below, in spite
    /// of the non-nullable type.
    /// </summary>
    public IGameplayCameraController CacheGameplayCameraController { get; protected set; } = null!;

    public IMinimapCameraController CacheMinimapCameraController { get; protected set; } = null!;

    /// <summary>
    /// Stays null when the gameplay camera has no such component, so callers have to check it.
    /// </summary>
    public WUQFollowCameraControls? FollowCamera { get; protected set; }

    public GameObject? CacheTargetObject { get; protected set; }

    public NearbyEntityDetector ActivatableEntityDetector { get; protected set; } = null!;

    public NearbyEntityDetector ItemDropEntityDetector { get; protected set; } = null!;

    public NearbyEntityDetector EnemyEntityDetector { get; protected set; } = null!;

    /// <summary>
    /// Searches the character's children only when nothing is held or the held one is gone. Without
    /// a character, or without such a child, the result is null and the next read searches again.
    /// </summary>
    public DetectiveBuilding? DetectiveBuilding =>
        detectiveBuilding.Exists() ? detectiveBuilding : detectiveBuilding = PlayingCharacterEntity?.GetInChildren<DetectiveBuilding>();

    protected override void OnCreated()
    {
        base.OnCreated();
        _physicFunctions = PhysicFunctions.Make(512);
        // A camera controller that is already on the object is kept as it is. The callback casts
        // to the default type, so the prefab and the flags go only to a default controller added
        // here, and they do so before Init.
        CacheGameplayCameraController = GameObject.GetOrAddComponent<IGameplayCameraController, DefaultGameplayCameraController>(
            added => ((DefaultGameplayCameraController)added).SetData(gameplayCameraPrefab, true, true, true, true))!;
        CacheGameplayCameraController.Init();
        CacheMinimapCameraController = GameObject.GetOrAddComponent<IMinimapCameraController, DefaultMinimapCameraController>(
            added => ((DefaultMinimapCameraController)added).SetData(minimapCameraPrefab))!;
        CacheMinimapCameraController.Init();
        // The build fields are copied into the added default controller, so changing them on this
        // component later doesn't alter how it snaps or turns.
        BuildAimController = GameObject.GetOrAddComponent<IBuildAimController, DefaultBuildAimController>(
            added => ((DefaultBuildAimController)added).SetData(
                buildGridSnap, buildGridOffsets, buildGridSize, buildRotationSnap, buildRotateAngle, buildRotateSpeed));
        BuildAimController!.Init();
        AreaSkillAimController = GameObject.GetOrAddComponent<IAreaSkillAimController, DefaultAreaSkillAimController>();

        _activateInput = new InputStateManager("Activate");
        _pickupItemInput = new InputStateManager("PickUpItem");
        _reloadInput = new InputStateManager("Reload");
        // The input's name differs from the field's: finding an enemy listens to "AimTigger",
        // spelt just so.
        _findEnemyInput = new InputStateManager("AimTigger");
        _exitVehicleInput = new InputStateManager("ExitVehicle");
        _switchEquipWeaponSetInput = new InputStateManager("SwitchEquipWeaponSet");

        // The marker is optional. Its copy starts inactive, so nothing shows until there is a
        // place to mark.
        if (targetObjectPrefab.Exists())
            CacheTargetObject = targetObjectPrefab.Copy(active: false);
        MakeDetectors();
        // Has to come after the gameplay camera controller is made and initialised, because the
        // follow camera is looked up on that controller's camera.
        TakeCameraSettings();
    }

    /// <summary>
    /// Relies on OnCreated having made all three detectors; only the marker may be missing.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CacheTargetObject?.Destroy();
        ActivatableEntityDetector.GameObject.Destroy();
        ItemDropEntityDetector.GameObject.Destroy();
        EnemyEntityDetector.GameObject.Destroy();
    }

    protected override void Setup(BasePlayerCharacterEntity characterEntity)
    {
        base.Setup(characterEntity);
        CacheGameplayCameraController.Setup(characterEntity);
        CacheMinimapCameraController.Setup(characterEntity);
    }

    /// <summary>
    /// The character may be null here, and is passed on as null to both camera controllers.
    /// </summary>
    protected override void Desetup(BasePlayerCharacterEntity? characterEntity)
    {
        base.Desetup(characterEntity);
        CacheGameplayCameraController.Desetup(characterEntity);
        CacheMinimapCameraController.Desetup(characterEntity);
    }

    private void MakeDetectors()
    {
        // Zero or less is replaced in the field itself, before the detector is made, so other
        // readers of the field get the distance in force too. With 0 here and a
        // conversationDistance of 3, both the field and the detector get 3; a field set to 5 stays
        // 5.
        if (distanceToActivateByActivateKey <= 0)
            distanceToActivateByActivateKey = CurrentGameInstance.conversationDistance;
        if (distanceToActivateByPickupKey <= 0)
            distanceToActivateByPickupKey = CurrentGameInstance.pickUpItemDistance;

        var activating = NearbyEntityDetector.Make("_ActivatingEntityDetector", distanceToActivateByActivateKey);
        activating.findNpc = activating.findBuilding = activating.findActivatableEntity = activating.findHoldActivatableEntity = true;
        ActivatableEntityDetector = activating;

        // Items have a detector of their own because their distance is set apart from the one for
        // talking and activating.
        ItemDropEntityDetector = NearbyEntityDetector.Make("_ItemDropEntityDetector", distanceToActivateByPickupKey);
        ItemDropEntityDetector.findPickupActivatableEntity = true;

        // Looks for players and monsters alike, in both cases limited to living ones that can be
        // attacked.
        var enemies = NearbyEntityDetector.Make("_EnemyEntityDetector", lockAttackTargetDistance);
        enemies.findPlayer = enemies.findOnlyAlivePlayers = enemies.findPlayerToAttack = true;
        enemies.findMonster = enemies.findOnlyAliveMonsters = enemies.findMonsterToAttack = true;
        EnemyEntityDetector = enemies;
    }

    private void TakeCameraSettings()
    {
        // The settings reach a live camera when they are changed; a camera made afterwards gets
        // them only through this copy. Without a follow camera there is nothing to set.
        FollowCamera = CacheGameplayCameraController.Camera?.Get<WUQFollowCameraControls>();
        if (FollowCamera is null)
            return;
        FollowCamera.FOV = CameraFOVSetting.CameraFOV;
        FollowCamera.SetCameraFOV();
        FollowCamera.SetRotationSpeed(MouseSensititySetting.RotationSpeed);
        FollowCamera.SetAimSensitive(AimSensitiveSetting.AimSensitive);
        FollowCamera.SetAimAssist(AimbotSetting.GetIsOnAimAssist());
        FollowCamera.SetAimBot(AimbotSetting.GetIsOnAimBot());
    }
}
