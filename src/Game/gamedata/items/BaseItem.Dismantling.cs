/*
 * Works out what dismantling gives back: the item's return rows multiplied by the amount, and the
 * enhancers from its sockets.
 */
namespace Torvane;

public abstract partial class BaseItem
{
    /// <summary>What comes back, in rows that callers add up themselves. The gold isn't among it.</summary>
    public static void GetDismantleReturnItems(
        CharacterItem dismantlingItem,
        int amount,
        out List<ItemAmount> items,
        out List<CurrencyAmount> currencies
    )
    {
        items = [];
        currencies = [];
        // With nothing to dismantle, callers still get two empty lists, never null.
        if (amount == 0 || dismantlingItem.IsEmptySlot() || dismantlingItem.GetItem() is not { } definition)
            return;
        // A negative amount means the whole stack, and too large a one is cut down to it: for a
        // stack of 5, both -1 and 9 become 5.
        if (amount < 0 || amount > dismantlingItem.amount)
            amount = dismantlingItem.amount;
        foreach (var entry in definition.dismantleReturnItems)
            items.Add(new() { item = entry.item, amount = Times(entry.amount, amount) });
        // Each enhancer comes back once, whatever the amount; socket ids that aren't known items
        // are skipped.
        foreach (var socket in dismantlingItem.Sockets)
        {
            if (GameInstance.Items.TryGetValue(socket, out var enhancer))
                items.Add(new() { item = enhancer, amount = 1 });
        }
        foreach (var entry in definition.dismantleReturnCurrencies)
            currencies.Add(new() { currency = entry.currency, amount = Times(entry.amount, amount) });
    }

    /// <summary>
    /// Multiplies as long, so that a large product is capped instead of wrapping round:
    /// 2,000,000,000 times 2 gives 2,147,483,647.
    /// </summary>
    private static int Times(int amount, int factor) => (int)Math.Clamp((long)amount * factor, int.MinValue, int.MaxValue);
}
