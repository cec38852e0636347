/*
 * Answers which weapon a character attacks with and how it affects damage and movement, and finds
 * and wears down tools by weapon type. Monsters are treated apart: their damage and attack speed
 * rate come from their database entry, and the remaining movement values are fixed, so no weapon
 * is read for them. The tool methods share IsTool as their test; TryReduceDurabilityByWeaponType
 * adds durability through IsSharpTool and stores whatever Wear returns.
 */
namespace Torvane;

/// <summary>What a character attacks with, and what that does to its movement.</summary>
public static partial class CharacterDataExtensions
{
    public static CharacterItem GetAvailableWeapon(this ICharacterData data, ref bool isLeftHand) =>
        data.GetCaches().GetAvailableWeapon(ref isLeftHand);

    public static DamageInfo GetWeaponDamageInfo(this ICharacterData data, ref bool isLeftHand)
    {
        // A character that isn't a monster must end up with a weapon item here, because the
        // overload reads its WeaponType.
        if (data is not BaseMonsterCharacterEntity)
            return data.GetWeaponDamageInfo(data.GetAvailableWeapon(ref isLeftHand).GetWeaponItem()!);
        isLeftHand = false;
        // Null is fine for a monster, as the overload then takes the damage from the database and
        // never reads the weapon.
        return data.GetWeaponDamageInfo(null!);
    }

    /// <summary>
    /// For anything but a monster, both weaponItem and its WeaponType must be set.
    /// </summary>
    public static DamageInfo GetWeaponDamageInfo(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity monster ? monster.CharacterDatabase.DamageInfo : weaponItem.WeaponType!.DamageInfo;

    /// <summary>
    /// Monsters get 1, a rate that leaves a multiplied speed as it is.
    /// </summary>
    public static float GetMoveSpeedRateWhileReloading(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity ? 1 : weaponItem.MoveSpeedRateWhileReloading;

    public static float GetMoveSpeedRateWhileCharging(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity ? 1 : weaponItem.MoveSpeedRateWhileCharging;

    public static float GetMoveSpeedRateWhileAttacking(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity monster
            ? monster.CharacterDatabase.MoveSpeedRateWhileAttacking
            : weaponItem.MoveSpeedRateWhileAttacking;

    public static MovementRestriction GetMovementRestrictionWhileReloading(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity ? MovementRestriction.None : weaponItem.MovementRestrictionWhileReloading;

    public static MovementRestriction GetMovementRestrictionWhileCharging(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity ? MovementRestriction.None : weaponItem.MovementRestrictionWhileCharging;

    public static MovementRestriction GetMovementRestrictionWhileAttacking(this ICharacterData data, IWeaponItem weaponItem) =>
        data is BaseMonsterCharacterEntity ? MovementRestriction.None : weaponItem.MovementRestrictionWhileAttacking;

    /// <summary>In the hands first, then in the bag.</summary>
    public static bool TryGetWeaponItemByType(
        this ICharacterData data,
        string weaponType,
        out CharacterItem? characterItem,
        bool checkDurability = false
    )
    {
        // The right hand comes before the left, and only the current set is looked at. A missing
        // set or hand stays in the sequence as null for IsTool to turn down.
        CharacterItem?[] hands = [data.EquipWeapons?.rightHand, data.EquipWeapons?.leftHand];
        characterItem = hands
            .Concat(data.NonEquipItems)
            .FirstOrDefault(item => IsTool(item, weaponType, 1) && (!checkDurability || item!.durability > 0));
        return characterItem is not null;
    }

    /// <summary>
    /// Wears down one tool at most and returns true once it has. Unlike the search above it goes
    /// through all the selectable sets, not just the current one, before it turns to the bag.
    /// </summary>
    public static bool TryReduceDurabilityByWeaponType(this ICharacterData data, string weaponType, int targetTier, float reduceAmount)
    {
        for (var i = 0; i < data.SelectableWeaponSets.Count; i++)
        {
            var set = data.SelectableWeaponSets[i];
            // The left hand is tried only if the right has no fitting tool, so a pair doesn't wear
            // together.
            var isRight = IsSharpTool(set.rightHand, weaponType, targetTier);
            if (!isRight && !IsSharpTool(set.leftHand, weaponType, targetTier))
                continue;
            if (isRight)
                set.rightHand = Wear(set.rightHand!, reduceAmount);
            else
                set.leftHand = Wear(set.leftHand!, reduceAmount);
            data.SelectableWeaponSets[i] = set; // written back, so that the owner sees the wear
            return true;
        }
        for (var i = 0; i < data.NonEquipItems.Count; i++)
        {
            if (!IsSharpTool(data.NonEquipItems[i], weaponType, targetTier))
                continue;
            // Wear may hand back an empty slot, so its result must be stored. The list keeps its
            // length either way.
            data.NonEquipItems[i] = Wear(data.NonEquipItems[i], reduceAmount);
            return true;
        }
        return false;
    }

    private static bool IsTool(CharacterItem? item, string weaponType, int minTier) =>
        item.NotEmptySlot()
        && item!.GetWeaponItem() is { } weapon
        && item.GetItem()!.tier >= minTier
        && weapon.WeaponType?.Id == weaponType;

    /// <summary>
    /// Broken tools are passed over, so wear goes to the next one that still has durability.
    /// </summary>
    private static bool IsSharpTool(CharacterItem? item, string weaponType, int minTier) =>
        IsTool(item, weaponType, minTier) && item!.durability > 0;

    /// <summary>
    /// Changes the given entry and returns what belongs in its place. A durability of 5 worn by 2
    /// leaves 3; one of 2 reaches 0, and the item then becomes an empty slot if DestroyIfBroken is
    /// set, or else stays as a broken item.
    /// </summary>
    private static CharacterItem Wear(CharacterItem item, float reduceAmount)
    {
        item.durability -= reduceAmount;
        return item.durability <= 0 && item.GetEquipmentItem()!.DestroyIfBroken ? CharacterItem.CreateEmptySlot() : item;
    }
}
