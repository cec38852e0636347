/*
 * Draws prizes from a gacha and gives them to the character. Make returns a draw only if the cash
 * is enough and the drawn prizes fit, but takes nothing itself: Price is there for the caller, and
 * Deliver adds the very prizes that were checked.
 */
namespace Torvane;

/// <summary>A draw of prizes for premium currency.</summary>
internal sealed class GachaDraw(int price, List<RewardedItem> rewards)
{
    public int Price => price;

    public List<RewardedItem> Rewards => rewards;

    /// <summary>Null, with the reason, if there is none.</summary>
    public static GachaDraw? Make(IPlayerCharacterData character, RequestOpenGachaMessage request, out UITextKeys message)
    {
        message = UITextKeys.UI_ERROR_INVALID_DATA;
        if (!GameInstance.Gachas.TryGetValue(request.dataId, out var gacha) || !gacha.HasPrizes)
            return null;
        // Price and count are chosen together, so that they always belong to the same mode.
        var (price, count) = request.openMode == GachaOpenMode.Multiple
            ? (gacha.MultipleModeOpenPrice, gacha.MultipleModeOpenCount)
            : (gacha.SingleModeOpenPrice, 1);
        message = UITextKeys.UI_ERROR_NOT_ENOUGH_CASH;
        if (character.UserCash < price)
            return null;
        // Room can only be checked once the prizes are known, so they are drawn first and dropped
        // if they don't fit.
        var rewards = gacha.GetRandomedItems(count);
        message = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        if (character.IncreasingItemsWillOverwhelming(rewards))
            return null;
        message = UITextKeys.NONE;
        return new GachaDraw(price, rewards);
    }

    public void Deliver(IPlayerCharacterData character)
    {
        character.IncreaseItems(rewards);
        character.FillEmptySlots();
    }
}
