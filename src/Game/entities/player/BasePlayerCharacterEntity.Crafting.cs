/*
 * Carries a player's orders from his client to a crafting queue on the server. Each order has
 * three parts: a CallServer method that checks it on the client, a RemoteCall that sends it, and a
 * Server method that looks up the queue by object id and passes the order on with the player's own
 * ObjectId. The bool that the caller gets tells only whether the order was accepted on this side,
 * not whether the queue took it.
 */
using Engine.Net;

namespace Torvane;

// Orders for crafting queues. The source is a workbench, or the player itself for what is made by hand.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, uint, int, int> serverAppendCraftingQueueItem =
        new(Sender.IsPlayer, (player, sourceObjectId, dataId, amount) => player.ServerAppendCraftingQueueItem(sourceObjectId, dataId, amount));

    private static readonly RemoteCall<BasePlayerCharacterEntity, uint, int, int> serverChangeCraftingQueueItem =
        new(Sender.IsPlayer, (player, sourceObjectId, index, amount) => player.ServerChangeCraftingQueueItem(sourceObjectId, index, amount));

    private static readonly RemoteCall<BasePlayerCharacterEntity, uint, int> serverCancelCraftingQueueItem =
        new(Sender.IsPlayer, (player, sourceObjectId, index) => player.ServerCancelCraftingQueueItem(sourceObjectId, index));

    public bool CallServerAppendCraftingQueueItem(uint sourceObjectId, int dataId, int amount)
    {
        // If the order is put off, the same call is handed over to be made later, and true is
        // returned although nothing has been sent yet.
        if (BasePlayerCharacterController.Postpones(this, () => CallServerAppendCraftingQueueItem(sourceObjectId, dataId, amount)))
            return true;
        if (!CurrentGameplayRule.CanInteractEntity(this, sourceObjectId))
            return false;
        serverAppendCraftingQueueItem.Send(this, sourceObjectId, dataId, amount);
        return true;
    }

    public bool CallServerChangeCraftingQueueItem(uint sourceObjectId, int indexOfData, int amount)
    {
        // Here a refusal ends the order, while an append can be put off and repeated.
        if (BasePlayerCharacterController.Refuses(this) || !CurrentGameplayRule.CanInteractEntity(this, sourceObjectId))
            return false;
        serverChangeCraftingQueueItem.Send(this, sourceObjectId, indexOfData, amount);
        return true;
    }

    public bool CallServerCancelCraftingQueueItem(uint sourceObjectId, int indexOfData)
    {
        if (BasePlayerCharacterController.Refuses(this) || !CurrentGameplayRule.CanInteractEntity(this, sourceObjectId))
            return false;
        serverCancelCraftingQueueItem.Send(this, sourceObjectId, indexOfData);
        return true;
    }

    protected virtual void ServerAppendCraftingQueueItem(uint sourceObjectId, int dataId, int amount)
    {
        // The client's check was made earlier and elsewhere: by now the source may be gone or out
        // of reach, so it is asked again.
        if (FindCraftingQueue(sourceObjectId) is not { } source || !CurrentGameplayRule.CanInteractEntity(this, sourceObjectId))
            return;
        // If the queue turns the order down, its reason goes back to this player alone.
        if (!source.AppendCraftingQueueItem(this, ObjectId, dataId, amount, out var message))
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }

    /// <summary>
    /// An id that leads to no queue is dropped without a message.
    /// </summary>
    protected virtual void ServerChangeCraftingQueueItem(uint sourceObjectId, int indexOfData, int amount) =>
        FindCraftingQueue(sourceObjectId)?.ChangeCraftingQueueItem(ObjectId, indexOfData, amount);

    protected virtual void ServerCancelCraftingQueueItem(uint sourceObjectId, int indexOfData) =>
        FindCraftingQueue(sourceObjectId)?.CancelCraftingQueueItem(ObjectId, indexOfData);

    /// <summary>
    /// The player's own id gives his own queue. Any other id must belong to a spawned entity that
    /// is also a queue source, or the result is null.
    /// </summary>
    private ICraftingQueueSource? FindCraftingQueue(uint sourceObjectId) =>
        sourceObjectId == ObjectId ? Crafting
        : CurrentGameManager.Assets.TryGetSpawnedObject(sourceObjectId, out BaseGameEntity? entity) ? entity as ICraftingQueueSource
        : null;
}
