/*
 * Answers a player's requests to open or close a stall, look at another's and buy there. TryStock
 * builds the goods from the seller's own bag, and only a list that passes as a whole replaces
 * _items and is announced through data. A visitor has to subscribe first: TryVisit finds an open
 * stall within reach, _store remembers it, and the stall counts him as a customer. ServerBuyItem
 * works on that _store, so without a subscription it does nothing.
 */
namespace Torvane;

/// <summary>What comes of the requests. Nothing in them is trusted.</summary>
public partial class PlayerCharacterVendingComponent
{
    protected virtual void ServerStartVending(string title, StartVendingItems items)
    {
        if (!TryStock(items, out var stock, out var message))
        {
            Tell(message);
            return;
        }
        // Control letters and outer blanks go before the cut, so they don't use up the limit. If
        // nothing is left, the character's name stands in.
        title = string.Concat(title.Where(letter => !char.IsControl(letter))).Trim();
        if (title.Length > Writing.StallTitle.MostLetters())
            title = title[..Writing.StallTitle.MostLetters()];
        // The goods are set before the stall is declared open, so whoever reacts to the change
        // finds the new ones.
        _items = stock;
        data.Value = new VendingData(true, title.Length > 0 ? title : Entity.CharacterName);
        NotifyItems();
    }

    protected virtual void ServerStopVending() => StopVending();

    protected virtual void ServerSubscribe(uint objectId)
    {
        ServerUnsubscribe();
        if (!TryVisit(objectId, out var store))
            return;
        _store = store;
        store.AddCustomer(this);
    }

    protected virtual void ServerUnsubscribe()
    {
        if (_store.Exists())
            _store.RemoveCustomer(this);
        _store = null;
    }

    protected virtual void ServerBuyItem(int index, string id, int amount, int price)
    {
        // Asked anew, since the buyer may have walked off or the stall closed after he subscribed.
        if (!_store.Exists() || !TryVisit(_store.ObjectId, out var store))
            return;
        // The buyer repeats what he saw. If the list has shifted, his index may point to other
        // goods, and the comparison refuses the sale. As uint, -1 becomes 4294967295 and fails the
        // range check.
        if ((uint)index >= (uint)store._items.Count
            || store._items[index] is not { item: var item } entry
            || (item.id, item.amount, entry.price) != (id, amount, price))
            Tell(UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
        else
            store.SellItem(this, index);
    }

    // The same stack may stand there several times, if there is enough of it.
    private bool TryStock(StartVendingItems items, out VendingItems stock, out UITextKeys message)
    {
        stock = [];
        message = DisableVending ? UITextKeys.UI_ERROR_FEATURE_IS_DISABLED
            : Data.isStarted || !Entity.CanMoveItem() ? UITextKeys.UI_ERROR_NOT_ALLOWED
            : items.Count < 1 ? UITextKeys.UI_ERROR_NO_START_VENDING_ITEMS
            : items.Count > CurrentGameInstance.vendingItemsLimit ? UITextKeys.UI_ERROR_REACHED_VENDING_ITEMS_LIMIT
            : UITextKeys.NONE;
        if (message != UITextKeys.NONE)
            return false;
        foreach (var asked in items)
        {
            var index = Entity.IndexOfNonEquipItem(asked.id);
            if (index < 0 || asked.price < 0)
            {
                message = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
                return false;
            }
            var held = Entity.NonEquipItems[index];
            if (!held.CanChangeHands(out message))
                return false;
            // Earlier entries of the same id count too: of 10 held, with 4 and 4 listed, another 4
            // makes 12 and is refused. Summed as long, so large amounts can't overflow.
            var listed = stock.Sum(entry => entry.item.id == asked.id ? (long)entry.item.amount : 0);
            if (asked.amount < 1 || held.amount < listed + asked.amount)
            {
                message = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
                return false;
            }
            // A clone, because setting the amount on the held item would change the bag.
            var sold = held.Clone();
            sold.amount = asked.amount;
            stock.Add(new VendingItem { item = sold, price = asked.price });
        }
        return true;
    }

    private bool TryVisit(uint objectId, out PlayerCharacterVendingComponent store)
    {
        store = null!;
        if (!Entity.TryReach(objectId, out BasePlayerCharacterEntity? seller) || seller == Entity)
        {
            Tell(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
            return false;
        }
        store = seller.Get<PlayerCharacterVendingComponent>()!;
        return store is { Data.isStarted: true, DisableVending: false };
    }

    private void Tell(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
