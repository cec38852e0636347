using Brevant;

namespace Torvane;

/// <summary>Finds out whether something beats what the player wears in its place.</summary>
internal static class BetterGear
{
    private const float Least = 0.5f; // of a point, as figures are shown

    public static float DamageOf(CharacterItem? item) =>
        item?.GetWeaponItem() is null ? 0 : item.GetDamageAmount() is var (_, damage) ? (damage.min + damage.max) / 2 : 0;

    public static float ArmorOf(CharacterItem? item) => item?.GetDefendItem() is null ? 0 : item.GetArmorAmount() is var (_, armor) ? armor : 0;

    /// <summary>Nobody is told to change his way of fighting for it, or to fight with a tool.</summary>
    public static bool IsBetter(CharacterItem? thing)
    {
        if (GameInstance.PlayingCharacter is not { } player || thing?.GetEquipmentItem() is not { } item || !item.CanEquip(player, thing.level, out _))
            return false;
        if (thing.GetWeaponItem() is { } weapon)
            return !BrevantCharacterController.IsTool(weapon.WeaponType) && IsBetterWeapon(player, weapon, DamageOf(thing));
        if (thing.GetShieldItem() is not null)
            return player.EquipWeapons.leftHand.GetShieldItem() is not null && ArmorOf(thing) >= ArmorOf(player.EquipWeapons.leftHand) + Least;
        return thing.GetArmorItem() is { } armor && ArmorOf(thing) >= FindWorn(player, armor) + Least;
    }

    private static bool IsBetterWeapon(IPlayerCharacterData player, IWeaponItem weapon, float damage)
    {
        var isSuited = false;
        for (var i = 0; i < player.SelectableWeaponSets.Count; i++)
        {
            var held = player.SelectableWeaponSets[i].rightHand;
            if (held.GetWeaponItem() is not { } own || own.WeaponType?.DamageInfo.damageType != weapon.WeaponType?.DamageInfo.damageType)
                continue;
            if (damage < DamageOf(held) + Least)
                return false;
            isSuited = true;
        }
        return isSuited;
    }

    private static float FindWorn(IPlayerCharacterData player, IArmorItem armor)
    {
        for (var i = 0; i < player.EquipItems.Count; i++)
        {
            if (player.EquipItems[i].GetArmorItem()?.ArmorType == armor.ArmorType)
                return ArmorOf(player.EquipItems[i]);
        }
        return 0;
    }
}
