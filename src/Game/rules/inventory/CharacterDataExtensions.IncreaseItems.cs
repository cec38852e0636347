/*
 * Adds items to a list or to a character's inventory and reports them to callbacks and the log.
 * The overloads turn their input into entries and lead to the list method for a single
 * CharacterItem, which spreads the amount over stacks and new entries. Those for a character go
 * through Increase, which passes the player on and calls back only after a successful add; those
 * for a bare list go through IncreaseAll, which has no player to pass. AddOrSetNonEquipItems
 * places one entry without stacking it through IncreaseItems, for callers that need to know its
 * index.
 */
namespace Torvane;

/// <summary>Adding never asks whether there is room: callers ask first.</summary>
public static partial class CharacterDataExtensions
{
    /// <summary>Tops up stacks, then fills empty slots, then appends.</summary>
    public static bool IncreaseItems(
        this IList<CharacterItem> itemList,
        CharacterItem increasingItem,
        IPlayerCharacterData? playerContext = null
    )
    {
        if (increasingItem.IsEmptySlot())
            return false;
        var item = increasingItem.GetItem()!;
        // At least 1, or the loop that makes new entries would hand out 0 each time and never end.
        var maxStack = Math.Max(1, item.MaxStack);
        var rest = increasingItem.amount;
        // Collected only for items that are to be logged; null switches off the bookkeeping
        // further down.
        var finalSlots = item.IsLog ? new Dictionary<int, CharacterItem>() : null;
        var isStacked = false;
        for (var i = 0; i < itemList.Count && rest > 0; i++)
        {
            var entry = itemList[i];
            // A stack already above the limit is skipped, because its free room would come out
            // negative and items would be taken from it.
            if (entry.IsEmptySlot() || entry.dataId != increasingItem.dataId || entry.amount > maxStack)
                continue;
            isStacked = true;
            // With a limit of 10 and 7 in the slot, adding 25 puts 3 here and leaves 22, which
            // become new entries of 10, 10 and 2.
            var added = Math.Min(maxStack - entry.amount, rest);
            if (added == 0)
                continue;
            entry.amount += added;
            rest -= added;
            itemList[i] = entry; // written back, so that a synchronised list tells
            finalSlots?.Add(i, entry.Clone(false));
        }
        var appended = 0;
        while (rest > 0)
        {
            // Every new entry needs its own clone: its amount is set next, and sharing one object
            // would change the caller's item and the entries placed before.
            var entry = increasingItem.Clone(true);
            entry.amount = Math.Min(maxStack, rest);
            rest -= entry.amount;
            // Asked before the entry is placed, since placing it can use up the empty slot.
            var fillsSlot = !isStacked && itemList.IndexOfEmptyItemSlot() >= 0;
            itemList.AddOrSetItems(entry, out var index);
            // Slot indexes are zero or more, so the keys -1, -2 and so on can't collide with them.
            finalSlots?.Add(fillsSlot ? index : --appended, entry);
        }
        if (finalSlots is not null)
            InventoryLog.Increased(playerContext, increasingItem, finalSlots);
        return true;
    }

    public static void IncreaseItems(
        this IList<CharacterItem> itemList,
        IEnumerable<ItemAmount> increasingItems,
        Action<CharacterItem>? onIncrease = null
    ) => IncreaseAll(itemList, ToEntries(increasingItems), onIncrease);

    public static void IncreaseItems(
        this IList<CharacterItem> itemList,
        IEnumerable<RewardedItem> increasingItems,
        Action<CharacterItem>? onIncrease = null
    ) => IncreaseAll(itemList, ToEntries(increasingItems), onIncrease);

    /// <summary>
    /// Clones go into the list and to the callback, so the caller's entries aren't tied to the
    /// inventory. The query runs lazily while the list is being filled, so the source must not be
    /// that same list.
    /// </summary>
    public static void IncreaseItems(
        this IList<CharacterItem> itemList,
        IEnumerable<CharacterItem> increasingItems,
        Action<CharacterItem>? onIncrease = null
    ) => IncreaseAll(itemList, increasingItems.Where(entry => entry.NotEmptySlot()).Select(entry => entry.Clone(false)), onIncrease);

    public static bool IncreaseItems(
        this ICharacterData data,
        CharacterItem increasingItem,
        Action<CharacterItem>? onIncrease = null
    ) => Increase(data, increasingItem, increasingItem, onIncrease);

    public static void IncreaseItems(
        this ICharacterData data,
        IEnumerable<ItemAmount> increasingItems,
        Action<CharacterItem>? onIncrease = null
    )
    {
        foreach (var entry in ToEntries(increasingItems))
            Increase(data, entry, entry, onIncrease);
    }

    public static void IncreaseItems(
        this ICharacterData data,
        IEnumerable<RewardedItem> increasingItems,
        Action<CharacterItem>? onIncrease = null
    )
    {
        foreach (var increasing in increasingItems)
        {
            if (!increasing.item.Exists() || increasing.amount < 1)
                continue;
            // The reward's own seed is handed to the entry, and rewards without an item or with an
            // amount below 1 never get this far.
            var entry = CharacterItem.Create(increasing.item, 1, increasing.amount, increasing.randomSeed);
            Increase(data, entry, entry, onIncrease);
        }
    }

    public static void IncreaseItems(
        this ICharacterData data,
        IEnumerable<CharacterItem> increasingItems,
        Action<CharacterItem>? onIncrease = null
    )
    {
        foreach (var increasing in increasingItems)
        {
            // The inventory works with a clone, while the callback and the log get the caller's
            // own entry.
            if (increasing.NotEmptySlot())
                Increase(data, increasing.Clone(false), increasing, onIncrease);
        }
    }

    /// <summary>For what came into an inventory in another way.</summary>
    /// <param name="stackTrace">The operations that led to it.</param>
    public static void LogIncreaseItems(this IPlayerCharacterData? player, CharacterItem increasingItem, string stackTrace)
    {
        if (player is null)
            return;
        // The scope lasts until the method returns, so the log call below runs inside it and the
        // scope is closed even if that call throws.
        using var logged = InventoryLog.Within(stackTrace);
        InventoryLog.Increased(player, increasingItem, null);
    }

    public static void AddOrSetNonEquipItems(
        this ICharacterData data,
        CharacterItem characterItem,
        out int index,
        int expectedIndex = -1
    )
    {
        // UnEquipArmor relies on the index given back here to tell where the piece went.
        data.NonEquipItems.AddOrSetItems(characterItem, out index, expectedIndex);
        InventoryLog.Increased(data as IPlayerCharacterData, characterItem, null);
    }

    public static void AddOrSetNonEquipItems(this ICharacterData data, CharacterItem characterItem, int expectedIndex = -1) =>
        data.AddOrSetNonEquipItems(characterItem, out _, expectedIndex);

    /// <summary>0 for a record that isn't in the world.</summary>
    public static long GetConnectionId(this ICharacterData data) =>
        data is BasePlayerCharacterEntity entity && entity.Exists() ? entity.ConnectionId : 0;

    public static string GetLocationString(this IPlayerCharacterData? data) => data is null ? "" : data.CurrentPosition.ToString();

    private static void IncreaseAll(IList<CharacterItem> itemList, IEnumerable<CharacterItem> increasingItems, Action<CharacterItem>? onIncrease)
    {
        // The callback runs after each single add, so it sees the list with that entry already in
        // it.
        foreach (var entry in increasingItems)
        {
            itemList.IncreaseItems(entry);
            onIncrease?.Invoke(entry);
        }
    }

    private static bool Increase(
        ICharacterData data,
        CharacterItem increasingItem,
        CharacterItem reported,
        Action<CharacterItem>? onIncrease
    )
    {
        var player = data as IPlayerCharacterData;
        // The list method counts down a separate rest and places clones, so increasingItem, which
        // may be the same object as reported, still has its full amount for the callback and the
        // log.
        if (!data.NonEquipItems.IncreaseItems(increasingItem, player))
            return false;
        onIncrease?.Invoke(reported);
        if (player is not null)
            InventoryLog.Increased(player, reported, null);
        return true;
    }
}
