/*
 * Takes units or whole stacks out of the inventory, by kind, by type or by stack id. TryUse makes
 * its checks before it changes anything, so false means that the stacks are untouched; it then
 * spreads the amount over them through Take and drops the empty ones. A kind left without stacks
 * loses its key in itemDict.
 */
namespace Toolkit;

public abstract partial class BaseInventoryController<T1, T2>
{
    public virtual void RemoveAll(string masterId)
    {
        // Modern .NET allows Remove on a dictionary while it's being enumerated.
        foreach (var (type, stacks) in itemDictByType)
        {
            stacks.RemoveAll(stack => stack.masterId == masterId);
            if (stacks.Count == 0)
                itemDictByType.Remove(type);
        }
        itemDict.Remove(masterId);
    }

    public virtual void RemoveAll(uint itemType)
    {
        if (!itemDictByType.Remove(itemType, out var stacks))
            return;
        foreach (var stack in stacks)
            itemDict.Remove(stack.MasterData.id);
    }

    public virtual void Remove(string masterId, string itemId)
    {
        if (!itemDict.TryGetValue(masterId, out var stacks))
        {
            Log.Error($"Inventory Remove Failed: no master {masterId} in inventory");
            return;
        }
        // Parts split off by Add share an id, and only the first match goes.
        if (stacks.FindIndex(stack => stack.id == itemId) is var index and >= 0)
            stacks.RemoveAt(index);
        if (stacks.Count == 0)
            itemDict.Remove(masterId);
    }

    /// <summary>Takes units from the stack at this index first, then from the others; or marks it as in use if it isn't used up.</summary>
    public virtual bool TryUse(string masterId, int amount, int index)
    {
        if (!itemDict.TryGetValue(masterId, out var stacks))
        {
            Log.Error($"Inventory TryUse {masterId} failed: no item");
            return false;
        }
        if (index < 0 || index >= stacks.Count)
        {
            Log.Error($"Inventory TryUse {masterId} failed: index {index} out of range {stacks.Count}");
            return false;
        }
        if (amount < 0 || GetTotalAmount(masterId) < amount) // less than nothing would add some
        {
            Log.Error($"Inventory TryUse {masterId} failed: no item");
            return false;
        }
        // Stacks can outlast their master data, because InitMasterData replaces masterDict and
        // leaves itemDict alone.
        if (!masterDict.TryGetValue(masterId, out var master))
            return false;
        if (!master.consumable)
        {
            stacks[index].isUsing = true;
            return true;
        }
        // With stacks of 3 and 5, an amount of 6 and index 1, the chosen stack gives 5 and the
        // loop gets the last unit from the other. Meeting the chosen stack again takes nothing, as
        // it's empty or no units are missing.
        amount = Take(stacks[index], amount);
        foreach (var stack in stacks)
            amount = Take(stack, amount);
        stacks.RemoveAll(stack => stack.amount < 1);
        if (stacks.Count == 0)
            RemoveAll(masterId);
        return true;
    }

    /// <summary>Returns what is still missing.</summary>
    private static int Take(T2 stack, int amount)
    {
        var taken = Math.Min(amount, Math.Max(0, stack.amount));
        stack.amount -= taken;
        return amount - taken;
    }
}
