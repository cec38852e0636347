/*
 * Holds the movement, death and active state of a character's model and hands it on when another
 * model takes over. OnCreated either joins a CharacterModelManager found above it or makes the
 * model its own main one and switches to it. InitCacheData builds the lookups of a main model and
 * ties its seat models to it, which then reach the vehicle lookup through Main. SwitchModel
 * carries state, equipment and buffs over from the previous model, and subclasses hook into it
 * through the OnSwitch methods.
 */
namespace Torvane;

/// <summary>
/// How a character looks and moves. A character can have several models, for its seats on vehicles and before the
/// player's own eyes; those of one character share what hangs on the main one.
/// </summary>
public abstract partial class BaseCharacterModel
    : GameEntityModel, IMoveableModel, IHittableModel, IJumppableModel, IPickupableModel, IDeadableModel
{
    private const float FlashSeconds = 0.28f; // the glow of what is hurt fades with it

    public GameObject[] activateObjectsWhenSwitchModel = [];
    public GameObject[] deactivateObjectsWhenSwitchModel = [];
    public VehicleCharacterModel[] vehicleModels = [];
    public EquipmentContainer[] equipmentContainers = [];
    public bool setEquipmentLayerFollowEntity = true;
    public int equipmentLayer;

    [RunTime] public UpdateEquipmentModelsDelegate? onBeforeUpdateEquipmentModels;

    /// <summary>
    /// Keyed by the DataId of the vehicle type and filled by InitCacheData. Read it through
    /// CacheVehicleModels, which goes to the main model, because a seat model's own copy is not the
    /// shared one.
    /// </summary>
    private Dictionary<int, VehicleCharacterModel> cacheVehicleModels = [];
    private bool _isCacheDataInitialized;

    public BaseCharacterModel? MainModel { get; internal set; }

    /// <summary>
    /// False while MainModel is still null, although Main already falls back to this model then.
    /// </summary>
    public bool IsMainModel => MainModel == this;

    public bool IsActiveModel { get; protected set; }

    public bool IsTpsModel { get; internal set; }

    public bool IsFpsModel { get; internal set; }

    public CharacterModelManager? Manager { get; protected set; }

    public bool IsDead { get; protected set; }

    public float MoveAnimationSpeedMultiplier { get; protected set; }

    public MovementState MovementState { get; protected set; }

    /// <summary>Both hands are needed, so weapons are where they are when sheathed.</summary>
    private bool IsSwimming => MovementState.Has(MovementState.IsUnderWater);

    public ExtraMovementState ExtraMovementState { get; protected set; }

    public Vector2 Direction2D { get; protected set; }

    public bool IsFreezeAnimation { get; protected set; }

    public Dictionary<int, VehicleCharacterModel> CacheVehicleModels => Main.cacheVehicleModels;

    /// <summary>
    /// The IsMainModel test ends the recursion: a main model refers to itself, so without the test
    /// this getter would call itself forever.
    /// </summary>
    public override Dictionary<string, EffectContainer> CacheEffectContainers =>
        IsMainModel || MainModel is null ? base.CacheEffectContainers : MainModel.CacheEffectContainers;

    private BaseCharacterModel Main => MainModel ?? this;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Inactive parents are searched too, so a model below a switched-off object still finds
        // its manager. The manager then decides on the cache and the first switch, hence the early
        // return.
        if (GameObject.GetInParent<CharacterModelManager>(includeInactive: true) is { } manager)
        {
            Join(manager);
            return;
        }
        MainModel = this;
        InitCacheData();
        SwitchModel(null);
    }

    /// <summary>
    /// Reached from OnCreated, or later from the manager's EntityAwake for a model that had already
    /// made itself its own main one; InitTpsModel then sets MainModel anew.
    /// </summary>
    internal void Join(CharacterModelManager manager)
    {
        Manager = manager;
        CacheEntity = manager.Entity;
        manager.InitTpsModel(this);
    }

    internal void InitCacheData()
    {
        // The lookups are built once; a second call leaves them as they are, so vehicleModels and
        // equipmentContainers must be complete before the first.
        if (_isCacheDataInitialized)
            return;
        _isCacheDataInitialized = true;
        cacheVehicleModels = [];
        foreach (var entry in vehicleModels)
        {
            if (!entry.vehicleType.Exists())
                continue;
            // Seats take the flags as they stand at this moment, which is why InitTpsModel and
            // InitFpsModel set them before they call here.
            foreach (var seat in entry.modelsForEachSeats ?? [])
                (seat.MainModel, seat.IsTpsModel, seat.IsFpsModel) = (this, IsTpsModel, IsFpsModel);
            // A later entry for the same vehicle type replaces an earlier one, whereas of two
            // equipment containers with the same socket name the first is kept.
            cacheVehicleModels[entry.vehicleType.DataId] = entry;
        }
        cacheEquipmentModelContainers = [];
        foreach (var container in equipmentContainers)
            cacheEquipmentModelContainers.TryAdd(container.equipSocket ?? "", container);
        cacheEffects.Clear();
    }

    /// <summary>This model takes over from another, as it stood.</summary>
    public virtual void SwitchModel(BaseCharacterModel? previousModel)
    {
        // The old model is put away before the new one sets up its objects. An object listed by
        // both therefore ends as the new model wants it, since UpdateObjectsWhenSwitch runs last.
        if (previousModel is not null)
        {
            previousModel.IsActiveModel = false;
            previousModel.OnSwitchingToAnotherModel();
            previousModel.RevertObjectsWhenSwitch();
        }
        OnSwitchingToThisModel();
        // Defaults must come before the copying below, as they reset death, speed, direction and
        // movement state and would wipe out what was taken over. Without a previous model they
        // simply remain.
        SetDefaultAnimations();
        if (previousModel is not null)
        {
            // The state is copied straight into the properties, so SetIsDead and SetMovementState
            // do not run. It is in place before SetEquipItems, so IsSwimming already answers for
            // the movement taken over.
            IsDead = previousModel.IsDead;
            MoveAnimationSpeedMultiplier = previousModel.MoveAnimationSpeedMultiplier;
            (IsFreezeAnimation, Direction2D) = (previousModel.IsFreezeAnimation, previousModel.Direction2D);
            (ExtraMovementState, MovementState) = (previousModel.ExtraMovementState, previousModel.MovementState);
            PlayMoveAnimation();
        }
        // Without a previous model, this model's own items and buffs are applied to it again.
        var source = previousModel ?? this;
        SetEquipItems(source.EquipItems, source.SelectableWeaponSets, source.EquipWeaponSet, source.IsWeaponsSheathed);
        SetBuffs(source.Buffs);
        // Set only now, so OnSwitchedToThisModel finds it true, while the equipment and buffs
        // above were applied before it.
        IsActiveModel = true;
        UpdateObjectsWhenSwitch();
        OnSwitchedToThisModel();
        previousModel?.OnSwitchedToAnotherModel();
    }

    protected virtual void OnSwitchingToAnotherModel() { }

    protected virtual void OnSwitchedToAnotherModel() { }

    protected virtual void OnSwitchingToThisModel() { }

    protected virtual void OnSwitchedToThisModel() { }

    public void UpdateObjectsWhenSwitch() =>
        activateObjectsWhenSwitchModel.SetActive(true, otherwise: deactivateObjectsWhenSwitchModel);

    public void RevertObjectsWhenSwitch() =>
        deactivateObjectsWhenSwitchModel.SetActive(true, otherwise: activateObjectsWhenSwitchModel);

    public virtual void SetDefaultAnimations()
    {
        MoveAnimationSpeedMultiplier = 1;
        IsDead = IsFreezeAnimation = false;
        MovementState = MovementState.IsGrounded;
        ExtraMovementState = ExtraMovementState.None;
        Direction2D = new Vector2(0, -1);
        PlayMoveAnimation();
    }

    public virtual void SetIsDead(bool isDead) => IsDead = isDead;

    public virtual void SetMoveAnimationSpeedMultiplier(float moveAnimationSpeedMultiplier) =>
        MoveAnimationSpeedMultiplier = moveAnimationSpeedMultiplier;

    public virtual void SetMovementState(MovementState movementState, ExtraMovementState extraMovementState, Vector2 direction2D, bool isFreezeAnimation)
    {
        // Read before MovementState is overwritten, because IsSwimming is derived from it. Going
        // from ground to water turns it from false to true and updates the equipment models;
        // moving on under water leaves it true and skips that work.
        var wasSwimming = IsSwimming;
        (IsFreezeAnimation, ExtraMovementState) = (isFreezeAnimation, extraMovementState);
        (MovementState, Direction2D) = (movementState, direction2D);
        if (wasSwimming != IsSwimming)
            UpdateEquipmentModels();
        PlayMoveAnimation();
    }

    public virtual void PlayHitAnimation() => Flash(FlashSeconds);

    /// <summary>Its movements stand still for so long and then go on.</summary>
    public virtual void Hold(float seconds) { }

    public virtual float GetJumpAnimationDuration() => 0;

    public virtual void PlayJumpAnimation() { }

    public virtual void PlayPickupAnimation() { }
}
