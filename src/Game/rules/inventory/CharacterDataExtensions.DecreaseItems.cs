/*
 * Takes items, ammunition and liquids out of a character's inventory and, for several methods, out
 * of its storage as well. Apart from RemoveLiquidWithContainer, which overwrites a slot itself,
 * changes go through the list method TakeOutItemsByIndex, which lowers or clears one slot and
 * writes the log; DecreaseItemsByIndex wraps it and puts an emptied bottle back. Depending on
 * isLimitInventorySlot, an emptied slot stays as an empty entry or leaves the list, so loops that
 * take must cope with shifting indexes. Methods that spend over several slots take as they go and
 * can return false after a partial take, while DecreaseAmmos plans first and changes nothing
 * unless the plan covers the amount.
 */
namespace Torvane;

public static partial class CharacterDataExtensions
{
    /// <summary>
    /// Uses up what one slot holds; a bottle stays when its water is gone. With <paramref name="adjustMaxAmount"/> an entry
    /// that holds less is taken whole; without, it is left alone.
    /// </summary>
    public static bool DecreaseItemsByIndex(
        this IList<CharacterItem> itemList,
        int index,
        int amount,
        bool isLimitInventorySlot,
        bool adjustMaxAmount,
        IPlayerCharacterData? playerContext = null
    )
    {
        // Read before taking, because afterwards the slot may be cleared or hold the next entry. A
        // bad index gives null here and is then refused by TakeOutItemsByIndex.
        var item = index >= 0 && index < itemList.Count ? itemList[index].GetItem() : null;
        if (!itemList.TakeOutItemsByIndex(index, amount, isLimitInventorySlot, adjustMaxAmount, out var isEmptied, playerContext))
            return false;
        if (isEmptied && item is LiquidWithContainerItem { ContainerItem: { } container })
        {
            // The container goes where its liquid was. With limited slots the cleared entry is
            // still there and gets replaced; otherwise the entry has been removed, so inserting
            // restores the list's length and the indexes of the entries behind it.
            var emptied = CharacterItem.Create(container);
            if (isLimitInventorySlot)
                itemList[index] = emptied;
            else
                itemList.Insert(index, emptied);
        }
        return true;
    }

    /// <summary>Takes from one slot what goes on elsewhere, so a bottle goes with its water.</summary>
    public static bool TakeOutItemsByIndex(
        this IList<CharacterItem> itemList,
        int index,
        int amount,
        bool isLimitInventorySlot,
        bool adjustMaxAmount,
        out bool isEmptied,
        IPlayerCharacterData? playerContext = null
    )
    {
        isEmptied = false;
        // A negative amount would add items, so it is refused. Zero passes for a filled slot: the
        // call succeeds and is logged with nothing taken.
        if (amount < 0 || index < 0 || index >= itemList.Count || itemList[index].IsEmptySlot())
            return false;
        var entry = itemList[index];
        if (entry.amount < amount)
        {
            if (!adjustMaxAmount)
                return false;
            // With 5 in the slot and 8 asked for, 5 are taken and the slot counts as emptied. The
            // caller isn't told of the 3 missing, so loops work out beforehand what a slot can
            // give.
            amount = entry.amount;
        }
        // Must be settled before the subtraction below, which changes the amount it compares.
        isEmptied = entry.amount == amount;
        if (!isEmptied)
        {
            entry.amount -= amount;
            // Assigned through the indexer, so that a synchronised list notices; changing the
            // entry's field alone doesn't pass through the list.
            itemList[index] = entry;
        }
        else if (isLimitInventorySlot)
        {
            // Keeps the list's length, so the other slots hold their indexes. RemoveAt below
            // instead moves later entries down by one.
            itemList[index] = CharacterItem.Empty;
        }
        else
        {
            itemList.RemoveAt(index);
        }
        // The amount that went is passed on its own, because entry.amount doesn't show it: after a
        // partial take it is what remains, after a full one it is still the old amount.
        InventoryLog.Decreased(playerContext, entry, amount, index);
        return true;
    }

    /// <summary>
    /// Works on the inventory only, and takes the slot rule from the game's settings. For data that
    /// isn't a player the cast gives null, and the log gets no player.
    /// </summary>
    public static bool DecreaseItemsByIndex(this ICharacterData data, int index, int amount, bool adjustMaxAmount) =>
        data.NonEquipItems.DecreaseItemsByIndex(
            index,
            amount,
            GameInstance.Singleton.IsLimitInventorySlot,
            adjustMaxAmount,
            data as IPlayerCharacterData
        );

    public static bool TakeOutItemsByIndex(this ICharacterData data, int index, int amount, bool adjustMaxAmount) =>
        data.NonEquipItems.TakeOutItemsByIndex(
            index,
            amount,
            GameInstance.Singleton.IsLimitInventorySlot,
            adjustMaxAmount,
            out _,
            data as IPlayerCharacterData
        );

    /// <summary>Takes what is there, even if it isn't enough; what is missing stays in <paramref name="amount"/>.</summary>
    public static bool DecreaseItems(
        this IList<CharacterItem> itemList,
        int dataId,
        ref int amount,
        bool isLimitInventorySlot,
        out Dictionary<int, int>? decreaseItems,
        IPlayerCharacterData? playerContext = null
    )
    {
        // Zero counts as done and a negative amount as failed; both leave decreaseItems null, as
        // no slot was looked at.
        decreaseItems = null;
        if (amount <= 0)
            return amount == 0;
        // Keyed by slot index. As the loop runs downwards, a removal shifts only entries already
        // visited, so each key is the index the entry had before the call, and none occurs twice.
        decreaseItems = [];
        // From the end, so that indexes stay right when entries are removed.
        for (var i = itemList.Count - 1; i >= 0 && amount > 0; i--)
        {
            var entry = itemList[i];
            if (entry.dataId != dataId || entry.IsEmptySlot())
                continue;
            // For 5 wanted with 4 in slot 0 and 3 in slot 2, slot 2 gives 3 and slot 0 gives 2,
            // which returns true. For 10 wanted both are emptied, amount ends at 3 and the result
            // is false.
            var taken = Math.Min(amount, entry.amount);
            if (!itemList.DecreaseItemsByIndex(i, taken, isLimitInventorySlot, true, playerContext))
                continue;
            decreaseItems.Add(i, taken);
            amount -= taken;
        }
        return amount < 1;
    }

    /// <summary>
    /// The amount is a copy here, so the caller can't see how much was missing, and no player
    /// reaches the log.
    /// </summary>
    public static bool DecreaseItems(
        this IList<CharacterItem> itemList,
        int dataId,
        int amount,
        bool isLimitInventorySlot,
        out Dictionary<int, int>? decreaseItems
    ) => itemList.DecreaseItems(dataId, ref amount, isLimitInventorySlot, out decreaseItems);

    /// <summary>From the inventory, then from the storage.</summary>
    public static bool DecreaseItems(this ICharacterData data, int dataId, int amount, out Dictionary<int, int>? decreaseItems)
    {
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        var player = data as IPlayerCharacterData;
        // The inventory lowers amount through the ref, so the storage is asked only for the rest:
        // of 10 wanted with 6 carried, 4 are left to find. The storage isn't touched when the
        // inventory covers it all.
        return data.NonEquipItems.DecreaseItems(dataId, ref amount, isLimitSlot, out decreaseItems, player)
            || data.StorageItems.DecreaseItems(dataId, ref amount, isLimitSlot, out decreaseItems, player);
    }

    public static bool DecreaseItems(this ICharacterData data, int dataId, int amount) =>
        data.DecreaseItems(dataId, amount, out _);

    public static bool DecreaseItems(this ICharacterData data, string itemId, int amount, out Dictionary<int, int>? decreaseItems)
    {
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        var player = data as IPlayerCharacterData;
        // The lists are searched by dataId, so the string id is first resolved from an entry that
        // is present. Without one, the inventory is skipped and amount stays whole for the
        // storage.
        if (FindDataId(data.NonEquipItems, itemId) is { } carried
            && data.NonEquipItems.DecreaseItems(carried, ref amount, isLimitSlot, out decreaseItems, player))
            return true;
        decreaseItems = [];
        // Tested only once the inventory has fallen short, so a player away from a safe area can
        // still spend what is carried.
        if (!CanReachStorage(data))
            return false;
        if (FindDataId(data.StorageItems, itemId) is { } stored
            && data.StorageItems.DecreaseItems(stored, ref amount, isLimitSlot, out decreaseItems, player))
            return true;
        decreaseItems = null;
        return false;
    }

    public static void DecreaseItems(this ICharacterData data, Dictionary<BaseItem, int> itemAmounts, float multiplier = 1)
    {
        // Each product is rounded up, so 3 at a multiplier of 0.5 costs 2. Results are dropped: a
        // shortage of one item neither stops the others nor reaches the caller.
        foreach (var (item, amount) in itemAmounts)
            data.DecreaseItems(item.DataId, Numbers.CeilToInt(amount * multiplier));
    }

    public static void DecreaseItems(this ICharacterData data, IEnumerable<ItemAmount> itemAmounts, float multiplier = 1)
    {
        foreach (var entry in itemAmounts)
        {
            if (entry.item.Exists())
                data.DecreaseItems(entry.item.DataId, Numbers.CeilToInt(entry.amount * multiplier));
        }
    }

    public static void DecreaseItems(this ICharacterData data, IEnumerable<CharacterItem> itemAmounts, float multiplier = 1)
    {
        // The sequence must not read live from the inventory or storage, since both can change
        // while it is being walked.
        foreach (var entry in itemAmounts)
            data.DecreaseItems(entry.dataId, Numbers.CeilToInt(entry.amount * multiplier));
    }

    /// <summary>All or nothing, and only one kind of ammunition a call.</summary>
    public static bool DecreaseAmmos(
        this ICharacterData data,
        AmmoType? ammoType,
        int weaponTier,
        int amount,
        out Dictionary<DamageElement, MinMaxFloat>? increaseDamages,
        out Dictionary<CharacterItem, int> decreaseItems
    )
    {
        increaseDamages = null;
        decreaseItems = [];
        if (amount < 1 || !ammoType.Exists())
            return false;
        // Slots are only noted here and spent after the total is known, which is what makes the
        // call all or nothing.
        var plan = new List<(int Index, int Amount)>();
        int? kind = null;
        for (var i = data.NonEquipItems.Count - 1; i >= 0 && amount > 0; i--)
        {
            var entry = data.NonEquipItems[i];
            // The matching slot nearest the end fixes the kind; from then on entries with another
            // dataId are passed over, even if tier and ammunition type fit.
            if (!IsAmmo(entry, ammoType, weaponTier) || kind is not null && kind != entry.dataId)
                continue;
            // The damage comes from the first slot found, at that entry's level; later slots of
            // the same kind aren't asked.
            if (kind is null)
                increaseDamages = entry.GetAmmoItem()!.GetIncreaseDamages(entry.level);
            kind = entry.dataId;
            var taken = Math.Min(amount, entry.amount);
            amount -= taken;
            plan.Add((i, taken));
        }
        if (amount > 0)
            return false;
        foreach (var (index, taken) in plan)
        {
            // The entry is read before it is spent, because its slot may be empty or refilled
            // afterwards. The plan runs from high to low indexes, so a removal doesn't move the
            // slots still to come.
            decreaseItems.Add(data.NonEquipItems[index], taken);
            data.DecreaseItemsByIndex(index, taken, true);
        }
        return true;
    }

    public static bool DecreaseAmmos(
        this ICharacterData data,
        AmmoType? ammoType,
        int weaponTier,
        int amount,
        out Dictionary<DamageElement, MinMaxFloat>? increaseDamages
    ) => data.DecreaseAmmos(ammoType, weaponTier, amount, out increaseDamages, out _);

    public static bool DecreaseLiquid(this ICharacterData data, LiquidType liquidType, int amount) =>
        data.DecreaseMatching(entry => entry.GetItem() is LiquidItem liquid && liquid.LiquidType == liquidType, amount);

    /// <summary>
    /// Here minTier is a lower bound, whereas IsAmmo wants exactly the weapon's tier.
    /// </summary>
    public static bool DecreaseItemType<T>(this ICharacterData data, int amount, int minTier) where T : BaseItem =>
        data.DecreaseMatching(entry => entry.NotEmptySlot() && entry.GetItem() is T item && item.tier >= minTier, amount);

    /// <summary>The first bottle of this kind goes whole, and nothing comes back for it.</summary>
    public static bool RemoveLiquidWithContainer(this ICharacterData data, LiquidType liquidType)
    {
        foreach (var itemList in (IList<CharacterItem>[])[data.NonEquipItems, data.StorageItems])
        {
            for (var i = 0; i < itemList.Count; i++)
            {
                if (itemList[i].GetItem() is not LiquidWithContainerItem liquid || liquid.LiquidType != liquidType)
                    continue;
                // Overwritten, not removed, so the other entries keep their indexes.
                itemList[i] = CharacterItem.CreateEmptySlot();
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Walks the inventory, then the storage, emptying entries that hold too little until one
    /// covers the rest. For 5 wanted from entries of 2 and 4, the first goes whole and the second
    /// gives 3. If the entries run out, the result is false and what they gave stays taken.
    /// </summary>
    private static bool DecreaseMatching(this ICharacterData data, Predicate<CharacterItem> matches, int amount)
    {
        if (amount < 0)
            return false;
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        var player = data as IPlayerCharacterData;
        foreach (var itemList in (IList<CharacterItem>[])[data.NonEquipItems, data.StorageItems])
        {
            for (var i = 0; i < itemList.Count; i++)
            {
                var entry = itemList[i];
                if (!matches(entry))
                    continue;
                if (entry.amount >= amount)
                    return itemList.DecreaseItemsByIndex(i, amount, isLimitSlot, true, player);
                // The count is noted before taking, because only a shorter list shows that the
                // entry was removed. With limited slots, or when a container takes its place, the
                // length stays and i may simply advance.
                var (taken, count) = (entry.amount, itemList.Count);
                if (itemList.DecreaseItemsByIndex(i, taken, isLimitSlot, true, player))
                    amount -= taken;
                if (itemList.Count < count)
                    i--; // the next entry has moved up
            }
        }
        return false;
    }

    /// <summary>
    /// Gives the dataId of the first filled entry with this id, or null if the list has none. Empty
    /// slots are passed over before their item is read.
    /// </summary>
    private static int? FindDataId(IList<CharacterItem> itemList, string itemId)
    {
        foreach (var entry in itemList)
        {
            if (entry.NotEmptySlot() && entry.GetItem()!.Id == itemId)
                return entry.dataId;
        }
        return null;
    }

    /// <summary>
    /// The slot is tested first, so the item is read only from filled entries. Ammunition types are
    /// compared by Id, so two instances of one type match.
    /// </summary>
    private static bool IsAmmo(CharacterItem entry, AmmoType ammoType, int weaponTier) =>
        entry.NotEmptySlot()
        && entry.GetItem() is { } item
        && item.IsAmmo()
        && item.Tier == weaponTier
        && item is IAmmoItem ammo
        && ammo.AmmoType.Exists()
        && ammo.AmmoType.Id == ammoType.Id;

    // Players reach what they have stored only in a safe area.
    internal static bool CanReachStorage(this ICharacterData data) => data is not BasePlayerCharacterEntity { IsInSafeArea: false };
}
