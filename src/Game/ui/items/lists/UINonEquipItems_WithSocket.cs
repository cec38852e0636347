namespace Torvane;

/// <summary>What the player carries and could set gems into.</summary>
public partial class UINonEquipItems_WithSocket : UIOwnItems
{
    public override void GenerateList() =>
        ShowRows(UICharacterItemsUtils.GetFilteredListWithSocket(LoadedList, filterCategories, filterItemTypes, doNotShowEmptySlots));
}
