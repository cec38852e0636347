namespace Torvane;

/// <summary>Asks the player how many he wants of what a merchant offers.</summary>
internal static class Purchase
{
    public static void Ask(NpcSellItem offer, int proposed, Action<int> confirm, Func<bool>? isStillAsked = null)
    {
        if (GameInstance.PlayingCharacter is not { } buyer)
            return;
        if (!buyer.CanBuy(offer, 1, out var refusal))
        {
            ClientGenericActions.ClientReceiveGameMessage(refusal);
            return;
        }
        var most = FindMost(buyer, offer);
        AmountQuestion.Ask(
            UITextKeys.UI_BUY_ITEM, UITextKeys.UI_BUY_ITEM_DESCRIPTION, offer.item, most, Math.Min(proposed, most), confirm, offer.sellPrice, isStillAsked);
    }

    // With all that he can pay and carry. Whoever can have some can have fewer.
    private static int FindMost(IPlayerCharacterData buyer, NpcSellItem offer)
    {
        var (possible, most) = (1, Math.Max(1, offer.item.MaxStack));
        while (possible < most)
        {
            var tried = (int)(((long)possible + most + 1) / 2);
            if (buyer.CanBuy(offer, tried, out _))
                possible = tried;
            else
                most = tried - 1;
        }
        return possible;
    }
}
