namespace Torvane;

public partial class UIBulkSellItems : UIBulkItems
{
    private List<(CharacterItem Item, int Amount)> offered = [];

    /// <summary>For a button. Some things are taken, but nobody pays for them.</summary>
    public void OnClickSellItems()
    {
        var texts = LocalizeManager.Instance;
        var worthless = offered.Select(entry => entry.Item.GetItem()).OfType<BaseItem>()
            .Where(item => item.SellPrice <= 0).Select(item => item.Title).Distinct();
        if (string.Join(", ", worthless) is { Length: > 0 } names)
            UISceneGlobal.Singleton?.ShowDangerDialog(
                texts.GetText("TEXT_CONFIRM_SALE"), TextFormat.Format(texts.GetText("TEXT_GIVE_AWAY"), names), texts.GetText("TEXT_DO_GIVE_AWAY"), Sell);
        else
            Sell();
    }

    protected override void ShowReturns(List<(CharacterItem Item, int Amount)> items)
    {
        offered = items;
        ShowGold(items.Sum(entry => (long)(entry.Item.GetItem()?.SellPrice ?? 0) * entry.Amount));
    }

    private void Sell() =>
        GameInstance.ClientInventoryHandlers?.RequestSellItems(
            new() { selectedIndexes = SelectedIndexes }, ClientInventoryActions.ResponseSellItems);
}
