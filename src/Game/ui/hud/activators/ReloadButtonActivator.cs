/*
 * Shows its objects if the weapon in either hand has a required ammo type; an empty hand needs
 * none.
 */
namespace Torvane;

public partial class ReloadButtonActivator : ControlActivator
{
    protected override bool? IsPossible() =>
        Player is { } player ? NeedsAmmo(player.EquipWeapons.rightHand) || NeedsAmmo(player.EquipWeapons.leftHand) : null;

    private static bool NeedsAmmo(CharacterItem? weapon) => weapon?.GetWeaponItem()?.WeaponType?.RequireAmmoType is not null;
}
