namespace Torvane;

public partial class PlayerCharacter
{
    /// <summary>Takes away what a new character couldn't wear together.</summary>
    public override bool Validate()
    {
        var (right, left, armor) = (rightHandEquipItem, leftHandEquipItem, armorItems.ToArray());
        ValidateHands();
        ValidateArmor();
        var isChanged = right != rightHandEquipItem || left != leftHandEquipItem || !armor.AsSpan().SequenceEqual(armorItems);
        return isChanged || base.Validate();
    }

    private void ValidateHands()
    {
        var right = AsWeapon(rightHandEquipItem);
        if (rightHandEquipItem.Exists() && right?.WeaponType is null)
            ClearHand(ref rightHandEquipItem, "Right hand equipment is not weapon.");
        if (!leftHandEquipItem.Exists())
            return;
        var left = AsWeapon(leftHandEquipItem);
        var isShield = leftHandEquipItem.IsShield();
        if (left?.WeaponType is null && !isShield)
            ClearHand(ref leftHandEquipItem, "Left hand equipment is not weapon or shield.");
        else if (right is not null)
            ValidatePair(right, left, isShield);
        if (left?.GetEquipType() is WeaponItemEquipType.MainHandOnly or WeaponItemEquipType.TwoHand)
            ClearHand(ref leftHandEquipItem, "Left hand weapon cannot be `MainHandOnly` or `TwoHand` item.");
        if (right?.GetEquipType() is WeaponItemEquipType.OffHandOnly)
            ClearHand(ref rightHandEquipItem, "Right hand weapon cannot be `OffHandOnly` item.");
    }

    private void ValidatePair(IWeaponItem right, IWeaponItem? left, bool isShield)
    {
        if (isShield && right.GetEquipType() == WeaponItemEquipType.TwoHand)
            ClearHand(ref leftHandEquipItem, "Cannot set left hand equipment because it's equipping `TwoHand` item.");
        else if (left is null)
            return;
        else if (right.GetEquipType() != WeaponItemEquipType.DualWieldable)
            ClearHand(ref leftHandEquipItem, "Cannot set left hand equipment because it isn't equipping `DualWieldable` item.");
        else if (left.GetEquipType() == WeaponItemEquipType.OffHandOnly)
            ClearHand(ref rightHandEquipItem, "Cannot set right hand equipment because it's equipping `OffHandOnly` item.");
    }

    // The first piece for each place on the body stays.
    private void ValidateArmor()
    {
        var taken = new HashSet<string>();
        for (var i = 0; i < armorItems.Length; i++)
        {
            if (armorItems[i].Exists() && !(armorItems[i].IsArmor() && taken.Add((armorItems[i] as IArmorItem).GetEquipPosition())))
                armorItems[i] = null;
        }
    }

    private static IWeaponItem? AsWeapon(BaseItem? item) => item.IsWeapon() ? item as IWeaponItem : null;

    private static void ClearHand(ref BaseItem? hand, string reason)
    {
        Log.Warning(reason);
        hand = null;
    }
}
