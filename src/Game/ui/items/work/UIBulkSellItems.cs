namespace Torvane;

public partial class UIBulkSellItems : UIBulkItems
{
    /// <summary>For a button.</summary>
    public void OnClickSellItems() =>
        GameInstance.ClientInventoryHandlers?.RequestSellItems(
            new() { selectedIndexes = SelectedIndexes }, ClientInventoryActions.ResponseSellItems);

    protected override void ShowReturns(List<(CharacterItem Item, int Amount)> items) =>
        ShowGold(items.Sum(entry => (long)(entry.Item.GetItem()?.SellPrice ?? 0) * entry.Amount));
}
