/*
 * Answers what lies in the right and left hand of a weapon set, with null allowed for the set
 * itself. The emptiness checks rest on IsEmptySlot of the item, and the Get methods ask them
 * first, so a missing set or an empty hand gives null instead of an exception. IsDiffer compares
 * two sets hand by hand.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public static partial class CharacterRelatesDataExtensions
{
    /// <summary>
    /// The attribute tells the compiler that after a false result the set isn't null, which is why
    /// the getters below can read the hand without a check of their own.
    /// </summary>
    public static bool IsEmptyRightHandSlot([NotNullWhen(false)] this EquipWeapons? equipWeapons) =>
        equipWeapons is null || equipWeapons.rightHand.IsEmptySlot();

    public static bool IsEmptyLeftHandSlot([NotNullWhen(false)] this EquipWeapons? equipWeapons) => equipWeapons is null || equipWeapons.leftHand.IsEmptySlot();

    public static bool NotEmptyRightHandSlot([NotNullWhen(true)] this EquipWeapons? equipWeapons) => !equipWeapons.IsEmptyRightHandSlot();

    public static bool NotEmptyLeftHandSlot([NotNullWhen(true)] this EquipWeapons? equipWeapons) => !equipWeapons.IsEmptyLeftHandSlot();

    public static bool IsDiffer(this EquipWeapons? data, EquipWeapons? anotherData, out bool rightIsDiffer, out bool leftIsDiffer)
    {
        if (data is null || anotherData is null)
        {
            // A set against null differs in both hands, even if its hands are empty; null against
            // null differs in neither.
            rightIsDiffer = leftIsDiffer = data is not null || anotherData is not null;
            return rightIsDiffer;
        }
        // Hands are compared by the id of their items, so a changed amount with the same id is no
        // difference. Both are worked out before the result is combined, because callers get each
        // answer separately.
        rightIsDiffer = data.rightHand.IsDiffer(anotherData.rightHand);
        leftIsDiffer = data.leftHand.IsDiffer(anotherData.leftHand);
        return rightIsDiffer || leftIsDiffer;
    }

    public static BaseItem? GetRightHandItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyRightHandSlot() ? equipWeapons.rightHand.GetItem() : null;

    public static IEquipmentItem? GetRightHandEquipmentItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyRightHandSlot() ? equipWeapons.rightHand.GetEquipmentItem() : null;

    public static IWeaponItem? GetRightHandWeaponItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyRightHandSlot() ? equipWeapons.rightHand.GetWeaponItem() : null;

    public static BaseItem? GetLeftHandItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyLeftHandSlot() ? equipWeapons.leftHand.GetItem() : null;

    public static IEquipmentItem? GetLeftHandEquipmentItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyLeftHandSlot() ? equipWeapons.leftHand.GetEquipmentItem() : null;

    public static IWeaponItem? GetLeftHandWeaponItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyLeftHandSlot() ? equipWeapons.leftHand.GetWeaponItem() : null;

    public static IShieldItem? GetLeftHandShieldItem(this EquipWeapons? equipWeapons) =>
        equipWeapons.NotEmptyLeftHandSlot() ? equipWeapons.leftHand.GetShieldItem() : null;
}
