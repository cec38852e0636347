/*
 * Moves trade requests from client to server and trade news from server to client. CallServer
 * methods send what the player wants, and the matching Server methods decide on it. CallOwner
 * methods carry the result back, and the Target methods store it and raise the events. News of
 * state, gold and items comes in pairs: one call about the player's own side, one about the
 * partner's. Where server and client share a process, the Target methods skip the storing, because
 * the server has already written the same fields, but still raise the events.
 */
using Engine.Net;

namespace Torvane;

// What the player asks of the server, and what the server tells him.
public partial class PlayerCharacterDealingComponent
{
    /// <summary>
    /// The sender condition is the same for every request here; whether the request makes sense is
    /// decided in the Server method.
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterDealingComponent, uint> serverSendDealingRequest =
        new(Sender.IsPlayer, (dealing, objectId) => dealing.ServerSendDealingRequest(objectId));

    private static readonly RemoteCall<PlayerCharacterDealingComponent> serverAcceptDealingRequest =
        new(Sender.IsPlayer, dealing => dealing.ServerAcceptDealingRequest());

    private static readonly RemoteCall<PlayerCharacterDealingComponent> serverDeclineDealingRequest =
        new(Sender.IsPlayer, dealing => dealing.ServerDeclineDealingRequest());

    private static readonly RemoteCall<PlayerCharacterDealingComponent, string, int> serverSetDealingItem =
        new(Sender.IsPlayer, (dealing, id, amount) => dealing.ServerSetDealingItem(id, amount));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, int> serverSetDealingGold =
        new(Sender.IsPlayer, (dealing, gold) => dealing.ServerSetDealingGold(gold));

    private static readonly RemoteCall<PlayerCharacterDealingComponent> serverLockDealing =
        new(Sender.IsPlayer, dealing => dealing.ServerLockDealing());

    private static readonly RemoteCall<PlayerCharacterDealingComponent> serverConfirmDealing =
        new(Sender.IsPlayer, dealing => dealing.ServerConfirmDealing());

    private static readonly RemoteCall<PlayerCharacterDealingComponent> serverCancelDealing =
        new(Sender.IsPlayer, dealing => dealing.ServerCancelDealing());

    private static readonly RemoteCall<PlayerCharacterDealingComponent, uint> targetReceiveDealingRequest =
        new(CallTarget.Owner, (dealing, objectId) => dealing.TargetReceiveDealingRequest(objectId));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, uint> targetAcceptedDealingRequest =
        new(CallTarget.Owner, (dealing, objectId) => dealing.TargetAcceptedDealingRequest(objectId));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, DealingState> targetUpdateDealingState =
        new(CallTarget.Owner, (dealing, state) => dealing.TargetUpdateDealingState(state));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, DealingState> targetUpdateAnotherDealingState =
        new(CallTarget.Owner, (dealing, state) => dealing.TargetUpdateAnotherDealingState(state));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, int> targetUpdateDealingGold =
        new(CallTarget.Owner, (dealing, gold) => dealing.TargetUpdateDealingGold(gold));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, int> targetUpdateAnotherDealingGold =
        new(CallTarget.Owner, (dealing, gold) => dealing.TargetUpdateAnotherDealingGold(gold));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, DealingCharacterItems> targetUpdateDealingItems =
        new(CallTarget.Owner, (dealing, items) => dealing.TargetUpdateDealingItems(items));

    private static readonly RemoteCall<PlayerCharacterDealingComponent, DealingCharacterItems> targetUpdateAnotherDealingItems =
        new(CallTarget.Owner, (dealing, items) => dealing.TargetUpdateAnotherDealingItems(items));

    public bool CallServerSendDealingRequest(uint objectId)
    {
        // Spares a round trip when trading is off for this player; AskToTrade checks
        // DisableDealing again on the server.
        if (DisableDealing)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_FEATURE_IS_DISABLED);
            return false;
        }
        serverSendDealingRequest.Send(this, objectId);
        return true;
    }

    public bool CallServerAcceptDealingRequest()
    {
        serverAcceptDealingRequest.Send(this);
        return true;
    }

    public bool CallServerDeclineDealingRequest()
    {
        serverDeclineDealingRequest.Send(this);
        return true;
    }

    /// <summary>An amount of 0 takes the item back.</summary>
    public bool CallServerSetDealingItem(string id, int amount)
    {
        // The amount is the new total for this id, not a change: 3 followed by 5 offers 5, not 8.
        serverSetDealingItem.Send(this, id, amount);
        return true;
    }

    public bool CallServerSetDealingGold(int gold)
    {
        serverSetDealingGold.Send(this, gold);
        return true;
    }

    public bool CallServerLockDealing()
    {
        serverLockDealing.Send(this);
        return true;
    }

    public bool CallServerConfirmDealing()
    {
        serverConfirmDealing.Send(this);
        return true;
    }

    public bool CallServerCancelDealing()
    {
        serverCancelDealing.Send(this);
        return true;
    }

    /// <summary>
    /// Called on the component of the player who is asked; objectId names the asker.
    /// </summary>
    public bool CallOwnerReceiveDealingRequest(uint objectId)
    {
        targetReceiveDealingRequest.Send(this, objectId);
        return true;
    }

    /// <summary>
    /// ServerAcceptDealingRequest calls this on both sides, each with the id of the other player.
    /// </summary>
    public bool CallOwnerAcceptedDealingRequest(uint objectId)
    {
        targetAcceptedDealingRequest.Send(this, objectId);
        return true;
    }

    public bool CallOwnerUpdateDealingState(DealingState state)
    {
        targetUpdateDealingState.Send(this, state);
        return true;
    }

    public bool CallOwnerUpdateAnotherDealingState(DealingState state)
    {
        targetUpdateAnotherDealingState.Send(this, state);
        return true;
    }

    public bool CallOwnerUpdateDealingGold(int gold)
    {
        targetUpdateDealingGold.Send(this, gold);
        return true;
    }

    public bool CallOwnerUpdateAnotherDealingGold(int gold)
    {
        targetUpdateAnotherDealingGold.Send(this, gold);
        return true;
    }

    public bool CallOwnerUpdateDealingItems(DealingCharacterItems items)
    {
        targetUpdateDealingItems.Send(this, items);
        return true;
    }

    public bool CallOwnerUpdateAnotherDealingItems(DealingCharacterItems items)
    {
        targetUpdateAnotherDealingItems.Send(this, items);
        return true;
    }

    protected void TargetReceiveDealingRequest(uint objectId)
    {
        // An asker who isn't spawned on this client raises no event, so the question goes unseen.
        if (CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BasePlayerCharacterEntity? asking))
            onRequestDealing?.Invoke(asking);
    }

    protected void TargetAcceptedDealingRequest(uint objectId)
    {
        if (!CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BasePlayerCharacterEntity? partner))
            return;
        if (!IsServer)
        {
            DealingCharacter = partner;
            partner.Dealing.DealingCharacter = Entity;
            // The server announced the new state before this call, when no partner may have been
            // linked here yet, so the partner's copy is taken from the player's own. It also keeps
            // the link alive: with state None, the DealingCharacter getter would drop it once the
            // time to answer ran out.
            partner.Dealing._dealingState = _dealingState;
        }
        onStartDealing?.Invoke(partner);
    }

    protected void TargetUpdateDealingState(DealingState state)
    {
        if (!IsServer)
        {
            _dealingState = state;
            // Marks the end of the trade. ClearDealingData empties the server's item list without
            // sending it, so the client has to clear its own copies on this signal, and does so
            // before the event is raised.
            if (state == DealingState.None)
                ForgetTrade();
        }
        onUpdateDealingState?.Invoke(state);
    }

    protected void TargetUpdateAnotherDealingState(DealingState state)
    {
        // The partner's values live in his own component, so they are written there. With no
        // partner linked the value is dropped, but the event still fires.
        if (!IsServer && Partner is { } partner)
            partner._dealingState = state;
        onUpdateAnotherDealingState?.Invoke(state);
    }

    protected void TargetUpdateDealingGold(int gold)
    {
        // Writes the field, because the DealingGold setter would send owner calls again.
        if (!IsServer)
            _dealingGold = gold;
        onUpdateDealingGold?.Invoke(gold);
    }

    protected void TargetUpdateAnotherDealingGold(int gold)
    {
        if (!IsServer && Partner is { } partner)
            partner._dealingGold = gold;
        onUpdateAnotherDealingGold?.Invoke(gold);
    }

    protected void TargetUpdateDealingItems(DealingCharacterItems items)
    {
        // The received list becomes the stored one, and the event hands out the same instance.
        if (!IsServer)
            _dealingItems = items;
        onUpdateDealingItems?.Invoke(items);
    }

    protected void TargetUpdateAnotherDealingItems(DealingCharacterItems items)
    {
        if (!IsServer && Partner is { } partner)
            partner._dealingItems = items;
        onUpdateAnotherDealingItems?.Invoke(items);
    }

    /// <summary>
    /// Clears both sides of the trade on the client, through the fields so that no setter sends
    /// anything.
    /// </summary>
    private void ForgetTrade()
    {
        // Reads the field itself, because the state is already None and the DealingCharacter
        // getter would drop a partner set longer ago than the time to answer. The array is built
        // before the loop starts, so clearing one side can't lose the other. A partner who is gone
        // from the world gives null and is skipped.
        foreach (var side in (PlayerCharacterDealingComponent?[])[_dealingCharacter.Exists() ? _dealingCharacter.Dealing : null, this])
        {
            if (side is not null)
                (side._dealingState, side._dealingGold, side._dealingItems, side._dealingCharacter) = (DealingState.None, 0, [], null);
        }
    }
}
