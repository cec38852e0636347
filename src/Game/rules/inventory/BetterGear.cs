namespace Torvane;

/// <summary>Finds out whether something beats what somebody wears in its place.</summary>
internal static class BetterGear
{
    private const float Least = 0.5f; // of a point, as figures are shown

    public static float DamageOf(CharacterItem? item) =>
        item?.GetWeaponItem() is null ? 0 : item.GetDamageAmount() is var (_, damage) ? (damage.min + damage.max) / 2 : 0;

    public static float ArmorOf(CharacterItem? item) => item?.GetDefendItem() is null ? 0 : item.GetArmorAmount() is var (_, armor) ? armor : 0;

    /// <summary>
    /// It beats all that it would take off. Nobody is told to change his way of fighting for it, to give up his shield, or to fight with a tool.
    /// </summary>
    public static bool IsBetter(CharacterItem? thing, IPlayerCharacterData? player)
    {
        if (player is null || thing?.GetEquipmentItem() is not { } item || !item.CanEquip(player, thing.level, out _))
            return false;
        if (thing.GetWeaponItem() is { } weapon)
            return IsBetterWeapon(player, thing, weapon);
        if (thing.GetShieldItem() is not null)
            return IsBetterShield(player, thing);
        return thing.GetArmorItem() is { } armor && ArmorOf(thing) >= FindWorn(player, armor) + Least;
    }

    private static bool IsBetterWeapon(IPlayerCharacterData player, CharacterItem thing, IWeaponItem weapon)
    {
        var hands = player.EquipWeapons;
        return hands.rightHand.GetWeaponItem() is { } held
            && held.WeaponType == weapon.WeaponType
            && !Tools.IsTool(weapon.WeaponType)
            && Beats(hands.rightHand)
            && (hands.leftHand.IsEmptySlot()
                || player.ChooseHand(weapon) == InventoryType.EquipWeaponRight
                || hands.leftHand.GetWeaponItem() is not null && Beats(hands.leftHand));

        bool Beats(CharacterItem? other) => DamageOf(thing) >= DamageOf(other) + Least;
    }

    private static bool IsBetterShield(IPlayerCharacterData player, CharacterItem thing)
    {
        var hands = player.EquipWeapons;
        if (hands.leftHand.NotEmptySlot())
            return hands.leftHand.GetShieldItem() is not null && ArmorOf(thing) >= ArmorOf(hands.leftHand) + Least;
        return hands.rightHand.GetWeaponItem()?.GetEquipType() != WeaponItemEquipType.TwoHand
            && player.GetDatabase() is PlayerCharacter { LeftHandEquipItem: { } first }
            && first.IsShield();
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
