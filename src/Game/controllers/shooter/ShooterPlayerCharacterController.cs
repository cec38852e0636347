/*
 * Binds one player character to the cameras, aim controllers, inputs and weapons of the shooter
 * view. OnCreated makes the helpers that Setup then relies on; Setup attaches a character and
 * subscribes to its events, and Desetup takes the cameras and events off again. Changes of weapon
 * come to SetupEquipWeapons, which renews the crosshair, both hand weapons and the ability, while
 * a launched shot leads to recoil. ShowFpsModel goes on for a frame after Setup has returned, so
 * it checks its objects again before it finishes.
 */
using Engine.Devices;
using Engine.Net;

namespace Torvane;

/// <summary>
/// Plays as a shooter: the camera looks over the shoulder or through the eyes, and everything is aimed through the middle of
/// the picture.
/// </summary>
public partial class ShooterPlayerCharacterController : BasePlayerCharacterController, IZoomWeaponAbilityController, IWeaponAbilityController
{
    public enum ControllerMode
    {
        /// <summary>Looks where it goes.</summary>
        Adventure = 0,

        /// <summary>Looks where the camera does.</summary>
        Combat = 1,
    }

    public enum ExtraMoveActiveMode
    {
        None = 0,
        Toggle = 1,
        Hold = 2,
    }

    public enum EmptyAmmoAutoReload
    {
        ReloadImmediately = 0,
        ReloadOnKeysReleased = 1,
        DoNotReload = 2,
    }

    public const byte PAUSE_FIRE_INPUT_FRAMES_AFTER_CONFIRM_BUILD = 3;

    public FollowCameraControls? gameplayCameraPrefab;
    public FollowCameraControls? minimapCameraPrefab;
    public ControllerMode mode;
    public EmptyAmmoAutoReload emptyAmmoAutoReload;

    /// <summary>Asks before it builds; else the press that chooses the place does.</summary>
    public bool showConfirmConstructionUI;
    public bool buildRotationSnap;
    public float buildRotateAngle = 45;
    public float buildRotateSpeed = 200;
    public string defaultCameraRotationSpeedScaleSaveKey = "DEFAULT_CAMERA_ROTATION_SPEED_SCALE";

    private InputStateManager _activateInput = null!;
    private InputStateManager _pickupItemInput = null!;
    private InputStateManager _reloadInput = null!;
    private InputStateManager _exitVehicleInput = null!;
    private InputStateManager _switchEquipWeaponSetInput = null!;
    private NearbyEntityDetector _warpPortalEntityDetector = null!;
    /// <summary>
    /// After SetupEquipWeapons an empty hand holds the game's default weapon here, so null doesn't
    /// tell whether the hand is empty.
    /// </summary>
    private IWeaponItem? _rightHandWeapon;
    private IWeaponItem? _leftHandWeapon;

    public IShooterGameplayCameraController CacheGameplayCameraController { get; protected set; } = null!;

    public IMinimapCameraController CacheMinimapCameraController { get; protected set; } = null!;

    public BaseCharacterModel? CacheFpsModel { get; protected set; }

    /// <summary>
    /// Each helper is looked up by its interface, so a component already on the object can take the
    /// place of the default one. The lambdas cast to the default class and therefore suit just the
    /// component that is added here.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CacheGameplayCameraController = GameObject.GetOrAddComponent<IShooterGameplayCameraController, ShooterGameplayCameraController>(
            added => ((ShooterGameplayCameraController)added).SetData(gameplayCameraPrefab, true, true, true, true))!;
        CacheGameplayCameraController.Init();
        // Set after Init, so that the saved speed is what remains; the property falls back to 1 as
        // its default.
        CacheGameplayCameraController.CameraRotationSpeedScale = DefaultCameraRotationSpeedScale;
        CacheMinimapCameraController = GameObject.GetOrAddComponent<IMinimapCameraController, DefaultMinimapCameraController>(
            added => ((DefaultMinimapCameraController)added).SetData(minimapCameraPrefab))!;
        CacheMinimapCameraController.Init();
        // The component is found by one interface and kept as another. One that doesn't implement
        // IBuildAimController gives null, hence the conditional call to Init.
        BuildAimController = GameObject.GetOrAddComponent<IShooterBuildAimController, ShooterBuildAimController>(
            added => ((ShooterBuildAimController)added).SetData(buildRotationSnap, buildRotateAngle, buildRotateSpeed)) as IBuildAimController;
        BuildAimController?.Init();
        AreaSkillAimController = GameObject.GetOrAddComponent<IAreaSkillAimController, ShooterAreaSkillAimController>();

        _activateInput = new InputStateManager("Activate");
        _pickupItemInput = new InputStateManager("PickUpItem");
        _reloadInput = new InputStateManager("Reload");
        _exitVehicleInput = new InputStateManager("ExitVehicle");
        _switchEquipWeaponSetInput = new InputStateManager("SwitchEquipWeaponSet");

        // The detector has a GameObject of its own, which is why OnDestroyed has to destroy it
        // separately.
        _warpPortalEntityDetector = NearbyEntityDetector.Make("_WarpPortalEntityDetector", CurrentGameInstance.conversationDistance);
        _warpPortalEntityDetector.findWarpPortal = true;
    }

    /// <summary>
    /// Ends the weapon's ability while the controller can still be reached, and gives the mouse
    /// back, which would otherwise stay locked after the controller is gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        WeaponAbility?.Desetup();
        _warpPortalEntityDetector.GameObject.Destroy();
        Mouse.IsLocked = false;
    }

    /// <summary>
    /// The base call comes first because SetupEquipWeapons reads PlayingCharacterEntity, which must
    /// be set by then. Each event subscribed to here needs its counterpart in Desetup, or the old
    /// character would go on calling this controller.
    /// </summary>
    protected override void Setup(BasePlayerCharacterEntity characterEntity)
    {
        base.Setup(characterEntity);
        CacheGameplayCameraController.Setup(characterEntity);
        CacheMinimapCameraController.Setup(characterEntity);
        _targetLookDirection = characterEntity.MovementTransform.Forward;
        SetupEquipWeapons(characterEntity.EquipWeapons);
        characterEntity.onEquipWeaponSetChange += OnEquipWeaponSetChange;
        characterEntity.onSelectableWeaponSetsOperation += OnSelectableWeaponSetsOperation;
        characterEntity.onLaunchDamageEntity += OnLaunchDamageEntity;
        ShowFpsModel(characterEntity).Forget();
    }

    /// <summary>
    /// Accepts null: the base and both cameras are still told, and just the events, which need a
    /// character, are left out.
    /// </summary>
    protected override void Desetup(BasePlayerCharacterEntity? characterEntity)
    {
        base.Desetup(characterEntity);
        CacheGameplayCameraController.Desetup(characterEntity);
        CacheMinimapCameraController.Desetup(characterEntity);
        if (characterEntity is null)
            return;
        characterEntity.onEquipWeaponSetChange -= OnEquipWeaponSetChange;
        characterEntity.onSelectableWeaponSetsOperation -= OnSelectableWeaponSetsOperation;
        characterEntity.onLaunchDamageEntity -= OnLaunchDamageEntity;
    }

    /// <summary>
    /// Runs at setup and again at each change of weapons, so it must bear being called repeatedly.
    /// It requires a playing character.
    /// </summary>
    public virtual void SetupEquipWeapons(EquipWeapons equipWeapons)
    {
        CurrentCrosshairSetting = PlayingCharacterEntity!.GetCrosshairSetting();
        UpdateCrosshair(CurrentCrosshairSetting, false, -CurrentCrosshairSetting.shrinkPerFrame);
        _rightHandWeapon = equipWeapons.GetRightHandWeaponItem();
        _leftHandWeapon = equipWeapons.GetLeftHandWeaponItem();
        // The second fire button is either for the other weapon or for what this one can do besides.
        var ability = _leftHandWeapon is null ? _rightHandWeapon?.WeaponAbility : null;
        // Acts just when the ability differs, so an event that leaves it the same doesn't
        // interrupt an ability in use. With a weapon in the right hand alone, that weapon's
        // ability is set up; once the left hand is filled too, the choice becomes null and the old
        // ability is taken down.
        if (ability != WeaponAbility)
        {
            WeaponAbility?.Desetup();
            WeaponAbility = ability;
            WeaponAbility?.Setup(this, equipWeapons.rightHand);
            WeaponAbilityState = WeaponAbilityState.Deactivated;
        }
        // The defaults are filled in last. Done earlier, they would make an empty left hand look
        // armed, and the right weapon's ability would be lost.
        _rightHandWeapon ??= CurrentGameInstance.DefaultWeaponItem;
        _leftHandWeapon ??= CurrentGameInstance.DefaultWeaponItem;
    }

    /// <summary>
    /// Replaces the last first person model, which hangs on the camera, with one for this
    /// character. Without a camera transform there is none. Setup doesn't await it, so nothing
    /// after Setup may count on the model's view being set.
    /// </summary>
    private async Task ShowFpsModel(BasePlayerCharacterEntity character)
    {
        if (CacheFpsModel.Exists())
            CacheFpsModel.GameObject.Destroy();
        CacheFpsModel = CacheGameplayCameraController.CameraTransform is { } camera ? character.ModelManager.InstantiateFpsModel(camera) : null;
        await Wait.Frame;
        // During the awaited frame the controller or the character may have been destroyed, so
        // both are checked before they are used.
        if (!this.Exists() || !character.Exists())
            return;
        character.ModelManager.SetIsFps(viewMode == ShooterControllerViewMode.Fps);
        UpdateViewMode();
    }

    private void OnEquipWeaponSetChange(byte equipWeaponSet) => SetupEquipWeapons(PlayingCharacterEntity!.EquipWeapons);

    /// <summary>
    /// Neither the operation nor the index matters, since everything is read afresh from the
    /// character's equipped weapons.
    /// </summary>
    private void OnSelectableWeaponSetsOperation(SyncListOperation operation, int index) => SetupEquipWeapons(PlayingCharacterEntity!.EquipWeapons);

    /// <summary>
    /// The long list is the event's signature; the shot's details play no part in the recoil.
    /// </summary>
    private void OnLaunchDamageEntity(
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition
    ) => UpdateRecoil();
}
