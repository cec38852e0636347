/*
 * Describes what a weapon adds to equipment: type, damage, models for the off hand and the sheath,
 * ammo, sounds and firing. Attacking, reloading and charging each have their own move speed rate
 * and movement restriction.
 */
namespace Torvane;

public partial interface IWeaponItem : IEquipmentItem
{
    WeaponType? WeaponType { get; }
    EquipmentModel[] OffHandEquipmentModels { get; }
    EquipmentModel[] SheathModels { get; }
    EquipmentModel[] OffHandSheathModels { get; }
    DamageIncremental DamageAmount { get; }
    /// <summary>
    /// A bare range, unlike DamageAmount; the default weapon copies its damage range here.
    /// </summary>
    IncrementalMinMaxFloat HarvestDamageAmount { get; }
    float MoveSpeedRateWhileReloading { get; }
    float MoveSpeedRateWhileCharging { get; }
    float MoveSpeedRateWhileAttacking { get; }
    MovementRestriction MovementRestrictionWhileReloading { get; }
    MovementRestriction MovementRestrictionWhileCharging { get; }
    MovementRestriction MovementRestrictionWhileAttacking { get; }
    ActionRestriction AttackRestriction { get; }
    ActionRestriction ReloadRestriction { get; }
    int AmmoCapacity { get; }
    BaseWeaponAbility? WeaponAbility { get; }
    CrosshairSetting CrosshairSetting { get; }

    // One of several, drawn anew each time.
    AudioClipWithVolumeSettings? LaunchClip { get; }
    /// <summary>
    /// Two reads may give different clips, so a caller that needs the same one twice must keep it.
    /// </summary>
    AudioClipWithVolumeSettings? ReloadClip { get; }
    AudioClipWithVolumeSettings? ReloadedClip { get; }
    AudioClipWithVolumeSettings? EmptyClip { get; }

    FireType FireType { get; }
    Vector2 FireStagger { get; }
    byte FireSpread { get; }
    float ChargeDuration { get; }
    bool DestroyImmediatelyAfterFired { get; }
}
