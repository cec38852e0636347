/*
 * Takes durability from equipment after a blow, by amounts that depend on how the blow turned out.
 * GetDecreaseDurabilityAmount chooses the losses, and its callers hand them on to the methods for
 * weapons, shields or worn items. These all go through DecreaseDurability, which only reports that
 * an item is to vanish. The caller then clears it in its own way: a hand becomes an empty slot,
 * while a worn item leaves the list.
 */
namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>
    /// A type without a case of its own, such as HpLeech, gets the normal losses.
    /// </summary>
    public void GetDecreaseDurabilityAmount(
        CombatAmountType combatAmountType,
        out float decreaseWeaponDurability,
        out float decreaseShieldDurability,
        out float decreaseArmorDurability
    )
    {
        (decreaseWeaponDurability, decreaseShieldDurability, decreaseArmorDurability) = combatAmountType switch
        {
            CombatAmountType.Miss => (missDecreaseWeaponDurability, missDecreaseShieldDurability, missDecreaseArmorDurability),
            CombatAmountType.CriticalDamage => (
                criticalDecreaseWeaponDurability,
                criticalDecreaseShieldDurability,
                criticalDecreaseArmorDurability
            ),
            CombatAmountType.BlockedDamage => (
                blockedDecreaseWeaponDurability,
                blockedDecreaseShieldDurability,
                blockedDecreaseArmorDurability
            ),
            _ => (normalDecreaseWeaponDurability, normalDecreaseShieldDurability, normalDecreaseArmorDurability),
        };
    }

    /// <summary>
    /// Each hand with a weapon loses the full amount, so a pair of weapons wears twice as much in
    /// total as one.
    /// </summary>
    public void DecreaseEquipWeaponsDurability(BaseCharacterEntity entity, float decreaseDurability) =>
        WearHands(entity, decreaseDurability, item => item.GetWeaponItem() is not null);

    public void DecreaseEquipShieldsDurability(BaseCharacterEntity entity, float decreaseDurability) =>
        WearHands(entity, decreaseDurability, item => item.GetShieldItem() is not null);

    public void DecreaseEquipItemsDurability(BaseCharacterEntity entity, float decreaseDurability)
    {
        // Runs backwards because RemoveAt moves later items down; going forwards would skip the
        // item after a destroyed one.
        for (var i = entity.EquipItems.Count - 1; i >= 0 && decreaseDurability > 0; i--)
        {
            // Without a maximum an item cannot wear. Passed on, its durability of 0 would count as
            // broken and might destroy it.
            if (entity.EquipItems[i].GetMaxDurability() <= 0)
                continue;
            var worn = DecreaseDurability(entity.EquipItems[i], decreaseDurability, out var destroy);
            if (destroy)
                entity.EquipItems.RemoveAt(i);
            else
                entity.EquipItems[i] = worn;
        }
    }

    public CharacterItem DecreaseDurability(CharacterItem characterItem, float decreaseDurability, out bool destroy)
    {
        destroy = false;
        if (characterItem.GetEquipmentItem() is not { } equipment)
            return characterItem;
        // With 3 left and a loss of 5 this is -2: 0 is stored, and destroy is set only if the item
        // has DestroyIfBroken.
        var left = characterItem.durability - decreaseDurability;
        destroy = left <= 0 && equipment.DestroyIfBroken;
        characterItem.durability = MathF.Max(0, left);
        return characterItem;
    }

    private void WearHands(BaseCharacterEntity entity, float decreaseDurability, Predicate<CharacterItem> wears)
    {
        var hands = entity.EquipWeapons;
        // Both hands are judged before either is changed, so the early return below covers the
        // pair.
        var (isRightWorn, isLeftWorn) = (Wears(hands.rightHand), Wears(hands.leftHand));
        // Writing them back sends them, totals the character again and dresses its model anew, and this runs with each hit.
        if (!isRightWorn && !isLeftWorn)
            return;
        if (isRightWorn)
            hands.rightHand = Wear(hands.rightHand);
        if (isLeftWorn)
            hands.leftHand = Wear(hands.leftHand);
        // Assigned once for both hands, as each assignment costs what is described above.
        entity.EquipWeapons = hands;

        bool Wears(CharacterItem item) => decreaseDurability > 0 && item.NotEmptySlot() && wears(item) && item.GetMaxDurability() > 0;

        CharacterItem Wear(CharacterItem item)
        {
            var worn = DecreaseDurability(item, decreaseDurability, out var destroy);
            return destroy ? CharacterItem.Empty : worn;
        }
    }
}
