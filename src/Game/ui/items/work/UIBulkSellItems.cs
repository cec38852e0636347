/*
 * Sells the things marked in the bag, after up to two questions. ShowReturns keeps the list that
 * the base class hands over and shows its worth. A click first checks whether somebody asks for
 * the things, then SellWhatIsPaid looks for things without a price, and Sell sends the indexes.
 * Each question hands the next step to its dialog.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

public partial class UIBulkSellItems : UIBulkItems
{
    /// <summary>What the sale brings, as soon as something is chosen.</summary>
    [Authored] private GameObject? gives;

    // Nobody buys and sells at once.
    [Authored] private WidgetGroup? wares;

    private List<(CharacterItem Item, int Amount)> offered = [];

    protected override string Hint => "TEXT_CHOOSE_TO_SELL";

    private long Worth => offered.Sum(entry => (long)(entry.Item.GetItem()?.SellPrice ?? 0) * entry.Amount);

    /// <summary>For a button. What somebody asks for doesn't go with the rest unnoticed.</summary>
    public void OnClickSellItems()
    {
        var texts = LocalizeManager.Instance;
        // Stacks of one thing are counted together: with 5 in the bag, 3 of them for sale and a
        // wish for 4, only 2 would be left and the thing is named. Without a player Left is null,
        // the comparison is false and nothing is named.
        var wanted = offered.GroupBy(entry => entry.Item.GetItem()!)
            .Select(sold => (Item: sold.Key, Left: GameInstance.PlayingCharacter?.CountNonEquipItems(sold.Key.DataId) - sold.Sum(entry => entry.Amount), Wish: WantedThings.Find(sold.Key)))
            .Where(sold => sold.Wish.Amount > sold.Left).Select(sold => $"{AmountQuestion.NameOf(sold.Item)}: {sold.Wish.Line}").ToList();
        if (wanted.Count == 0)
            SellWhatIsPaid();
        else
            UISceneGlobal.Singleton?.ShowDangerDialog(
                texts.GetText("TEXT_CONFIRM_SALE"), string.Join("\n", wanted), texts.GetText("TEXT_CONFIRM_SALE"), SellWhatIsPaid);
    }

    // Some things are taken, but nobody pays for them.
    private void SellWhatIsPaid()
    {
        var texts = LocalizeManager.Instance;
        var worthless = offered.Select(entry => entry.Item.GetItem()).OfType<BaseItem>()
            .Where(item => item.SellPrice <= 0).Select(item => item.Title).Distinct();
        if (string.Join(", ", worthless) is not { Length: > 0 } names)
        {
            Sell();
            return;
        }
        // Something of worth in the choice makes it a mixed sale; if the whole choice is worth 0,
        // the question is about giving it away.
        var (question, answer) = Worth > 0 ? ("TEXT_SELL_AND_GIVE_AWAY", "TEXT_CONFIRM_SALE") : ("TEXT_GIVE_AWAY", "TEXT_DO_GIVE_AWAY");
        UISceneGlobal.Singleton?.ShowDangerDialog(
            texts.GetText("TEXT_CONFIRM_SALE"), TextFormat.Format(texts.GetText(question), names, offered.Count, TextFormat.Number(Worth, "N0")), texts.GetText(answer), Sell);
    }

    protected override void ShowReturns(List<(CharacterItem Item, int Amount)> items)
    {
        offered = items;
        ShowGold(Worth);
        gives?.SetActive(items.Count > 0);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        wares?.IsPale = true;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        gives?.SetActive(false);
        wares?.IsPale = false;
    }

    private void Sell() =>
        GameInstance.ClientInventoryHandlers?.RequestSellItems(
            new() { selectedIndexes = SelectedIndexes }, ClientInventoryActions.ResponseSellItems);
}
