namespace Torvane;

// The stall itself. On the server.
public partial class PlayerCharacterVendingComponent
{
    public void StopVending()
    {
        data.Value = new VendingData(false, "");
        _items.Clear();
        _customers.Clear();
    }

    public void AddCustomer(PlayerCharacterVendingComponent customer)
    {
        if (_customers.Add(customer))
            CallTargetNotifyItems(customer.ConnectionId, _items);
    }

    public void RemoveCustomer(PlayerCharacterVendingComponent customer) => _customers.Remove(customer);

    public void NotifyItems()
    {
        foreach (var customer in _customers)
        {
            if (customer.Exists())
                CallTargetNotifyItems(customer.ConnectionId, _items);
        }
        CallTargetNotifyItems(ConnectionId, _items);
    }

    public void SellItem(PlayerCharacterVendingComponent buyer, int index)
    {
        if (!buyer.Exists())
            return;
        if ((uint)index >= (uint)_items.Count)
        {
            buyer.Tell(UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
            return;
        }
        var (shown, price) = (_items[index].item, _items[index].price);
        if (price > buyer.Entity.Gold)
        {
            buyer.Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
            return;
        }
        // The seller may have changed it since: the buyer gets what he was shown, or nothing.
        var place = Entity.IndexOfNonEquipItem(shown.id);
        if (place < 0 || !Entity.NonEquipItems[place].CanChangeHands(out _) || !Entity.NonEquipItems[place].IsSameAs(shown))
        {
            buyer.Tell(UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
            return;
        }
        if (buyer.Entity.IncreasingItemsWillOverwhelming(shown.dataId, shown.amount))
        {
            buyer.Tell(UITextKeys.UI_ERROR_WILL_OVERWHELMING);
            return;
        }
        if (!Entity.TakeOutItemsByIndex(place, shown.amount, false))
        {
            Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
            return;
        }
        Entity.FillEmptySlots();
        buyer.Entity.IncreaseItems(shown);
        buyer.Entity.FillEmptySlots();
        var messages = GameInstance.ServerGameMessageHandlers;
        messages?.NotifyRewardItem(buyer.ConnectionId, RewardGivenType.Vending, shown.dataId, shown.amount);
        buyer.Entity.Gold -= price;
        Entity.Gold = Entity.Gold.Increase(price);
        messages?.NotifyRewardGold(ConnectionId, RewardGivenType.Vending, price);
        _items.RemoveAt(index);
        if (_items.Count == 0)
            StopVending();
        else
            NotifyItems();
    }
}
