/*
 * Carries the launch effects, transforms, authored events and level of one equipment model. Setup
 * ties it to a character model and a position and then sets the level, which reaches the subclass
 * through OnLevelChanged only when it differs. The character model calls the play methods for the
 * hand that holds this entity; PlayLaunch also picks random effects, while the others just raise
 * their event.
 */
namespace Torvane;

/// <summary>The model of a worn or wielded item: its muzzle, its effects, and how it looks as it is refined.</summary>
public abstract partial class BaseEquipmentEntity : Component, IPoolDescriptorCollection
{
    public GameEffect[] weaponLaunchEffects = [];
    public GameEffectPoolContainer[] poolingWeaponLaunchEffects = [];

    /// <summary>Missiles start here.</summary>
    public Transform? missileDamageTransform;
    public Transform? mainHandSupportTransform;
    public Transform? offHandSupportTransform;
    public AuthoredEvent onSetup = new();
    public AuthoredEvent onEnable = new();
    public AuthoredEvent onDisable = new();
    public AuthoredEvent onPlayLaunch = new();
    public AuthoredEvent onPlayReload = new();
    public AuthoredEvent onPlayReloaded = new();
    public AuthoredEvent onPlayCharge = new();

    private int level;

    public BaseCharacterModel? CharacterModel { get; private set; }

    public string EquipPosition { get; private set; } = "";

    public int Level
    {
        get => level;
        set
        {
            // The level starts at 0, so a first Setup with 0 does not reach OnLevelChanged; one
            // with 3 does, and a repeat with 3 does not.
            if (level == value)
                return;
            level = value;
            OnLevelChanged(value);
        }
    }

    /// <summary>
    /// OfType drops prefabs that are null or are no pool descriptor.
    /// </summary>
    public virtual IEnumerable<IPoolDescriptor> PoolDescriptors =>
        poolingWeaponLaunchEffects.Select(entry => entry.prefab).OfType<IPoolDescriptor>();

    public virtual void Setup(BaseCharacterModel? characterModel, string equipPosition, int level)
    {
        // Wearer and position are assigned before Level, so OnLevelChanged can already read them;
        // onSetup comes last and sees all three.
        CharacterModel = characterModel;
        EquipPosition = equipPosition;
        Level = level;
        onSetup.Invoke();
    }

    /// <summary>For tools: what flashes at launch does so where missiles start.</summary>
    public void SetMissileDamageTransformAsPoolingEffectsContainer()
    {
        // The ref loop writes into the array's own elements rather than into copies.
        foreach (ref var entry in poolingWeaponLaunchEffects.AsSpan())
            entry.container = missileDamageTransform;
    }

    protected override void OnEnabled()
    {
        // Effects that are part of the weapon are switched off each time it is enabled, so none
        // shows before a launch.
        foreach (var effect in weaponLaunchEffects)
            effect.GameObject.SetActive(false);
        onEnable.Invoke();
    }

    protected override void OnDisabled() => onDisable.Invoke();

    public virtual void PlayLaunch()
    {
        // A weapon that is not active in the scene plays nothing, and onPlayLaunch is not raised
        // either.
        if (!GameObject.ActiveInHierarchy)
            return;
        // One effect is drawn from each of the two lists on its own; the length checks keep the
        // draw away from an empty array.
        if (weaponLaunchEffects.Length > 0)
            weaponLaunchEffects[SharedRandom.Range(0, weaponLaunchEffects.Length)].Play();
        if (poolingWeaponLaunchEffects.Length > 0)
            poolingWeaponLaunchEffects[SharedRandom.Range(0, poolingWeaponLaunchEffects.Length)].GetInstance();
        onPlayLaunch.Invoke();
    }

    public virtual void PlayReload() => onPlayReload.Invoke();

    public virtual void PlayReloaded() => onPlayReloaded.Invoke();

    public virtual void PlayCharge() => onPlayCharge.Invoke();

    protected abstract void OnLevelChanged(int level);
}
