namespace Torvane;

/// <summary>
/// What an operation takes from a character and what it gives for it. All of it is planned first, entry by entry, so that
/// nothing changes unless everything is there and fits. What was planned once isn't counted again, and the entries
/// themselves are remembered, because places shift when others go.
/// </summary>
public sealed class ItemExchange(ICharacterData character)
{
    private readonly List<Taking> takings = [];
    private readonly Dictionary<CharacterItem, int> taken = [];
    private readonly List<CharacterItem> gifts = [];
    private readonly HashSet<CharacterItem> kept = [];

    /// <summary>In the order in which they were planned.</summary>
    public IEnumerable<CharacterItem> TakenEntries => takings.Select(taking => taking.Entry);

    /// <summary>An item that is being worked on may not pay for the work.</summary>
    public void Keep(CharacterItem entry) => kept.Add(entry);

    /// <summary>The last entries go first, but those in the storage after all that is carried.</summary>
    public bool Take(int dataId, long amount, ItemReach reach) =>
        Take(entry => entry.dataId == dataId, amount, reach, isFromEnd: true);

    /// <summary>The first entries go first. Plans nothing if there isn't enough.</summary>
    public bool Take(Predicate<CharacterItem> matches, long amount, ItemReach reach, bool isFromEnd = false)
    {
        var planned = takings.Count;
        foreach (var itemList in GetLists(reach))
        {
            for (var i = 0; i < itemList.Count && amount > 0; i++)
            {
                var entry = itemList[isFromEnd ? itemList.Count - 1 - i : i];
                if (entry.IsEmptySlot() || kept.Contains(entry) || !matches(entry))
                    continue;
                var part = (int)Math.Min(amount, entry.amount - CountTaken(entry));
                if (part < 1)
                    continue;
                Plan(new(itemList, entry, part));
                amount -= part;
            }
        }
        if (amount <= 0)
            return true;
        for (var i = takings.Count - 1; i >= planned; i--)
        {
            taken[takings[i].Entry] -= takings[i].Amount;
            takings.RemoveAt(i);
        }
        return false;
    }

    public bool Take(IEnumerable<ItemAmount>? amounts, ItemReach reach, int multiplier = 1)
    {
        foreach (var required in amounts ?? [])
        {
            if (required.item.Exists() && !Take(required.item.DataId, (long)required.amount * multiplier, reach))
                return false;
        }
        return true;
    }

    /// <summary>All of the first entry that matches. A bottle goes with its liquid and doesn't come back.</summary>
    public CharacterItem? TakeWhole(Predicate<CharacterItem> matches, ItemReach reach)
    {
        foreach (var itemList in GetLists(reach))
        {
            foreach (var entry in itemList)
            {
                if (entry.IsEmptySlot() || kept.Contains(entry) || !matches(entry) || CountTaken(entry) > 0)
                    continue;
                Plan(new(itemList, entry, entry.amount, true));
                return entry;
            }
        }
        return null;
    }

    public void Give(CharacterItem item) => gifts.Add(item);

    /// <summary>Whether the gifts fit into what the takings leave.</summary>
    public bool HasRoom()
    {
        var caches = character.GetCaches();
        var weight = caches.TotalItemWeight;
        List<CharacterItem> left = [];
        foreach (var entry in character.NonEquipItems)
        {
            var taken = CountTaken(entry);
            left.Add(taken == 0 ? entry : GetRest(entry, taken));
            if (taken > 0)
                weight -= entry.GetItem()!.Weight * taken;
        }
        return !left.IncreasingItemsWillOverwhelming(
            gifts,
            GameInstance.Singleton.IsLimitInventoryWeight,
            caches.LimitItemWeight,
            weight,
            GameInstance.Singleton.IsLimitInventorySlot,
            caches.LimitItemSlot
        );
    }

    public void Apply()
    {
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        foreach (var taking in takings)
        {
            var index = taking.List.IndexOf(taking.Entry);
            if (taking.IsWhole)
                taking.List[index] = CharacterItem.CreateEmptySlot();
            else
                taking.List.DecreaseItemsByIndex(index, taking.Amount, isLimitSlot, true, character as IPlayerCharacterData);
        }
        character.FillEmptySlots();
        foreach (var gift in gifts)
            character.IncreaseItems(gift);
    }

    private IEnumerable<IList<CharacterItem>> GetLists(ItemReach reach)
    {
        yield return character.NonEquipItems;
        if (reach == ItemReach.Owned || reach == ItemReach.Reachable && character.CanReachStorage())
            yield return character.StorageItems;
    }

    private void Plan(Taking taking)
    {
        takings.Add(taking);
        taken[taking.Entry] = CountTaken(taking.Entry) + taking.Amount;
    }

    private int CountTaken(CharacterItem entry) => taken.GetValueOrDefault(entry);

    private CharacterItem GetRest(CharacterItem entry, int taken)
    {
        if (taken < entry.amount)
        {
            var rest = entry.Clone();
            rest.amount -= taken;
            return rest;
        }
        var isWhole = takings.Exists(taking => taking.Entry == entry && taking.IsWhole);
        return !isWhole && entry.GetItem() is LiquidWithContainerItem { ContainerItem: { } container }
            ? CharacterItem.Create(container)
            : CharacterItem.Empty;
    }

    private readonly record struct Taking(IList<CharacterItem> List, CharacterItem Entry, int Amount, bool IsWhole = false);
}
