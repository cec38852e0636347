namespace Torvane;

/// <summary>What the player wears or carries and could set gems into.</summary>
public partial class UINonEquipItems_WithSocket : UIOwnEquipment
{
    private SocketEnhancerItem? gem;

    /// <summary>Only what this one fits into.</summary>
    public void ShowFor(SocketEnhancerItem? newGem)
    {
        gem = newGem;
        if (GameObject.ActiveInHierarchy)
            UpdateOwningCharacterData();
    }

    public override void GenerateList() =>
        ShowWithWorn(list => UICharacterItemsUtils.GetFilteredListWithSocket(list, filterCategories, filterItemTypes, doNotShowEmptySlots)
            .FindAll(row => gem?.Fits(row.Value.GetItem()) != false));
}
