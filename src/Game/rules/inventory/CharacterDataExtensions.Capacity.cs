/*
 * Measures item lists, predicts whether additions fit and keeps the slot layout. The
 * IncreasingItemsWillOverwhelming overloads gather the limits into a Capacity, turn amounts or
 * rewards into entries where needed, and end in one of two private WillOverwhelming methods: one
 * counts the room for a single item, the other runs it for entry after entry against a simulated
 * list. Asking leaves the given list as it was. AddOrSetItems checks no limit, so a caller asks
 * first, then adds, then restores the layout with FillEmptySlots. Answers about a whole character
 * rest on GetCaches and are as fresh as those caches.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>How much an item list holds and may hold, and the shape that every inventory operation leaves it in.</summary>
public static partial class CharacterDataExtensions
{
    public static float GetTotalItemWeight(this IList<CharacterItem> itemList)
    {
        var result = 0f;
        foreach (var entry in itemList)
        {
            // An empty slot has no item to ask for its weight, so it must be skipped before
            // GetItem is used.
            if (entry.NotEmptySlot())
                result += entry.GetItem()!.Weight * entry.amount;
        }
        return result;
    }

    /// <summary>
    /// Counts used slots, not the length of the list, which also includes the padding from
    /// FillEmptySlots.
    /// </summary>
    public static int GetTotalItemSlot(this IList<CharacterItem> itemList)
    {
        var result = 0;
        foreach (var entry in itemList)
        {
            if (entry.NotEmptySlot())
                result++;
        }
        return result;
    }

    /// <summary>
    /// A list with slots keeps its length and its empty slots have ids of their own; any other list holds no empty
    /// slots.
    /// </summary>
    public static void FillEmptySlots(this IList<CharacterItem> itemList, bool isLimitSlot, int slotLimit)
    {
        if (!isLimitSlot || GameInstance.Singleton.doNotFillEmptySlots)
        {
            // Runs backwards, so that a removal doesn't shift entries still to be visited.
            for (var i = itemList.Count - 1; i >= 0; i--)
            {
                if (itemList[i].IsEmptySlot())
                    itemList.RemoveAt(i);
            }
            return;
        }
        // Entries are replaced in place, so filled slots keep their index.
        for (var i = 0; i < itemList.Count; i++)
        {
            if (itemList[i].IsEmpty())
                itemList[i] = CharacterItem.CreateEmptySlot();
        }
        while (itemList.Count < slotLimit)
            itemList.Add(CharacterItem.CreateEmptySlot());
        // Shortens a list that is too long from its end, and only by empty slots. With a limit of
        // 3, [A, empty, B, empty, empty] becomes [A, empty, B]; with a limit of 2 it becomes [A,
        // B]. Filled slots are never dropped, so a list with more items than the limit stays too
        // long.
        for (var i = itemList.Count - 1; i >= 0 && itemList.Count > slotLimit; i--)
        {
            if (itemList[i].IsEmptySlot())
                itemList.RemoveAt(i);
        }
    }

    public static void FillEmptySlots(this ICharacterData data, bool recacheStats = false)
    {
        // Must come before GetCaches below, or the list would be shaped by the old slot limit.
        if (recacheStats)
            data.MarkToMakeCaches();
        data.NonEquipItems.FillEmptySlots(GameInstance.Singleton.IsLimitInventorySlot, data.GetCaches().LimitItemSlot);
        // Storage is treated as limited even where the inventory isn't, and its limit comes from
        // the game's settings, not from the character.
        data.StorageItems.FillEmptySlots(true, GameInstance.Singleton.playerStorage.slotLimit);
    }

    /// <summary>
    /// True if adding would overflow. Weight refuses only who is over the limit already: the last thing picked up may
    /// be as heavy as it likes.
    /// </summary>
    public static bool IncreasingItemsWillOverwhelming(
        this IList<CharacterItem> itemList,
        int dataId,
        int amount,
        bool isLimitWeight,
        float weightLimit,
        float totalItemWeight,
        bool isLimitSlot,
        int slotLimit
    ) =>
        WillOverwhelming(itemList, dataId, amount, new(isLimitWeight, weightLimit, totalItemWeight, isLimitSlot, slotLimit));

    /// <summary>
    /// A null list or null items count as fitting. The total weight is taken as given and not
    /// summed from the list.
    /// </summary>
    public static bool IncreasingItemsWillOverwhelming(
        this IList<CharacterItem>? itemList,
        IEnumerable<ItemAmount>? increasingItems,
        bool isLimitWeight,
        float weightLimit,
        float totalItemWeight,
        bool isLimitSlot,
        int slotLimit
    ) =>
        WillOverwhelming(
            itemList, ToEntries(increasingItems), new(isLimitWeight, weightLimit, totalItemWeight, isLimitSlot, slotLimit));

    public static bool IncreasingItemsWillOverwhelming(
        this IList<CharacterItem>? itemList,
        IEnumerable<RewardedItem>? increasingItems,
        bool isLimitWeight,
        float weightLimit,
        float totalItemWeight,
        bool isLimitSlot,
        int slotLimit
    ) =>
        WillOverwhelming(
            itemList, ToEntries(increasingItems), new(isLimitWeight, weightLimit, totalItemWeight, isLimitSlot, slotLimit));

    public static bool IncreasingItemsWillOverwhelming(
        this IList<CharacterItem>? itemList,
        IEnumerable<CharacterItem>? increasingItems,
        bool isLimitWeight,
        float weightLimit,
        float totalItemWeight,
        bool isLimitSlot,
        int slotLimit
    ) =>
        WillOverwhelming(itemList, increasingItems, new(isLimitWeight, weightLimit, totalItemWeight, isLimitSlot, slotLimit));

    public static bool IncreasingItemsWillOverwhelming(this ICharacterData data, int dataId, int amount) =>
        WillOverwhelming(data.NonEquipItems, dataId, amount, Capacity.Of(data));

    public static bool IncreasingItemsWillOverwhelming(this ICharacterData data, IEnumerable<ItemAmount>? increasingItems) =>
        WillOverwhelming(data.NonEquipItems, ToEntries(increasingItems), Capacity.Of(data));

    public static bool IncreasingItemsWillOverwhelming(this ICharacterData data, IEnumerable<RewardedItem>? increasingItems) =>
        WillOverwhelming(data.NonEquipItems, ToEntries(increasingItems), Capacity.Of(data));

    public static bool IncreasingItemsWillOverwhelming(this ICharacterData data, IEnumerable<CharacterItem>? increasingItems) =>
        WillOverwhelming(data.NonEquipItems, increasingItems, Capacity.Of(data));

    /// <summary>
    /// Looks at slots only, not at weight. With a limit of 20 and 19 slots used, one piece fits (20
    /// &lt; 20 is false) and two don't (20 &lt; 21).
    /// </summary>
    public static bool UnEquipItemWillOverwhelming(this ICharacterData data, int unEquipCount = 1)
    {
        var caches = data.GetCaches();
        return GameInstance.Singleton.IsLimitInventorySlot && caches.LimitItemSlot < caches.TotalItemSlot + unEquipCount;
    }

    public static int IndexOfEmptyNonEquipItemSlot(this ICharacterData data) => data.NonEquipItems.IndexOfEmptyItemSlot();

    /// <summary>Stores the entry itself, not a copy: in the expected slot if that is empty, else in the first empty one.</summary>
    public static void AddOrSetItems(
        this IList<CharacterItem> itemList,
        CharacterItem characterItem,
        out int index,
        int expectedIndex = -1
    )
    {
        // An expected index out of range or already taken is no error, it only loses its
        // preference.
        index =
            expectedIndex >= 0 && expectedIndex < itemList.Count && itemList[expectedIndex].IsEmptySlot()
                ? expectedIndex
                : itemList.IndexOfEmptyItemSlot();
        if (index >= 0)
        {
            itemList[index] = characterItem;
            return;
        }
        // Reached when no slot is empty, as in a list kept without slots; the list then grows by
        // one.
        itemList.Add(characterItem);
        index = itemList.Count - 1;
    }

    public static void AddOrSetItems(this IList<CharacterItem> itemList, CharacterItem characterItem, int expectedIndex = -1) =>
        itemList.AddOrSetItems(characterItem, out _, expectedIndex);

    private static bool WillOverwhelming(IList<CharacterItem> itemList, int dataId, int amount, in Capacity capacity)
    {
        // Nothing to add, or an item that isn't known, can't overflow. This comes first, so it
        // holds even for somebody already over the weight limit.
        if (amount < 1 || !GameInstance.Items.TryGetValue(dataId, out var item))
            return false;
        if (capacity.IsLimitWeight && capacity.TotalItemWeight > capacity.WeightLimit)
            return true;
        if (!capacity.IsLimitSlot)
            return false;
        // At least 1, so that an item with no stack size still takes a slot apiece.
        var maxStack = Math.Max(1, item.MaxStack);
        // What is still without a place. Example: 25 to add, stacks of 10, a limit of 4 and a list
        // of three: an empty slot leaves 15, a stack of 7 leaves 12, another item leaves 12. One
        // slot can still be appended for 10, and 12 > 10 means overflow. It is a long so that
        // large amounts and stack sizes don't wrap around.
        long rest = amount;
        foreach (var entry in itemList)
        {
            if (entry.IsEmptySlot())
                rest -= maxStack;
            else if (entry.dataId == dataId)
                rest -= Math.Max(0, maxStack - entry.amount);
            if (rest <= 0)
                return false;
        }
        // A list already beyond its limit offers no new slots, rather than a negative number of
        // them.
        return rest > (long)Math.Max(0, capacity.SlotLimit - itemList.Count) * maxStack;
    }

    // Each entry takes one slot of a simulated list, whatever its amount.
    private static bool WillOverwhelming(IList<CharacterItem>? itemList, IEnumerable<CharacterItem>? increasingItems, in Capacity capacity)
    {
        if (itemList is null || increasingItems is null)
            return false;
        // The copy takes the additions, so that later entries see the slots used by earlier ones
        // and the real list stays untouched.
        var simulated = new List<CharacterItem>(itemList);
        foreach (var entry in increasingItems)
        {
            if (entry.IsEmptySlot())
                continue;
            // Capacity stays the same from entry to entry: slots fill up in the simulated list,
            // but the weight of entries already placed isn't added to the total.
            if (WillOverwhelming(simulated, entry.dataId, entry.amount, capacity))
                return true;
            simulated.AddOrSetItems(entry);
        }
        return false;
    }

    /// <summary>
    /// Entries are made only as the caller walks them, and at level 1. Missing items and amounts
    /// below 1 are left out; null stays null.
    /// </summary>
    [return: NotNullIfNotNull(nameof(items))]
    private static IEnumerable<CharacterItem>? ToEntries(IEnumerable<ItemAmount>? items) =>
        items?.Where(entry => entry.item.Exists() && entry.amount > 0)
            .Select(entry => CharacterItem.Create(entry.item!, 1, entry.amount));

    /// <summary>
    /// Unlike plain amounts, rewards keep their own level and random seed.
    /// </summary>
    [return: NotNullIfNotNull(nameof(items))]
    private static IEnumerable<CharacterItem>? ToEntries(IEnumerable<RewardedItem>? items) =>
        items?.Where(entry => entry.item.Exists() && entry.amount > 0)
            .Select(entry => CharacterItem.Create(entry.item!, entry.level, entry.amount, entry.randomSeed));

    /// <summary>
    /// Limits and weight as one value, so that the overloads with loose parameters and those with a
    /// character share the same checks.
    /// </summary>
    private readonly record struct Capacity(
        bool IsLimitWeight, float WeightLimit, float TotalItemWeight, bool IsLimitSlot, int SlotLimit)
    {
        public static Capacity Of(ICharacterData data)
        {
            var caches = data.GetCaches();
            return new(
                GameInstance.Singleton.IsLimitInventoryWeight,
                caches.LimitItemWeight,
                caches.TotalItemWeight,
                GameInstance.Singleton.IsLimitInventorySlot,
                caches.LimitItemSlot
            );
        }
    }
}
