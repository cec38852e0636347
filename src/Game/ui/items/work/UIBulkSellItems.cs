namespace Torvane;

public partial class UIBulkSellItems : UIBulkItems
{
    private List<(CharacterItem Item, int Amount)> offered = [];

    private long Worth => offered.Sum(entry => (long)(entry.Item.GetItem()?.SellPrice ?? 0) * entry.Amount);

    /// <summary>For a button. Some things are taken, but nobody pays for them.</summary>
    public void OnClickSellItems()
    {
        var texts = LocalizeManager.Instance;
        var worthless = offered.Select(entry => entry.Item.GetItem()).OfType<BaseItem>()
            .Where(item => item.SellPrice <= 0).Select(item => item.Title).Distinct();
        if (string.Join(", ", worthless) is not { Length: > 0 } names)
        {
            Sell();
            return;
        }
        var (question, answer) = Worth > 0 ? ("TEXT_SELL_AND_GIVE_AWAY", "TEXT_CONFIRM_SALE") : ("TEXT_GIVE_AWAY", "TEXT_DO_GIVE_AWAY");
        UISceneGlobal.Singleton?.ShowDangerDialog(
            texts.GetText("TEXT_CONFIRM_SALE"), TextFormat.Format(texts.GetText(question), names, offered.Count, TextFormat.Number(Worth, "N0")), texts.GetText(answer), Sell);
    }

    protected override void ShowReturns(List<(CharacterItem Item, int Amount)> items)
    {
        offered = items;
        ShowGold(Worth);
    }

    private void Sell() =>
        GameInstance.ClientInventoryHandlers?.RequestSellItems(
            new() { selectedIndexes = SelectedIndexes }, ClientInventoryActions.ResponseSellItems);
}
