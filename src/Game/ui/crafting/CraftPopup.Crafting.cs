/*
 * Sends the order for the chosen formula to the server, either a plain craft or a quick one paid
 * with cash after a question. Both end in CraftingProcess, which shows the loading object for a
 * fixed time and then refreshes, whatever the server did.
 */
using Torvane;

namespace Brevant;

// Orders. The server answers by what it gives and takes, so the popup looks at the player's things again a moment later.
public partial class CraftPopup
{
    private const int MillisecondsUntilDone = 1000;

    /// <summary>
    /// 0 is sent when there is no target entity or it no longer exists.
    /// </summary>
    private uint TargetId => targetEntity.Exists() ? targetEntity.ObjectId : 0;

    public void RequestCraftItem()
    {
        if (currentFormula is not { } formula)
            return;
        GameInstance.PlayingCharacterEntity?.Building.CallServerCraftItemByCraftStation(TargetId, formula.DataId, craftAmount);
        CraftingProcess().Forget();
    }

    public void OnQuickCraft()
    {
        if (currentFormula is not { ItemCraft.IsQuickCraftable: true } formula)
            return;
        // The cast comes first, so the product is a long: 50,000,000 times 99 wouldn't fit an int.
        var price = (long)formula.ItemCraft.CashPrice * craftAmount;
        var texts = LocalizeManager.Instance;
        if (GameInstance.PlayingCharacter is not { } player || player.UserCash < price)
        {
            CashQuestions.AskToTopUp(texts.GetText("TEXT_NOT_ENOUGH_CRYSTALS"), null, null);
            return;
        }
        // Copied, because craftAmount may change while the question is open, and the order must
        // match the price that was shown.
        var amount = craftAmount;
        UIManager.Instance?.ConfirmPopup(
            texts.GetText("TEXT_QUICK_CRAFT_TITLE"),
            TextFormat.Format(texts.GetText("TEXT_QUICK_CRAFT_QUESTION"), TextFormat.Number(price, "N0")),
            () =>
            {
                GameInstance.PlayingCharacterEntity?.Building.CallServerQuickCraftItemByCraftStation(TargetId, formula.DataId, amount);
                CraftingProcess().Forget();
            },
            null);
    }

    public async Task CraftingProcess()
    {
        loadingObject?.SetActive(true);
        await Wait.Milliseconds(MillisecondsUntilDone);
        // The popup may have been destroyed during the wait.
        if (!this.Exists())
            return;
        Refresh();
        loadingObject?.SetActive(false);
    }
}
