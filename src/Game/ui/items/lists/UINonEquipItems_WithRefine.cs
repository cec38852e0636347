namespace Torvane;

/// <summary>What the player carries and could refine.</summary>
public partial class UINonEquipItems_WithRefine : UIOwnItems
{
    /// <summary>What could be reforged, in its place.</summary>
    public bool overrideWithReforge;

    public override void GenerateList() => ShowRows(overrideWithReforge
        ? UICharacterItemsUtils.GetFilteredListWithReforge(LoadedList, filterCategories, filterItemTypes, doNotShowEmptySlots)
        : UICharacterItemsUtils.GetFilteredListWithRefine(LoadedList, filterCategories, filterItemTypes, doNotShowEmptySlots));
}
