namespace Torvane;

/// <summary>What lies in a character's weapon sets, to be taken in hand at once, or else in his bag.</summary>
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

    /// <returns>The best weapon in his bag of the kind that he has in hand, or -1.</returns>
    public static int FindInBag(BasePlayerCharacterEntity character)
    {
        var (found, best) = (-1, float.NegativeInfinity);
        var kind = character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType;
        for (var i = 0; i < character.NonEquipItems.Count; i++)
        {
            var item = character.NonEquipItems[i];
            if (item.GetWeaponItem() is { } weapon && weapon.WeaponType == kind && IsForFights(character, item)
                && item.GetEquipmentItem()!.CanEquip(character, item.level, out _) && BetterGear.FindGainInDamage(character, item) is var gain && gain > best)
                (found, best) = (i, gain);
        }
        return found;
    }

    public static bool IsForFights(BasePlayerCharacterEntity character, CharacterItem item) =>
        IsReady(character, item) && !Tools.IsTool(item.GetWeaponItem()!.WeaponType);

    public static bool IsReady(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is { } weapon && (weapon.MaxDurability <= 0 || item.durability > 0) && HasAmmo(character, item);

    public static bool HasAmmo(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is not { WeaponType.RequireAmmoType: not null } || item.ammo > 0 || item.HasAmmoToReload(character);
}
