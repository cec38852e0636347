/*
 * Puts units into the inventory and creates stacks of at most Capacity units for them. Both entry
 * points look up the master data first and refuse unknown items; they then top up existing stacks
 * through Fill where that applies, and AddStacks splits what is left. AddStack enters the same
 * stack object in both dictionaries, so a change of its amount shows in either.
 */
namespace Toolkit;

public abstract partial class BaseInventoryController<T1, T2>
{
    /// <summary>
    /// Adds a stack, in parts if it's larger than one may be. With <paramref name="manageStack"/> it first fills up what
    /// is there, and only copies of it are kept.
    /// </summary>
    public virtual void Add(T2 itemData, bool manageStack)
    {
        if (!masterDict.TryGetValue(itemData.masterId, out var master))
        {
            Log.Error($"Inventory InitData: master data {itemData.masterId} not found.");
            return;
        }
        itemData.MasterData = master;
        if (manageStack && itemDict.TryGetValue(master.id, out var stacks))
        {
            AddStacks(master, Fill(stacks, itemData.amount, master.Capacity), () => itemData.Clone<T2>(master));
            return;
        }
        AddStack(master, itemData);
        if (itemData.amount <= master.Capacity)
            return;
        // Cloned before the original is cut, to keep the whole amount. With a capacity of 10, 25
        // units leave 10 in itemData, and the other 15 become stacks of 10 and 5.
        var rest = itemData.Clone<T2>(master);
        itemData.amount = master.Capacity;
        AddStacks(master, rest.amount - master.Capacity, () => rest.Clone<T2>(master));
    }

    /// <summary>
    /// An amount below 1 changes nothing.
    /// </summary>
    public virtual void AddAmount(string masterId, int amount)
    {
        if (!masterDict.TryGetValue(masterId, out var master))
        {
            Log.Error($"Inventory AddAmount: master data {masterId} not found.");
            return;
        }
        if (itemDict.TryGetValue(masterId, out var stacks))
            amount = Fill(stacks, amount, master.Capacity);
        AddStacks(master, amount, () => new T2 { masterId = masterId, MasterData = master });
    }

    /// <summary>Returns what doesn't fit into them.</summary>
    private static int Fill(List<T2> stacks, int amount, int capacity)
    {
        foreach (var stack in stacks)
        {
            if (amount < 1)
                break;
            // Max keeps a stack that is already over capacity from shrinking. With a capacity of
            // 10, stacks of 7 and 10 and an amount of 5, the first takes 3 and 2 are returned.
            var taken = Math.Min(amount, Math.Max(0, capacity - stack.amount));
            stack.amount += taken;
            amount -= taken;
        }
        return amount;
    }

    private void AddStacks(T1 master, int amount, Func<T2> make)
    {
        for (; amount > 0; amount -= master.Capacity)
        {
            var stack = make();
            stack.amount = Math.Min(amount, master.Capacity);
            AddStack(master, stack);
        }
    }

    private void AddStack(T1 master, T2 stack)
    {
        ListOf(itemDict, master.id).Add(stack);
        ListOf(itemDictByType, master.typeId).Add(stack);
    }
}
