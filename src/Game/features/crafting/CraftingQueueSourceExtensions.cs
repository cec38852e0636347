/*
 * Works through the crafting orders of a source. AppendCraftingQueueItem checks an order and puts
 * it last; the change and cancel methods touch an order only if it belongs to the crafter who
 * asks. UpdateQueue has to run each frame and works on the first order alone, until its last piece
 * is made or it can't go on. TimeCounter gathers the time not yet taken off that order. Orders are
 * structs, so a changed copy must be written back into QueueItems.
 */
namespace Torvane;

/// <summary>How every source works through its orders; on the server.</summary>
public static partial class CraftingQueueSourceExtensions
{
    public static bool IsInCraftDistance(this ICraftingQueueSource source, Vector3 crafterPosition) =>
        source.CraftingDistance <= 0 || Vector3.Distance(crafterPosition, source.Transform.Position) <= source.CraftingDistance;

    /// <summary>
    /// Callers must go by the result and not by the message: a source that can't craft or an
    /// unknown formula gives false with NONE.
    /// </summary>
    public static bool AppendCraftingQueueItem(
        this ICraftingQueueSource source,
        BasePlayerCharacterEntity crafter,
        uint crafterId,
        int dataId,
        int amount,
        out UITextKeys errorMessage
    )
    {
        errorMessage = UITextKeys.NONE;
        if (!source.CanCraft || !GameInstance.ItemCraftFormulas.TryGetValue(dataId, out var formula))
            return false;
        // What takes a workbench isn't made by hand.
        if (!formula.SourceIds.Contains(source.SourceId) || amount is < 1 or > BaseItemCraft.MaxMultiply)
        {
            errorMessage = UITextKeys.UI_ERROR_INVALID_DATA;
            return false;
        }
        if (!formula.ItemCraft.CanCraft(crafter, out errorMessage) || source.QueueItems.Count >= source.MaxQueueSize)
            return false;
        source.QueueItems.Add(
            new() { crafterId = crafterId, dataId = dataId, amount = amount, craftRemainsDuration = formula.CraftDuration });
        return true;
    }

    public static void ChangeCraftingQueueItem(this ICraftingQueueSource source, uint crafterId, int index, int amount)
    {
        if (!source.HasOrder(crafterId, index))
            return;
        if (amount < 1)
        {
            source.QueueItems.RemoveAt(index);
            return;
        }
        // The remaining time is left as it is, so work already done on the current piece isn't
        // lost.
        source.QueueItems[index] = source.QueueItems[index] with { amount = Math.Min(amount, BaseItemCraft.MaxMultiply) };
    }

    public static void CancelCraftingQueueItem(this ICraftingQueueSource source, uint crafterId, int index)
    {
        if (source.HasOrder(crafterId, index))
            source.QueueItems.RemoveAt(index);
    }

    /// <summary>One frame. An order's time is told to players once a second.</summary>
    public static void UpdateQueue(this ICraftingQueueSource source)
    {
        var orders = source.QueueItems;
        if (!source.CanCraft)
        {
            if (orders.Count > 0)
                orders.Clear();
            return;
        }
        if (orders.Count == 0)
        {
            source.TimeCounter = 0;
            return;
        }
        var order = orders[0];
        // The order of the tests matters: the distance can be measured only once the crafter has
        // been found. An order that fails here is dropped without a message, unlike in GiveUp.
        if (!GameInstance.ItemCraftFormulas.TryGetValue(order.dataId, out var formula)
            || !BaseGameNetworkManager.Singleton!.Assets.TryGetSpawnedObject(order.crafterId, out BasePlayerCharacterEntity? crafter)
            || !source.IsInCraftDistance(crafter.EntityTransform.Position))
        {
            orders.RemoveAt(0);
            return;
        }
        if (!crafter.Crafting.CanMake(formula.ItemCraft, out var message))
        {
            source.GiveUp(crafter, message);
            return;
        }
        source.TimeCounter += Time.UnscaledDelta;
        if (source.TimeCounter < 1)
            return;
        // All the gathered time is taken off, not just one second, so a slow frame loses nothing.
        // Pieces are finished on these ticks only: with 2.5 seconds and ticks of about 1, there
        // remain 1.5, then 0.5, and the third tick completes it.
        order.craftRemainsDuration -= source.TimeCounter;
        source.TimeCounter = 0;
        if (order.craftRemainsDuration > 0)
        {
            orders[0] = order;
            return;
        }
        // CanCraft was asked when the order was added, but the crafter may have changed since;
        // it's asked again right before the piece is made.
        if (!formula.ItemCraft.CanCraft(crafter, out message))
        {
            source.GiveUp(crafter, message);
            return;
        }
        formula.ItemCraft.CraftItem(crafter);
        // An amount of 3 becomes 2 with the full duration again; at 1 the order is done and the
        // next moves up.
        if (order.amount > 1)
            orders[0] = order with { amount = order.amount - 1, craftRemainsDuration = formula.CraftDuration };
        else
            orders.RemoveAt(0);
    }

    /// <summary>
    /// Clears the gathered time so that the next order doesn't start with it, then tells the
    /// crafter why. It removes the first order, so it may be called only while there is one.
    /// </summary>
    private static void GiveUp(this ICraftingQueueSource source, BasePlayerCharacterEntity crafter, UITextKeys message)
    {
        source.TimeCounter = 0;
        source.QueueItems.RemoveAt(0);
        GameInstance.ServerGameMessageHandlers?.SendGameMessage(crafter.ConnectionId, message);
    }

    /// <summary>
    /// The index alone isn't enough: orders move up when one is removed, so the same number may by
    /// now mean another player's order.
    /// </summary>
    private static bool HasOrder(this ICraftingQueueSource source, uint crafterId, int index) =>
        source.CanCraft && index >= 0 && index < source.QueueItems.Count && source.QueueItems[index].crafterId == crafterId;
}
