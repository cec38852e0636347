/*
 * Checks and spends the ammo of a weapon from one of two stores. An item with a capacity above
 * zero uses the count on the weapon itself, any other the character's supply of the required type
 * and tier. If no ammo type is required, the caller's validIfNoRequireAmmoType is the answer.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    public bool ValidateAmmo(CharacterItem? weapon, int amount, bool validIfNoRequireAmmoType)
    {
        if (weapon?.GetWeaponItem() is not { WeaponType.RequireAmmoType: { } ammoType } item)
            return validIfNoRequireAmmoType;
        return item.AmmoCapacity > 0 ? weapon.ammo >= amount : this.CountAmmos(ammoType, weapon.GetItem()!.tier) >= amount;
    }

    public bool DecreaseAmmos(
        CharacterItem? weapon,
        bool isLeftHand,
        int amount,
        out Dictionary<DamageElement, MinMaxFloat>? increaseDamageAmounts,
        bool validIfNoRequireAmmoType
    )
    {
        increaseDamageAmounts = null;
        if (weapon?.GetWeaponItem() is not { WeaponType.RequireAmmoType: { } ammoType } item)
            return validIfNoRequireAmmoType;
        if (item.AmmoCapacity < 1)
        {
            // Only this path can fill increaseDamageAmounts; it stays null for ammo loaded in the
            // weapon.
            if (!this.DecreaseAmmos(ammoType, weapon.GetItem()!.tier, amount, out increaseDamageAmounts))
                return false;
            this.FillEmptySlots();
            return true;
        }
        // Refused before anything changes: with 3 loaded and 5 asked, 3 remain.
        if (weapon.ammo < amount)
            return false;
        weapon.ammo -= amount;
        SetHandItem(isLeftHand, weapon);
        return true;
    }

    /// <summary>Puts it into the hand of the selected weapon set, and tells everybody.</summary>
    public void SetHandItem(bool isLeftHand, CharacterItem item)
    {
        var weapons = EquipWeapons;
        if (isLeftHand)
            weapons.leftHand = item;
        else
            weapons.rightHand = item;
        // The setter has to run, which changing the local alone would not bring about.
        EquipWeapons = weapons;
    }
}
