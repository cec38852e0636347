/*
 * Keeps the equipment entities held in the right and left hand and passes weapon effects on to
 * them. The pair lives on the main model, so a seat model reads and writes the same values as the
 * model it belongs to. The play methods pick a hand through GetHand and do nothing when that hand
 * is empty.
 */
namespace Torvane;

/// <summary>What it holds in its hands.</summary>
public abstract partial class BaseCharacterModel
{
    private BaseEquipmentEntity? cacheRightHandEquipmentEntity;
    private BaseEquipmentEntity? cacheLeftHandEquipmentEntity;

    public BaseEquipmentEntity? CacheRightHandEquipmentEntity
    {
        // Main is this model itself while MainModel is null, so a value set that early lands in
        // this model's own field.
        get => Main.cacheRightHandEquipmentEntity;
        set => Main.cacheRightHandEquipmentEntity = value;
    }

    public BaseEquipmentEntity? CacheLeftHandEquipmentEntity
    {
        get => Main.cacheLeftHandEquipmentEntity;
        set => Main.cacheLeftHandEquipmentEntity = value;
    }

    public BaseEquipmentEntity? GetRightHandEquipmentEntity() => CacheRightHandEquipmentEntity;

    public BaseEquipmentEntity? GetLeftHandEquipmentEntity() => CacheLeftHandEquipmentEntity;

    public Transform? GetRightHandMissileDamageTransform() => CacheRightHandEquipmentEntity?.missileDamageTransform;

    public Transform? GetLeftHandMissileDamageTransform() => CacheLeftHandEquipmentEntity?.missileDamageTransform;

    public void PlayEquippedWeaponLaunch(bool isLeftHand) => GetHand(isLeftHand)?.PlayLaunch();

    public void PlayEquippedWeaponReload(bool isLeftHand) => GetHand(isLeftHand)?.PlayReload();

    public void PlayEquippedWeaponReloaded(bool isLeftHand) => GetHand(isLeftHand)?.PlayReloaded();

    public void PlayEquippedWeaponCharge(bool isLeftHand) => GetHand(isLeftHand)?.PlayCharge();

    private BaseEquipmentEntity? GetHand(bool isLeftHand) => isLeftHand ? CacheLeftHandEquipmentEntity : CacheRightHandEquipmentEntity;
}
