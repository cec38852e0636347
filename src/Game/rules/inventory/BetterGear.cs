namespace Torvane;

/// <summary>Finds out whether something beats what somebody wears in its place.</summary>
internal static class BetterGear
{
    private const float Least = 0.5f; // of a point, as figures are shown
    private const float LeastShare = 0.01f;

    /// <summary>
    /// How much more one blow does with it in hand than now, as the page of the character tells: 0.5 is half as much again. Points
    /// wouldn't fit beside the figure of the thing itself, which knows nothing of who strikes.
    /// </summary>
    public static float FindGainInDamage(ICharacterData player, CharacterItem thing)
    {
        var hands = player.EquipWeapons;
        if (thing.GetWeaponItem() is not { } weapon || IsSame(hands.rightHand) || IsSame(hands.leftHand))
            return 0;
        var known = player.GetCaches().GainsInDamage;
        if (!known.TryGetValue(thing, out var gain))
            known[thing] = gain = ToldDamage.OfBlow(player, player.FindHandsWith(thing, weapon)) / MathF.Max(ToldDamage.OfBlow(player, hands), 1) - 1;
        return gain;

        bool IsSame(CharacterItem held) => IsHeld(held, thing);
    }

    /// <summary>What the player himself does with it, as the page of his character says. Only that can be compared between two weapons.</summary>
    public static MinMaxFloat FindBlow(ICharacterData player, CharacterItem thing, IWeaponItem weapon) => ToldDamage.RangeOfBlow(
        player, IsHeld(player.EquipWeapons.rightHand, thing) || IsHeld(player.EquipWeapons.leftHand, thing) ? player.EquipWeapons : player.FindHandsWith(thing, weapon));

    private static bool IsHeld(CharacterItem held, CharacterItem thing) => held.NotEmptySlot() && held.id == thing.id;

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
            && (hands.leftHand.IsEmptySlot() || player.ChooseHand(weapon) == InventoryType.EquipWeaponRight || hands.leftHand.GetWeaponItem() is not null)
            && FindGainInDamage(player, thing) >= LeastShare;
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
