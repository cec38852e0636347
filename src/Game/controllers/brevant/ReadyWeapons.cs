namespace Torvane;

/// <summary>What lies in a character's weapon sets, to be taken in hand at once.</summary>
internal static class ReadyWeapons
{
    /// <returns>The first other set whose weapon will do.</returns>
    public static byte? FindOtherSet(BasePlayerCharacterEntity character, Func<BasePlayerCharacterEntity, CharacterItem, bool> willDo)
    {
        for (var i = 0; i < character.SelectableWeaponSets.Count; i++)
        {
            if (i != character.EquipWeaponSet && willDo(character, character.SelectableWeaponSets[i].rightHand))
                return (byte)i;
        }
        return null;
    }

    public static bool IsReady(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is { } weapon && (weapon.MaxDurability <= 0 || item.durability > 0) && HasAmmo(character, item);

    public static bool HasAmmo(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is not { WeaponType.RequireAmmoType: not null } || item.ammo > 0 || item.HasAmmoToReload(character);
}
