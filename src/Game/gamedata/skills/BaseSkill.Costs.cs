/*
 * Checks and takes the items and ammunition that one use of a skill costs. Both lists hold
 * alternatives: one sufficient entry pays, and the first in order is taken. The Decrease methods
 * call the matching HasEnough method to choose that entry, except for weapon-based ammunition,
 * which the character handles itself.
 */
namespace Torvane;

// The items and the ammunition that a use takes.
public abstract partial class BaseSkill
{
    /// <summary>Finds the first of the alternatives that the character has enough of.</summary>
    public bool HasEnoughItems(BaseCharacterEntity character, out int itemDataId, out int amount)
    {
        (itemDataId, amount) = (0, 0);
        // With 5 of A or 2 of B required and 3 of A and 2 of B carried, A fails and B is returned
        // with amount 2.
        foreach (var required in requireItems)
        {
            if (required.item.Exists() && character.CountNonEquipItems(required.item.DataId) >= required.amount)
            {
                (itemDataId, amount) = (required.item.DataId, required.amount);
                return true;
            }
        }
        // An empty list costs nothing and succeeds with id and amount 0. A list with entries of
        // which none suffices fails.
        return requireItems.Length == 0;
    }

    public bool HasEnoughAmmos(BaseCharacterEntity character, bool isLeftHand, out AmmoType? ammoType, out int amount)
    {
        (ammoType, amount) = (null, 0);
        switch (requireAmmoType)
        {
            case RequireAmmoType.BasedOnWeapon:
                // The type and amount stay null and 0 here, even on success, because the weapon
                // determines its own ammunition.
                return character.ValidateAmmo(character.GetAvailableWeapon(ref isLeftHand), requireAmmoAmount, false);
            case RequireAmmoType.BasedOnSkill:
                foreach (var required in requireAmmos)
                {
                    // Ammunition is counted for the skill's tier, the same tier that DecreaseAmmos
                    // takes it from.
                    if (required.ammoType.Exists() && character.CountAmmos(required.ammoType, Tier) >= required.amount)
                    {
                        (ammoType, amount) = (required.ammoType, required.amount);
                        return true;
                    }
                }
                return requireAmmos.Length == 0;
            default:
                return true;
        }
    }

    public bool DecreaseItems(BaseCharacterEntity character)
    {
        if (!HasEnoughItems(character, out var itemDataId, out var amount))
            return false;
        // Covers both an empty list and a chosen entry that asks for 0.
        if (amount == 0)
            return true;
        if (!character.DecreaseItems(itemDataId, amount))
            return false;
        // Slots are tidied after the items were really taken; a failed decrease returns before
        // this.
        character.FillEmptySlots();
        return true;
    }

    public bool DecreaseAmmos(
        BaseCharacterEntity character, bool isLeftHand, out Dictionary<DamageElement, MinMaxFloat>? increaseDamageAmounts)
    {
        increaseDamageAmounts = null;
        switch (requireAmmoType)
        {
            case RequireAmmoType.BasedOnWeapon:
                // The hand is passed by reference and may change here, so the weapon must be
                // fetched before isLeftHand is used below.
                var weapon = character.GetAvailableWeapon(ref isLeftHand);
                return character.DecreaseAmmos(weapon, isLeftHand, requireAmmoAmount, out increaseDamageAmounts, false);
            case RequireAmmoType.BasedOnSkill:
                if (!HasEnoughAmmos(character, isLeftHand, out var ammoType, out var amount))
                    return false;
                // Succeeds without taking anything, and increaseDamageAmounts stays null, so
                // callers must accept null along with true.
                if (ammoType is null || amount == 0)
                    return true;
                if (!character.DecreaseAmmos(ammoType, Tier, amount, out increaseDamageAmounts))
                    return false;
                character.FillEmptySlots();
                return true;
            default:
                return true;
        }
    }
}
