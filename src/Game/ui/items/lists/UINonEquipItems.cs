namespace Torvane;

/// <summary>The player's bag.</summary>
public partial class UINonEquipItems : UIOwnItems
{
    /// <summary>For a button.</summary>
    public void OnClickSort() =>
        GameInstance.ClientInventoryHandlers?.RequestSortItems(new() { asc = false }, ClientInventoryActions.ResponseSortItems);
}
