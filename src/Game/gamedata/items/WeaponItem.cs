/*
 * Describes a weapon: its type, damage, models, restrictions, sounds and way of firing, held in
 * public fields with properties over them. Some properties do more than read: WeaponType fills in
 * the default type, and the clip properties draw at random. GetAmmoIcon keeps the picture it
 * finds, and PrepareRelatesData registers what the weapon refers to.
 */
using Engine.Pictures;

namespace Torvane;

public partial class WeaponItem : BaseEquipmentItem, IWeaponItem
{
    /// <summary>Found by itself if none is given.</summary>
    public Sprite? ammoSprite;

    public EquipmentModel[] offHandEquipmentModels = [];
    public EquipmentModel[] sheathModels = [];
    public EquipmentModel[] offHandSheathModels = [];
    /// <summary>
    /// May be empty; read WeaponType instead, which fills it in.
    /// </summary>
    public WeaponType? weaponType;
    /// <summary>
    /// SetWeaponRandomBonus takes its base amount as the measure for the damage rolls.
    /// </summary>
    public DamageIncremental damageAmount;
    public IncrementalMinMaxFloat harvestDamageAmount;
    public float moveSpeedRateWhileReloading = 1;
    public float moveSpeedRateWhileCharging = 1;
    /// <summary>
    /// Starts at 0, unlike the rates for reloading and charging, which start at 1.
    /// </summary>
    public float moveSpeedRateWhileAttacking;
    public MovementRestriction movementRestrictionWhileReloading;
    public MovementRestriction movementRestrictionWhileCharging;
    public MovementRestriction movementRestrictionWhileAttacking;
    public ActionRestriction attackRestriction;
    public ActionRestriction reloadRestriction;

    /// <summary>Rounds of a full magazine. Without one, each shot takes its ammunition from the inventory.</summary>
    public int ammoCapacity;

    public BaseWeaponAbility? weaponAbility;
    public CrosshairSetting crosshairSetting;

    // One of each is drawn every time.
    public AudioClipWithVolumeSettings[] launchClipSettings = [];
    public AudioClipWithVolumeSettings[] reloadClipSettings = [];
    public AudioClipWithVolumeSettings[] reloadedClipSettings = [];
    public AudioClipWithVolumeSettings[] emptyClipSettings = [];

    public FireType fireType = FireType.SingleFire;
    public Vector2 fireStagger;

    /// <summary>How many more than one an attack launches.</summary>
    public byte fireSpread;

    public float chargeDuration;
    public bool destroyImmediatelyAfterFired;

    public override string TypeTitle
    {
        get
        {
            // Asks the property, so an empty type has been replaced by the default if there is
            // one; the error is left for when neither exists.
            if (WeaponType.Exists())
                return WeaponType.Title;
            Log.Error(TextFormat.Format("weapon {0} weapon type not found.", DefaultTitle));
            return "";
        }
    }

    public override ItemType ItemType => ItemType.Weapon;

    public WeaponType? WeaponType
    {
        get
        {
            // The default is stored in the field, so later reads find it there. Before
            // GameInstance.Singleton exists nothing is stored, and the next read tries again.
            if (!weaponType.Exists() && GameInstance.Singleton.Exists())
                weaponType = GameInstance.Singleton.DefaultWeaponType;
            return weaponType;
        }
        set => weaponType = value;
    }

    public EquipmentModel[] OffHandEquipmentModels { get => offHandEquipmentModels; set => offHandEquipmentModels = value; }

    public EquipmentModel[] SheathModels { get => sheathModels; set => sheathModels = value; }

    public EquipmentModel[] OffHandSheathModels { get => offHandSheathModels; set => offHandSheathModels = value; }

    public DamageIncremental DamageAmount => damageAmount;

    public IncrementalMinMaxFloat HarvestDamageAmount => harvestDamageAmount;

    public float MoveSpeedRateWhileReloading => moveSpeedRateWhileReloading;

    public float MoveSpeedRateWhileCharging => moveSpeedRateWhileCharging;

    public float MoveSpeedRateWhileAttacking => moveSpeedRateWhileAttacking;

    public MovementRestriction MovementRestrictionWhileReloading => movementRestrictionWhileReloading;

    public MovementRestriction MovementRestrictionWhileCharging => movementRestrictionWhileCharging;

    public MovementRestriction MovementRestrictionWhileAttacking => movementRestrictionWhileAttacking;

    public ActionRestriction AttackRestriction => attackRestriction;

    public ActionRestriction ReloadRestriction => reloadRestriction;

    public int AmmoCapacity => ammoCapacity;

    public BaseWeaponAbility? WeaponAbility => weaponAbility;

    public CrosshairSetting CrosshairSetting => crosshairSetting;

    /// <summary>
    /// Drawn anew at each read, so keep the result if the same clip is needed twice.
    /// </summary>
    public AudioClipWithVolumeSettings? LaunchClip => AnyOf(launchClipSettings);

    public AudioClipWithVolumeSettings? ReloadClip => AnyOf(reloadClipSettings);

    public AudioClipWithVolumeSettings? ReloadedClip => AnyOf(reloadedClipSettings);

    public AudioClipWithVolumeSettings? EmptyClip => AnyOf(emptyClipSettings);

    public FireType FireType => fireType;

    public Vector2 FireStagger => fireStagger;

    public byte FireSpread => fireSpread;

    public float ChargeDuration => chargeDuration;

    public bool DestroyImmediatelyAfterFired => destroyImmediatelyAfterFired;

    /// <summary>The picture of the ammunition of the weapon's own tier.</summary>
    public Sprite? GetAmmoIcon()
    {
        // A given picture is returned even for a weapon without a magazine.
        if (ammoSprite.Exists())
            return ammoSprite;
        // With a capacity of 0 no search is made. A picture that is found is kept in ammoSprite;
        // if none is, the next call searches again.
        return ammoCapacity < 1 ? null : ammoSprite = this.FindAmmo()?.Icon;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddDamageElements([damageAmount]);
        GameInstance.AddPoolingWeaponLaunchEffects(offHandEquipmentModels);
        // The property, not the field: a weapon without a type registers the default one.
        GameInstance.AddWeaponTypes([WeaponType]);
        GameInstance.MigrateEquipmentEntities(offHandEquipmentModels);
    }

    /// <summary>
    /// An empty array gives null. Range has to leave out its upper bound, since clips.Length is no
    /// valid index: three clips take 0 to 2.
    /// </summary>
    private static AudioClipWithVolumeSettings? AnyOf(AudioClipWithVolumeSettings[] clips) =>
        clips.Length == 0 ? null : clips[SharedRandom.Range(0, clips.Length)];
}
