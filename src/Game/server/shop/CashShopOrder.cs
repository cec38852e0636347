/*
 * Turns a purchase request into a checked order and hands over what was bought. Make tests the
 * request step by step and builds an order only if the item has a price in the chosen currency,
 * can be paid for and fits. The constructor rolls the rewards once, so the last room check and
 * Deliver work with the same list. Deliver only adds things; what is to be paid stands in Cash and
 * Gold for the caller.
 */
namespace Torvane;

/// <summary>What somebody buys from the shop: what it costs, and what he gets for it.</summary>
internal sealed class CashShopOrder
{
    private readonly CashShopItem sold;
    private readonly int amount;

    private CashShopOrder(CashShopItem sold, RequestCashShopBuyMessage request, int cost)
    {
        (this.sold, amount) = (sold, request.amount);
        (Cash, Gold) = request.currencyType == CashShopItemCurrencyType.CASH ? (cost, 0) : (0, cost);
        foreach (var received in sold.ReceiveItems)
        {
            // One entry for each unit bought, each with its own seed: 3 units of a stack of 5
            // become three entries of 5, not one of 15.
            for (var i = 0; i < amount; i++)
                Rewards.Add(new() { item = received.item, level = 1, amount = received.amount, randomSeed = SharedRandom.Range(int.MinValue, int.MaxValue) });
        }
    }

    public int Cash { get; }

    public int Gold { get; }

    public List<RewardedItem> Rewards { get; } = [];

    /// <summary>Null, with the reason, if it can't be bought.</summary>
    public static CashShopOrder? Make(IPlayerCharacterData character, RequestCashShopBuyMessage request, out UITextKeys message)
    {
        // The reason is set before each check, so a failed check only has to return null.
        message = UITextKeys.UI_ERROR_INVALID_DATA;
        if (request.amount < 1)
            return null;
        message = UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
        if (!GameInstance.CashShopItems.TryGetValue(request.dataId, out var sold))
            return null;
        // An unknown currency gets price 0 and is refused below, just like an item without a price
        // in that currency.
        var price = request.currencyType switch
        {
            CashShopItemCurrencyType.CASH => sold.SellPriceCash,
            CashShopItemCurrencyType.GOLD => sold.SellPriceGold,
            _ => 0,
        };
        message = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        if (price < 1)
            return null;
        // As a long, because 50,000 * 50,000 is 2,500,000,000 and would overflow an int.
        var cost = (long)price * request.amount;
        var isCash = request.currencyType == CashShopItemCurrencyType.CASH;
        message = isCash ? UITextKeys.UI_ERROR_NOT_ENOUGH_CASH : UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        if ((isCash ? character.UserCash : character.Gold) < cost)
            return null;
        message = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
        // Has to run before the constructor, which makes an entry for each unit.
        if (!Array.TrueForAll(sold.ReceiveItems, received => HasRoom(character, received, request.amount)))
            return null;
        var order = new CashShopOrder(sold, request, (int)cost);
        // Two things may each fit into the last slot, but not both, so the whole list is checked
        // again.
        if (order.Rewards.Count > 0 && character.IncreasingItemsWillOverwhelming(order.Rewards))
            return null;
        message = UITextKeys.NONE;
        return order;
    }

    public void Deliver(IPlayerCharacterData character)
    {
        // Capped instead of wrapped: 2,000,000,000 + 500,000,000 becomes 2,147,483,647.
        character.Gold = (int)Math.Min(character.Gold + (long)sold.ReceiveGold * amount, int.MaxValue);
        character.IncreaseItems(Rewards);
        foreach (var received in sold.ReceiveCurrencies)
            character.IncreaseCurrencies([CharacterCurrency.Create(received.currency!, (int)Math.Min((long)received.amount * amount, int.MaxValue))]);
        character.FillEmptySlots();
    }

    // For each thing by itself. Whoever can pay for millions could otherwise keep the server busy with making them.
    private static bool HasRoom(IPlayerCharacterData character, ItemAmount received, int times) =>
        !received.item.Exists()
        || (long)received.amount * times is var amount && amount <= int.MaxValue
        && !character.IncreasingItemsWillOverwhelming(received.item.DataId, (int)amount);
}
