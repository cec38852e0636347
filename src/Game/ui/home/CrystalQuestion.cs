/*
 * Decides which dialog comes before a payment: whoever has fewer crystals than the price, or no
 * character, is asked to top up, and others confirm the price. It takes no crystals itself; the
 * caller's actions do what follows.
 */
using Torvane;

namespace Brevant;

/// <summary>What is asked before crystals build a house or one of its rooms.</summary>
internal static class CrystalQuestion
{
    public static void Ask(int price, Action onYes, Action onTopUp, Action onNo)
    {
        var texts = LocalizeManager.Instance;
        if (GameInstance.PlayingCharacterEntity is not BasePlayerCharacterEntity player || player.UserCash < price)
            CashQuestions.AskToTopUp(texts.GetText("TEXT_NOT_ENOUGH_CRYSTALS"), onTopUp, onNo);
        else
            UIManager.Instance?.ConfirmPopup(
                texts.GetText("TEXT_QUICK_RENOVATE_TITLE"),
                TextFormat.Format(texts.GetText("TEXT_QUICK_RENOVATE_QUESTION"), TextFormat.Number(price, "N0")),
                new(onYes),
                new(onNo));
    }
}
