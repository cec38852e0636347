/*
 * Prepares a character's weapon sets and finds worn armour by position and slot index, both by
 * changing or scanning the character's own lists.
 */
namespace Torvane;

public static partial class CharacterDataExtensions
{
    /// <summary>Makes sure that the set exists; the owner's copy gets it from the server.</summary>
    public static void FillWeaponSetsIfNeeded(this ICharacterData data, byte equipWeaponSet)
    {
        if (data is BaseGameEntity { IsServer: false })
        {
            Log.Warning("[FillWeaponSetsIfNeeded] Client can't fill weapon sets");
            return;
        }
        // Runs until the index itself is valid: with one set present and index 2, two are added.
        while (data.SelectableWeaponSets.Count <= equipWeaponSet)
            data.SelectableWeaponSets.Add(new EquipWeapons());
    }

    public static int IndexOfEquipItemByEquipPosition(this ICharacterData data, string equipPosition, byte equipSlotIndex)
    {
        if (string.IsNullOrEmpty(equipPosition))
            return -1;
        for (var i = 0; i < data.EquipItems.Count; i++)
        {
            var entry = data.EquipItems[i];
            // Both must match, since several pieces can share one position and differ only in
            // their slot index.
            if (entry.equipSlotIndex == equipSlotIndex && entry.GetArmorItem()?.GetEquipPosition() == equipPosition)
                return i;
        }
        return -1;
    }
}
