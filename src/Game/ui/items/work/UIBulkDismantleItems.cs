/*
 * Shows what several things chosen in the bag would bring when taken to pieces, and asks for that
 * by their indexes. The base class watches the choice and hands the things over through
 * ShowReturns.
 */
namespace Torvane;

public partial class UIBulkDismantleItems : UIBulkItems
{
    public UIItemAmounts? uiReturnItems;
    public UICurrencyAmounts? uiReturnCurrencies;

    /// <summary>For a button.</summary>
    public void OnClickDismantleItems() =>
        GameInstance.ClientInventoryHandlers?.RequestDismantleItems(
            new() { selectedIndexes = SelectedIndexes }, ClientInventoryActions.ResponseDismantleItems);

    protected override void ShowReturns(List<(CharacterItem Item, int Amount)> items)
    {
        List<ItemAmount> returnItems = [];
        List<CurrencyAmount> returnCurrencies = [];
        var gold = 0L;
        foreach (var (item, amount) in items)
        {
            BaseItem.GetDismantleReturnItems(item, amount, out var moreItems, out var moreCurrencies);
            returnItems.AddRange(moreItems);
            returnCurrencies.AddRange(moreCurrencies);
            // Widened before it is multiplied, since the gold for a large stack may pass the int
            // range; a thing without data adds 0.
            gold += (long)(item.GetItem()?.dismantleReturnGold ?? 0) * amount;
        }
        ServicePrice.Show(uiReturnItems, returnItems, UIItemAmounts.DisplayType.Simple);
        ServicePrice.Show(uiReturnCurrencies, returnCurrencies, UICurrencyAmounts.DisplayType.Simple);
        ShowGold(gold);
    }
}
