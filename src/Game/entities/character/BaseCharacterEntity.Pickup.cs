/*
 * Requests name a target only by object id or list index, and the server handlers look it up again
 * in their own lists and world before anything changes. Drops on the ground go through TryReach
 * and Pickup, which hands back a text key that says why the thing stays. Containers go through
 * TryOpen and then TakeFrom, which moves one entry, or part of one, into the inventory. Dropping
 * runs the other way, from nonEquipItems to an ItemDropEntity. Refusals reach the player through
 * ServerGameMessageHandlers, and the asking side keeps only _thrownAway, its memory of what it has
 * dropped.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Net;

namespace Torvane;

/// <summary>Taking things up, dropping them and sending summons away. The client asks; the server decides.</summary>
public abstract partial class BaseCharacterEntity
{
    // What the player saw within reach may have been a step farther on the server.
    private const float ReachTolerance = 1;

    // Who plays by itself takes up things without walking over to each.
    private const float AutomaticPickupDistance = 10;

    /// <summary>
    /// One static instance serves all characters, because the entity to act on is passed in with
    /// each Send and handed to the lambda.
    /// </summary>
    private static readonly RemoteCall<BaseCharacterEntity, uint> serverPickup =
        new(Sender.CanPickup, (entity, objectId) => entity.ServerPickup(objectId));

    private static readonly RemoteCall<BaseCharacterEntity, uint> serverPickupInPassing =
        new(Sender.CanPickup, (entity, objectId) => entity.ServerPickupInPassing(objectId));

    private static readonly RemoteCall<BaseCharacterEntity, uint, int, int> serverPickupItemFromContainer =
        new(Sender.CanPickup, (entity, objectId, index, amount) => entity.ServerPickupItemFromContainer(objectId, index, amount));

    private static readonly RemoteCall<BaseCharacterEntity, uint> serverPickupAllItemsFromContainer =
        new(Sender.CanPickup, (entity, objectId) => entity.ServerPickupAllItemsFromContainer(objectId));

    private static readonly RemoteCall<BaseCharacterEntity> serverPickupNearbyItems =
        new(Sender.CanPickup, entity => entity.ServerPickupNearbyItems());

    private static readonly RemoteCall<BaseCharacterEntity, int, int> serverDropItem =
        new(Sender.CanDropItem, (entity, index, amount) => entity.ServerDropItem(index, amount));

    private static readonly RemoteCall<BaseCharacterEntity, uint> serverUnSummon =
        new(Sender.IsPlayer, (entity, objectId) => entity.ServerUnSummon(objectId));

    /// <summary>
    /// Keyed by the item's dataId, not by the single piece, so throwing one away marks the whole
    /// kind. A later drop of the same kind overwrites the time and starts the wait again.
    /// </summary>
    private readonly Dictionary<int, double> _thrownAway = [];

    /// <summary>
    /// True means that the request was sent, not that the thing was taken. The animation starts at
    /// once, without waiting for the server's answer.
    /// </summary>
    public bool CallServerPickup(uint objectId)
    {
        if (!CanDoActions())
            return false;
        serverPickup.Send(this, objectId);
        CallAllPlayPickupAnimation();
        return true;
    }

    /// <summary>For who plays by itself: nobody wants to hear of each thing that is somebody else's.</summary>
    public bool CallServerPickupInPassing(uint objectId)
    {
        if (!CanDoActions())
            return false;
        serverPickupInPassing.Send(this, objectId);
        CallAllPlayPickupAnimation();
        return true;
    }

    /// <summary>An amount below 0 takes all that are there.</summary>
    public bool CallServerPickupItemFromContainer(uint objectId, int itemsContainerIndex, int amount)
    {
        if (BasePlayerCharacterController.Refuses(this) || !CanDoActions())
            return false;
        serverPickupItemFromContainer.Send(this, objectId, itemsContainerIndex, amount);
        CallAllPlayPickupAnimation();
        return true;
    }

    /// <summary>
    /// If the controller postpones, it is given this same call, so CanDoActions is tested again
    /// when the call is made. The caller gets true although nothing has been sent yet.
    /// </summary>
    public bool CallServerPickupAllItemsFromContainer(uint objectId)
    {
        if (BasePlayerCharacterController.Postpones(this, () => CallServerPickupAllItemsFromContainer(objectId)))
            return true;
        if (!CanDoActions())
            return false;
        serverPickupAllItemsFromContainer.Send(this, objectId);
        CallAllPlayPickupAnimation();
        return true;
    }

    public bool CallServerPickupNearbyItems()
    {
        if (BasePlayerCharacterController.Postpones(this, () => CallServerPickupNearbyItems()))
            return true;
        if (!CanDoActions())
            return false;
        serverPickupNearbyItems.Send(this);
        CallAllPlayPickupAnimation();
        return true;
    }

    public bool CallServerDropItem(int nonEquipIndex, int amount)
    {
        // The cast to uint lets one comparison reject both ends: -1 becomes 4294967295, which is
        // never below the count.
        if (amount < 1 || BasePlayerCharacterController.Refuses(this) || !CanDoActions() || (uint)nonEquipIndex >= (uint)nonEquipItems.Count)
            return false;
        // The dataId has to be read before the request goes out, because the index may point to
        // another item once the server has taken this one.
        _thrownAway[nonEquipItems[nonEquipIndex].dataId] = Time.UnscaledNow;
        serverDropItem.Send(this, nonEquipIndex, amount);
        return true;
    }

    /// <summary>Such a thing may still lie there; whoever threw it away doesn't want it back by itself.</summary>
    public bool HasThrownAway(int itemDataId) =>
        _thrownAway.TryGetValue(itemDataId, out var time) && Time.UnscaledNow - time < CurrentGameInstance.itemAppearDuration;

    public bool CallServerUnSummon(uint objectId)
    {
        serverUnSummon.Send(this, objectId);
        return true;
    }

    protected virtual void ServerPickup(uint objectId) => TellRefusal(Pickup(objectId));

    /// <summary>
    /// Keeps quiet only about things that belong to others; other refusals are still told.
    /// </summary>
    protected virtual void ServerPickupInPassing(uint objectId)
    {
        if (Pickup(objectId) is var refusal and not UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT)
            TellRefusal(refusal);
    }

    /// <summary>
    /// Takes what it can and drops the returned reasons, so one sweep over many things sends no
    /// refusals from here.
    /// </summary>
    protected virtual void ServerPickupNearbyItems()
    {
        var distance = CurrentGameInstance.pickUpItemDistance;
        // The shift turns the layer's number into a mask with that one bit set: layer 3 gives 8.
        foreach (var found in FindGameEntitiesInDistance<BaseGameEntity>(distance, 1 << CurrentGameInstance.itemDropLayer))
        {
            if (found is IPickupActivatableEntity drop)
                Pickup(drop);
        }
    }

    protected virtual void ServerPickupItemFromContainer(uint objectId, int itemsContainerIndex, int amount)
    {
        // The index comes with the request and the container may have changed since the player saw
        // it, so it is checked against the present list.
        if (!TryOpen(objectId, out var container) || (uint)itemsContainerIndex >= (uint)container.Items.Count)
            return;
        // With 5 in the entry, an amount of -1 takes 5 and an amount of 2 leaves 3.
        if (TakeFrom(container, itemsContainerIndex, amount < 0 ? container.Items[itemsContainerIndex].amount : amount))
            container.PickedUp();
        else
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
    }

    protected virtual void ServerPickupAllItemsFromContainer(uint objectId)
    {
        if (!TryOpen(objectId, out var container))
            return;
        // Becomes true when an entry couldn't be taken. The |= below still calls TakeFrom after a
        // failure, so a heavy item doesn't keep lighter ones from being tried.
        var leaves = false;
        // From the end, because what is taken closes its gap.
        for (var i = container.Items.Count - 1; i >= 0; i--)
            leaves |= !TakeFrom(container, i, container.Items[i].amount);
        // One message, however many entries stay behind.
        if (leaves)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        container.PickedUp();
    }

    protected virtual void ServerDropItem(int index, int amount)
    {
        if (amount < 1 || (uint)index >= (uint)nonEquipItems.Count)
            return;
        var item = nonEquipItems[index];
        // The pattern also refuses an item whose GetItem is null, not only one that restricts
        // dropping.
        if (item.IsEmptySlot() || item.amount < amount || item.IsLocked() || item.GetItem() is not { restrictDropping: false })
            return;
        // Copied before the slot is emptied, because the drop needs the item's other data after
        // the inventory has let go of it. Only the copy gets the dropped amount.
        var dropped = item.Clone();
        dropped.amount = amount;
        if (!this.TakeOutItemsByIndex(index, amount, false))
            return;
        this.FillEmptySlots();
        // In another mode the item is simply gone, since it has already left the inventory. The
        // dropper's Id is passed along unless the setting lets players pick such things up at
        // once.
        if (CurrentGameInstance.playerDropItemMode == PlayerDropItemMode.DropOnGround)
            ItemDropEntity.Drop(this, RewardGivenType.PlayerDrop, dropped, CurrentGameInstance.canPickupItemsWhichDropsByPlayersImmediately ? [] : [Id]);
    }

    /// <summary>
    /// Searches only this character's own summons, so an id that belongs to something else does
    /// nothing.
    /// </summary>
    protected virtual void ServerUnSummon(uint objectId)
    {
        for (var i = 0; i < summons.Count; i++)
        {
            if (summons[i].objectId != objectId)
                continue;
            // Held before RemoveAt, which moves the next entry to this index. The list no longer
            // contains the summon when UnSummon runs.
            var summon = summons[i];
            summons.RemoveAt(i);
            summon.UnSummon(this);
            return;
        }
    }

    /// <summary>What a request names must exist, and be near enough to be used.</summary>
    protected internal bool TryReach<T>(uint objectId, [NotNullWhen(true)] out T? found, float leastReach = 0) where T : class, IBaseActivatableEntity =>
        CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out found)
        && IsGameEntityInDistance(found, MathF.Max(found.GetActivatableDistance(), leastReach) + ReachTolerance);

    /// <summary>
    /// The container is set only when the result is true. One that is gone or too far away fails
    /// silently; one that may not be looted is answered with a message.
    /// </summary>
    private bool TryOpen(uint objectId, [NotNullWhen(true)] out ItemsContainerEntity? container)
    {
        container = null;
        if (!TryReach(objectId, out ItemsContainerEntity? found))
            return false;
        if (found.IsAbleToLoot(this))
        {
            container = found;
            return true;
        }
        GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT);
        return false;
    }

    /// <summary>
    /// All checks come before the first change, so false means that container and inventory are as
    /// they were. An amount below 1, or above what the entry holds, is refused.
    /// </summary>
    private bool TakeFrom(ItemsContainerEntity container, int index, int amount)
    {
        var item = container.Items[index];
        if (amount < 1 || item.IsEmptySlot() || item.amount < amount || this.IncreasingItemsWillOverwhelming(item.dataId, amount))
            return false;
        var taken = item.Clone();
        taken.amount = amount;
        // A fully taken entry is removed and those behind it move up by one, which callers that
        // loop must allow for.
        if (item.amount == amount)
        {
            container.Items.RemoveAt(index);
        }
        else
        {
            // A partly taken entry keeps its place: 4 out of 10 writes 6 back.
            item.amount -= amount;
            container.Items[index] = item;
        }
        this.IncreaseItems(taken);
        this.FillEmptySlots();
        GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, container.GivenType, taken.dataId, amount);
        return true;
    }

    /// <summary>
    /// The reach is at least AutomaticPickupDistance, also for a pickup by hand: a drop with an
    /// activatable distance of 2 gets max(2, 10) + 1 = 11, where a container with 2 gets 3. Out of
    /// reach gives NONE, so nothing is told.
    /// </summary>
    private UITextKeys Pickup(uint objectId) =>
        TryReach(objectId, out IPickupActivatableEntity? found, AutomaticPickupDistance) ? Pickup(found) : UITextKeys.NONE;

    /// <returns>Why it stays there.</returns>
    private UITextKeys Pickup(IPickupActivatableEntity found)
    {
        if (found.ProceedPickingUpAtServer(this, out var message))
            SkillAndBuffComponent.OnPickupItem();
        return message;
    }

    /// <summary>
    /// NONE stands for no reason to report, so it can be passed in without a check.
    /// </summary>
    private void TellRefusal(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
