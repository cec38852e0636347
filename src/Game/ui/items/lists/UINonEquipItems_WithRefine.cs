namespace Torvane;

/// <summary>What the player wears or carries and could refine.</summary>
public partial class UINonEquipItems_WithRefine : UIOwnEquipment
{
    /// <summary>What could be reforged, in its place. That is only done with what isn't worn.</summary>
    public bool overrideWithReforge;

    public override void GenerateList()
    {
        if (overrideWithReforge)
            ShowRows(UICharacterItemsUtils.GetFilteredListWithReforge(LoadedList, filterCategories, filterItemTypes, doNotShowEmptySlots));
        else
            ShowWithWorn(list => UICharacterItemsUtils.GetFilteredListWithRefine(list, filterCategories, filterItemTypes, doNotShowEmptySlots)
                .FindAll(row => row.Value.GetItem() is not { MaxLevel: 0 })); // what a beginner has never gets better
    }
}
