using Engine.Net;

namespace Torvane;

// What the player asks of the server, and what the server tells his customers.
public partial class PlayerCharacterVendingComponent
{
    private static readonly RemoteCall<PlayerCharacterVendingComponent, string, StartVendingItems> serverStartVending =
        new(Sender.IsPlayer, (vending, title, items) => vending.ServerStartVending(title, items));

    private static readonly RemoteCall<PlayerCharacterVendingComponent> serverStopVending =
        new(Sender.IsPlayer, vending => vending.ServerStopVending());

    private static readonly RemoteCall<PlayerCharacterVendingComponent, uint> serverSubscribe =
        new(Sender.IsPlayer, (vending, objectId) => vending.ServerSubscribe(objectId));

    private static readonly RemoteCall<PlayerCharacterVendingComponent> serverUnsubscribe =
        new(Sender.IsPlayer, vending => vending.ServerUnsubscribe());

    private static readonly RemoteCall<PlayerCharacterVendingComponent, int, string, int, int> serverBuyItem =
        new(Sender.CanMoveItem, (vending, index, id, amount, price) => vending.ServerBuyItem(index, id, amount, price))
        {
            Refused = vending => ((PlayerCharacterVendingComponent)vending).Tell(UITextKeys.UI_ERROR_NOT_ALLOWED),
        };

    private static readonly RemoteCall<PlayerCharacterVendingComponent, VendingItems> targetNotifyItems =
        new(CallTarget.Connection, (vending, items) => vending.TargetNotifyItems(items));

    public bool CallServerStartVending(string title, StartVendingItems items)
    {
        if (DisableVending)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_FEATURE_IS_DISABLED);
            return false;
        }
        if (items.Count < 1)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_START_VENDING_ITEMS);
            return false;
        }
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerStartVending(title, items)))
            serverStartVending.Send(this, title, items);
        return true;
    }

    public bool CallServerStopVending()
    {
        serverStopVending.Send(this);
        return true;
    }

    public bool CallServerSubscribe(uint objectId)
    {
        serverSubscribe.Send(this, objectId);
        return true;
    }

    public bool CallServerUnsubscribe()
    {
        serverUnsubscribe.Send(this);
        return true;
    }

    /// <summary>Says what the player saw there, because another may have bought it and moved the rest up.</summary>
    public bool CallServerBuyItem(int index)
    {
        if (BasePlayerCharacterController.Refuses(Entity))
            return false;
        var seen = (uint)index < (uint)Visited.Count ? Visited[index] : new VendingItem();
        serverBuyItem.Send(this, index, seen.item.id, seen.item.amount, seen.price);
        return true;
    }

    public bool CallTargetNotifyItems(long connectionId, VendingItems items)
    {
        targetNotifyItems.SendTo(connectionId, this, items);
        return true;
    }

    protected void TargetNotifyItems(VendingItems items)
    {
        if (!IsServer)
        {
            _items = items;
            if (GameInstance.PlayingCharacterEntity?.Get<PlayerCharacterVendingComponent>() is { } customer && customer != this)
                customer._store = this;
        }
        onUpdateItems?.Invoke(items);
    }
}
