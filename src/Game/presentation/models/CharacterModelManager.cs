/*
 * Tracks which Tps and which Fps model of a character is active, and how they are shown. Models
 * enter through InitTpsModel and InitFpsModel, where the main one builds its cache and is then
 * switched to. UpdatePassengingVehicle swaps both sides to the models of a vehicle seat, or back
 * to the main ones. These swaps go through SwitchTpsModel and SwitchFpsModel, which record the
 * active model and leave the handover to SwitchModel on the model itself.
 */
namespace Torvane;

/// <summary>Chooses which of a character's models is shown.</summary>
public partial class CharacterModelManager : BaseGameEntityComponent<BaseGameEntity>
{
    public const byte HIDE_SETTER_ENTITY = 0;
    public const byte HIDE_SETTER_CONTROLLER = 1;

    [Authored] private BaseCharacterModel? mainTpsModel;
    [Authored] private BaseCharacterModel? fpsModelPrefab;
    [Authored] private Vector3 fpsModelPositionOffsets;
    [Authored] private Vector3 fpsModelRotationOffsets;

    /// <summary>Their former place, from where the main model takes them over.</summary>
    [Authored] private VehicleCharacterModel[] vehicleModels = [];

    /// <summary>
    /// Indexed by the HIDE_SETTER constants. Each setter has its own slot, so when the controller
    /// shows the character again, a hide by the entity still holds. A setter above 1 is out of
    /// range and throws.
    /// </summary>
    private readonly bool[] _hideStates = new bool[2];
    /// <summary>
    /// The vehicle and seat last applied, with 0 for no vehicle; they let repeated calls return
    /// early.
    /// </summary>
    private int _dirtyVehicleDataId;
    private byte _dirtySeatIndex;

    public BaseCharacterModel? MainTpsModel { get => mainTpsModel; set => mainTpsModel = value; }

    public BaseCharacterModel? MainFpsModel { get; set; }

    public BaseCharacterModel? ActiveTpsModel { get; private set; }

    public BaseCharacterModel? ActiveFpsModel { get; private set; }

    public bool IsFps { get; private set; }

    public bool IsHide => _hideStates[HIDE_SETTER_ENTITY] || _hideStates[HIDE_SETTER_CONTROLLER];

    // A model that was created before its manager stands alone until now.
    public override void EntityAwake()
    {
        // The order matters: the main model must be found before vehicle models can be moved to
        // it, and they must be there before Join, which can lead to InitCacheData reading them.
        ValidateMainTpsModel();
        MigrateVehicleModels();
        // No manager but a main model set means that OnCreated ran and found no manager above it.
        if (mainTpsModel is { Manager: null, MainModel: not null })
            mainTpsModel.Join(this);
    }

    public bool ValidateMainTpsModel()
    {
        // True is returned only if this call found the model; false means either that it was
        // already set or that none exists.
        if (mainTpsModel is not null)
            return false;
        mainTpsModel = GameObject.GetInChildren<BaseCharacterModel>(includeInactive: true);
        return mainTpsModel is not null;
    }

    /// <summary>True if anything moved.</summary>
    public bool MigrateVehicleModels()
    {
        if (mainTpsModel is null || vehicleModels.Length == 0)
            return false;
        (mainTpsModel.vehicleModels, vehicleModels) = (vehicleModels, []);
        return true;
    }

    internal void InitTpsModel(BaseCharacterModel model)
    {
        (model.MainModel, model.IsTpsModel, model.IsFpsModel) = (mainTpsModel, true, false);
        // Other models only learn their main model and flags here; they become active later,
        // through a seat change.
        if (model != mainTpsModel)
            return;
        model.InitCacheData();
        SwitchTpsModel(model);
    }

    internal void InitFpsModel(BaseCharacterModel model)
    {
        (model.MainModel, model.IsTpsModel, model.IsFpsModel) = (model, false, true);
        if (model != MainFpsModel)
            return;
        model.InitCacheData();
        SwitchFpsModel(model);
    }

    public void SwitchTpsModel(BaseCharacterModel nextModel)
    {
        // The new model is recorded before SwitchModel runs, so code called during the handover
        // already sees it as active.
        if (ActiveTpsModel == nextModel)
            return;
        var previous = ActiveTpsModel;
        ActiveTpsModel = nextModel;
        nextModel.SwitchModel(previous);
    }

    public void SwitchFpsModel(BaseCharacterModel nextModel)
    {
        if (ActiveFpsModel == nextModel)
            return;
        var previous = ActiveFpsModel;
        ActiveFpsModel = nextModel;
        // A previous model that no longer exists is passed as null, so the next one starts from
        // its defaults instead of copying from it.
        nextModel.SwitchModel(previous.Exists() ? previous : null);
    }

    /// <summary>What the player sees of themselves, before the camera.</summary>
    public BaseCharacterModel? InstantiateFpsModel(Transform container)
    {
        if (!fpsModelPrefab.Exists())
            return null;
        var model = fpsModelPrefab.Copy(container.GameObject);
        // Must be set before InitFpsModel, which compares against it and would otherwise return
        // without building the cache or switching.
        MainFpsModel = model;
        model.Transform.LocalPosition = fpsModelPositionOffsets;
        model.Transform.LocalEuler = fpsModelRotationOffsets;
        InitFpsModel(model);
        // The Fps side does not take over from the Tps side in a switch, so the equipment is
        // copied from the main Tps model here.
        if (mainTpsModel is { } main)
            model.SetEquipItems(main.EquipItems, main.SelectableWeaponSets, main.EquipWeaponSet, main.IsWeaponsSheathed);
        return model;
    }

    public void UpdatePassengingVehicle(VehicleType? vehicleType, byte seatIndex)
    {
        var dataId = vehicleType.Exists() ? vehicleType.DataId : 0;
        // The seat counts only inside a vehicle. Moving from seat 0 to seat 1 of the same vehicle
        // goes on, repeating seat 1 returns, and so does leaving when no vehicle is recorded.
        if (dataId == _dirtyVehicleDataId && (dataId == 0 || seatIndex == _dirtySeatIndex))
            return;
        _dirtyVehicleDataId = dataId;
        _dirtySeatIndex = dataId == 0 ? (byte)0 : seatIndex;
        if (mainTpsModel is not null)
            SwitchTpsModel(GetSeatModel(mainTpsModel, dataId, seatIndex));
        if (MainFpsModel is not null)
            SwitchFpsModel(GetSeatModel(MainFpsModel, dataId, seatIndex));
    }

    public void SetIsHide(byte setter, bool isHide)
    {
        _hideStates[setter] = isHide;
        UpdateVisibleState();
    }

    public void SetIsFps(bool isFps)
    {
        if (IsFps == isFps)
            return;
        IsFps = isFps;
        UpdateVisibleState();
    }

    public void UpdateVisibleState()
    {
        // IsHide is asked first, so a hidden character stays invisible whatever IsFps says.
        mainTpsModel?.SetVisibleState(
            IsHide ? GameEntityModel.EVisibleState.Invisible
            : IsFps ? GameEntityModel.EVisibleState.Fps
            : GameEntityModel.EVisibleState.Visible
        );
        if (MainFpsModel.Exists())
            MainFpsModel.GameObject.SetActive(IsFps);
    }

    /// <summary>
    /// Falls back to the main model when the vehicle has no entry, the entry has no seat models, or
    /// the seat lies beyond them: with two seat models, index 2 gives the main one.
    /// </summary>
    private static BaseCharacterModel GetSeatModel(BaseCharacterModel main, int vehicleDataId, byte seatIndex) =>
        main.CacheVehicleModels.TryGetValue(vehicleDataId, out var entry) && seatIndex < (entry.modelsForEachSeats?.Length ?? 0)
            ? entry.modelsForEachSeats![seatIndex]
            : main;
}
