namespace Torvane;

/// <summary>What the player wears or carries and could set gems into.</summary>
public partial class UINonEquipItems_WithSocket : UIOwnEquipment
{
    public override void GenerateList() =>
        ShowWithWorn(list => UICharacterItemsUtils.GetFilteredListWithSocket(list, filterCategories, filterItemTypes, doNotShowEmptySlots));
}
