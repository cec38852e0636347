/*
 * Counts and finds items by walking the character's lists anew at each call, so an index it
 * returns holds only until the list changes. Most counts go through SumAmounts with a small test
 * such as IsLiquid; searches take the first or last entry that passes. SumReachable and
 * FindReachable start with the bag and turn to storage only if CanReachStorage agrees. A dataId or
 * itemId names a kind of item, while a plain id names one single entry.
 */
namespace Torvane;

/// <summary>How much of an item a character holds, and where.</summary>
public static partial class CharacterDataExtensions
{
    public static Dictionary<BaseItem, int> GetNonEquipItems(this ICharacterData data)
    {
        var result = new Dictionary<BaseItem, int>();
        foreach (var entry in data.NonEquipItems)
        {
            // Entries whose dataId isn't known are left out. Stacks of one item are merged: 10 and
            // 5 become 15.
            if (GameInstance.Items.TryGetValue(entry.dataId, out var item))
                result[item] = result.GetValueOrDefault(item) + entry.amount;
        }
        return result;
    }

    /// <summary>
    /// The minimum itself counts too: with 3, entries of level 3 and above are summed.
    /// </summary>
    public static int CountNonEquipItems(this ICharacterData data, int dataId, int minItemLevel) =>
        data.NonEquipItems.SumAmounts(entry => entry.dataId == dataId && entry.level >= minItemLevel);

    /// <summary>
    /// Compares the text Id of the item's data, which needs GetItem for each entry; the overload
    /// with a dataId is spared that.
    /// </summary>
    public static int CountNonEquipItems(this ICharacterData data, string itemId) =>
        data.NonEquipItems.SumAmounts(entry => entry.GetItem()?.Id == itemId);

    public static int CountNonEquipItems(this ICharacterData data, int dataId) =>
        data.NonEquipItems.SumAmounts(entry => entry.dataId == dataId);

    /// <summary>Only fully refined pieces: callers pass the item's highest refine level.</summary>
    public static int CountEquippableItems(this ICharacterData data, int dataId, int level) =>
        data.NonEquipItems.SumAmounts(entry => IsRefined(entry, dataId, level));

    public static bool HasOneInNonEquipItems(this ICharacterData data, int dataId) =>
        data.NonEquipItems.Any(entry => entry.NotEmptySlot() && entry.dataId == dataId);

    /// <summary>
    /// The test for an empty slot must stay in front, since GetItem is used without a null check
    /// after it.
    /// </summary>
    public static bool HasOneInNonEquipItems(this ICharacterData data, string itemId) =>
        data.NonEquipItems.Any(entry => entry.NotEmptySlot() && entry.GetItem()!.Id == itemId);

    /// <summary>Any axe fells trees.</summary>
    public static bool OwnsOneLike(this ICharacterData data, BaseItem thing)
    {
        // Only weapons are compared by type. Anything else, and a weapon without a type, must be
        // the very same item.
        if (thing is not IWeaponItem { WeaponType: { } wanted })
            return data.Owns(thing.DataId);
        for (var i = 0; i < data.NonEquipItems.Count; i++)
        {
            if (IsOfType(data.NonEquipItems[i]))
                return true;
        }
        // Goes through all selectable sets, so a weapon in a set that isn't drawn counts as well.
        for (var i = 0; i < data.SelectableWeaponSets.Count; i++)
        {
            if (IsOfType(data.SelectableWeaponSets[i].rightHand) || IsOfType(data.SelectableWeaponSets[i].leftHand))
                return true;
        }
        return false;

        // An empty hand or a thing that is no weapon gives null here, which never equals the
        // wanted type.
        bool IsOfType(CharacterItem? item) => item?.GetWeaponItem()?.WeaponType == wanted;
    }

    /// <summary>In the bag, worn or at hand. A pouch that is worn is no thing any more, only what it does is left.</summary>
    public static bool Owns(this ICharacterData data, int dataId)
    {
        if (data.HasOneInNonEquipItems(dataId))
            return true;
        for (var i = 0; i < data.EquipItems.Count; i++)
        {
            if (data.EquipItems[i].dataId == dataId)
                return true;
        }
        for (var i = 0; i < data.SelectableWeaponSets.Count; i++)
        {
            if (data.SelectableWeaponSets[i].rightHand.dataId == dataId || data.SelectableWeaponSets[i].leftHand.dataId == dataId)
                return true;
        }
        // A worn pouch lives on only as a buff, so it is looked up there. The test for BagItem
        // keeps buffs of other origin from counting as something owned.
        for (var i = 0; i < data.Buffs.Count; i++)
        {
            if (data.Buffs[i].dataId == dataId && data.Buffs[i].GetItem() is BagItem)
                return true;
        }
        return false;
    }

    public static int IndexOfNonEquipItem(this ICharacterData data, string id) => data.NonEquipItems.IndexOf(id);

    /// <summary>What a hotkey with it uses. Once the last potion is drunk, that's another one for the same need.</summary>
    public static int IndexForHotkey(this ICharacterData data, BaseItem item)
    {
        var index = data.IndexOfNonEquipItem(item.DataId);
        // The item itself comes first. The search for a substitute needs a potion with a key that
        // isn't empty; without one, the -1 goes back as it is.
        if (index >= 0 || item is not PotionItem { AutoUseKey: [var need, ..] })
            return index;
        for (var i = 0; i < data.NonEquipItems.Count; i++)
        {
            // Only the first element of the two keys is compared, so potions that differ in the
            // rest of the key can replace each other. The one nearest the front of the bag wins.
            if (data.NonEquipItems[i].NotEmptySlot() && data.NonEquipItems[i].GetItem() is PotionItem { AutoUseKey: [var other, ..] } && other == need)
                return i;
        }
        return -1;
    }

    public static int IndexOfEquipItem(this ICharacterData data, string id) => data.EquipItems.IndexOf(id);

    /// <summary>
    /// Takes the first stack of the type and asks for no tier, whereas FindNextAmmo searches from
    /// the back and passes the weapon's tier to IsAmmo. The two can thus point at different stacks.
    /// </summary>
    public static int IndexOfAmmoItem(this ICharacterData data, AmmoType ammoType)
    {
        for (var i = 0; i < data.NonEquipItems.Count; i++)
        {
            if (data.NonEquipItems[i].NotEmptySlot() && data.NonEquipItems[i].GetAmmoItem()?.AmmoType == ammoType)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// A weapon without an ammunition type has a count of 0, not an error.
    /// </summary>
    public static int CountAmmos(this ICharacterData data, AmmoType? ammoType, int weaponTier) =>
        ammoType.Exists() ? data.NonEquipItems.SumAmounts(entry => IsAmmo(entry, ammoType, weaponTier)) : 0;

    /// <summary>What is shot next.</summary>
    public static CharacterItem? FindNextAmmo(this ICharacterData data, AmmoType? ammoType, int weaponTier) =>
        ammoType.Exists() ? data.NonEquipItems.LastOrDefault(entry => IsAmmo(entry, ammoType, weaponTier)) : null;

    /// <summary>What the ammunition that is next adds to a weapon's damage.</summary>
    public static Dictionary<DamageElement, MinMaxFloat>? FindAmmoDamages(this ICharacterData data, AmmoType? ammoType, int weaponTier)
    {
        // The stack that is shot next also sets the level of the damage. The result is null if
        // there is no such stack, so callers must expect null as well as an empty set.
        var next = data.FindNextAmmo(ammoType, weaponTier);
        return next?.GetAmmoItem()?.GetIncreaseDamages(next.level);
    }

    public static CharacterItem? GetLiquidWithContainerFromNonEquipItems(this ICharacterData data, LiquidType liquidType) =>
        data.NonEquipItems.FirstOrDefault(entry => IsBottle(entry, liquidType));

    /// <summary>
    /// The amount of the first matching stack, not a sum: stacks of 3 and 5 give 3.
    /// </summary>
    public static int CountLiquidWithContainerFromNonEquipItems(this ICharacterData data, LiquidType liquidType) =>
        data.GetLiquidWithContainerFromNonEquipItems(liquidType)?.amount ?? 0;

    /// <summary>
    /// Sums over all stacks of the loose liquid. Liquid in containers is another class of item and
    /// isn't included.
    /// </summary>
    public static int CountLiquidFromNonEquipItems(this ICharacterData data, LiquidType liquidType) =>
        data.NonEquipItems.SumAmounts(entry => IsLiquid(entry, liquidType));

    /// <summary>Only wood of the same tier as the first that is met.</summary>
    public static int CountWoodTypeFromNonEquipItems(this ICharacterData data)
    {
        // The first wood in the bag decides the tier, so the order of the bag changes the count.
        // With 10 of tier 2, then 7 of tier 3, then 5 of tier 2, the result is 15; with tier 3 in
        // front it would be 7.
        var first = data.NonEquipItems.FirstOrDefault(entry => entry.NotEmptySlot() && entry.GetItem() is WoodItem { tier: > 0 });
        if (first?.GetItem() is not { } wood)
            return 0;
        return data.NonEquipItems.SumAmounts(entry => entry.GetItem() is WoodItem item && item.tier == wood.tier);
    }

    /// <summary>
    /// Items of tier 0 are left out, and classes derived from T are counted with it.
    /// </summary>
    public static int CountItemTypeFromNonEquipItems<T>(this ICharacterData data) where T : BaseItem =>
        data.NonEquipItems.SumAmounts(entry => entry.GetItem() is T { tier: > 0 });

    /// <summary>
    /// One stack has to hold the minimum alone: two stacks of 5 don't meet a minimum of 8.
    /// </summary>
    public static CharacterItem? GetItemTypeFromNonEquipItems<T>(this ICharacterData data, int minimumAmount, int minimumTier)
        where T : BaseItem => data.NonEquipItems.FirstOrDefault(entry => IsOfType<T>(entry, minimumAmount, minimumTier));

    public static int CountItemFromAllStorages(this ICharacterData data, int dataId) =>
        data.SumReachable(entry => entry.dataId == dataId);

    public static int CountEquippableItemFromAllStorages(this ICharacterData data, int dataId, int level) =>
        data.CountEquippableItems(dataId, level) + data.StorageItems.SumAmounts(entry => IsRefined(entry, dataId, level));

    /// <summary>
    /// A bottle in the bag is preferred to one in storage.
    /// </summary>
    public static CharacterItem? GetLiquidWithContainerFromAllStorages(this ICharacterData data, LiquidType liquidType) =>
        data.FindReachable(entry => IsBottle(entry, liquidType));

    public static int CountLiquidWithContainerFromAllStorages(this ICharacterData data, LiquidType liquidType)
    {
        var found =
            data.GetLiquidWithContainerFromNonEquipItems(liquidType)
            ?? data.StorageItems.FirstOrDefault(entry => IsBottle(entry, liquidType));
        // Again the amount of a single stack: what is found in the bag hides what lies in storage,
        // and nothing is added up.
        return found?.amount ?? 0;
    }

    public static int CountLiquidFromAllStorages(this ICharacterData data, LiquidType liquidType) =>
        data.SumReachable(entry => IsLiquid(entry, liquidType));

    public static int CountItemTypeFromAllStorages<T>(this ICharacterData data) where T : BaseItem =>
        data.SumReachable(entry => entry.GetItem() is T { tier: > 0 });

    public static CharacterItem? GetItemTypeFromAllStorages<T>(this ICharacterData data, int minimumAmount, int minimumTier)
        where T : BaseItem => data.FindReachable(entry => IsOfType<T>(entry, minimumAmount, minimumTier));

    public static bool HasEnoughNonEquipItemAmounts(
        this ICharacterData data,
        Dictionary<BaseItem, int> requiredItemAmounts,
        out UITextKeys gameMessage,
        out Dictionary<BaseItem, int> currentItemAmounts,
        float multiplier = 1
    )
    {
        // The local is needed because a lambda can't capture an out parameter. The caller gets the
        // counts even if something is missing, and can show them beside what is required.
        var current = currentItemAmounts = data.GetNonEquipItems();
        // With no requirements at all, this succeeds.
        return requiredItemAmounts.All(required => HasEnough(current, required.Key, required.Value, multiplier))
            .OrTell(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, out gameMessage);
    }

    /// <summary>
    /// The array becomes a dictionary first, so that an item is checked once against its whole
    /// amount and not entry by entry.
    /// </summary>
    public static bool HasEnoughNonEquipItemAmounts(
        this ICharacterData data,
        ItemAmount[] requiredItemAmounts,
        out UITextKeys gameMessage,
        out Dictionary<BaseItem, int> currentItemAmounts,
        float multiplier = 1
    ) =>
        data.HasEnoughNonEquipItemAmounts(
            GameDataHelpers.CombineItems(requiredItemAmounts),
            out gameMessage,
            out currentItemAmounts,
            multiplier
        );

    public static bool HasEnoughItemAmountsFromAllStorages(
        this ICharacterData data,
        Dictionary<BaseItem, int>? requiredItemAmounts,
        out UITextKeys gameMessage,
        float multiplier = 1
    )
    {
        gameMessage = UITextKeys.NONE;
        // Null requirements are treated as none and succeed.
        foreach (var (item, amount) in requiredItemAmounts ?? [])
        {
            // The product isn't rounded: 3 times 1.5 is 4.5, so 4 in hand are too few and 5 are
            // enough. A requirement whose item doesn't exist is passed over.
            if (!item.Exists() || amount * multiplier <= data.CountItemFromAllStorages(item.DataId))
                continue;
            // The first shortage ends the search, so the message doesn't tell which item is
            // missing.
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
            return false;
        }
        return true;
    }

    /// <summary>Looks into all hands, then the inventory, then what is worn.</summary>
    public static bool FindItemById(
        this ICharacterData data,
        string id,
        out InventoryType inventoryType,
        out int itemIndex,
        out byte equipWeaponSet,
        out CharacterItem characterItem
    )
    {
        (inventoryType, itemIndex, equipWeaponSet, characterItem) = (InventoryType.NonEquipItems, -1, 0, CharacterItem.Empty);
        // On failure inventoryType still reads NonEquipItems and characterItem is the empty one,
        // so the returned bool must be checked before the other results are used.
        if (string.IsNullOrEmpty(id))
            return false;
        for (var i = 0; i < data.SelectableWeaponSets.Count; i++)
        {
            var set = data.SelectableWeaponSets[i];
            // Hands may be null here. If both held the same id, the right one would win.
            var isRight = set.rightHand?.id == id;
            if (!isRight && set.leftHand?.id != id)
                continue;
            inventoryType = isRight ? InventoryType.EquipWeaponRight : InventoryType.EquipWeaponLeft;
            // For something in a hand, the set number is what locates it; itemIndex stays at -1.
            equipWeaponSet = (byte)i;
            characterItem = isRight ? set.rightHand! : set.leftHand!;
            return true;
        }
        itemIndex = data.IndexOfNonEquipItem(id);
        // The type needs no change here, since NonEquipItems was set at the start.
        if (itemIndex >= 0)
        {
            characterItem = data.NonEquipItems[itemIndex];
            return true;
        }
        itemIndex = data.IndexOfEquipItem(id);
        if (itemIndex < 0)
            return false;
        inventoryType = InventoryType.EquipItems;
        characterItem = data.EquipItems[itemIndex];
        return true;
    }

    public static bool FindItemById(this ICharacterData data, string id) => data.FindItemById(id, out _, out _, out _, out _);

    /// <summary>
    /// False for something in the bag, though the out values still tell where it lies. Sets that
    /// aren't in use count as equipped too, since FindItemById searches all selectable ones.
    /// </summary>
    public static bool IsEquipped(
        this ICharacterData data,
        string id,
        out InventoryType inventoryType,
        out int itemIndex,
        out byte equipWeaponSet,
        out CharacterItem characterItem
    ) =>
        data.FindItemById(id, out inventoryType, out itemIndex, out equipWeaponSet, out characterItem)
        && inventoryType is InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft;

    /// <summary>
    /// Empty slots are dropped before the test is called, so tests used only here, such as
    /// IsLiquid, needn't check for them.
    /// </summary>
    private static int SumAmounts(this IList<CharacterItem> itemList, Predicate<CharacterItem> counts)
    {
        var result = 0;
        foreach (var entry in itemList)
        {
            if (entry.NotEmptySlot() && counts(entry))
                result += entry.amount;
        }
        return result;
    }

    private static int SumReachable(this ICharacterData data, Predicate<CharacterItem> counts) =>
        data.NonEquipItems.SumAmounts(counts) + (CanReachStorage(data) ? data.StorageItems.SumAmounts(counts) : 0);

    /// <summary>
    /// FirstOrDefault hands over empty slots too, so a test passed in here has to refuse them
    /// itself, as IsBottle and IsOfType do.
    /// </summary>
    private static CharacterItem? FindReachable(this ICharacterData data, Func<CharacterItem, bool> matches) =>
        data.NonEquipItems.FirstOrDefault(matches)
        ?? (CanReachStorage(data) ? data.StorageItems.FirstOrDefault(matches) : null);

    /// <summary>
    /// The entry's level is one above the refine level that is passed: 5 matches entries of level 6
    /// and no others, neither lower nor higher. Things that aren't equipment don't match at any
    /// level.
    /// </summary>
    private static bool IsRefined(CharacterItem entry, int dataId, int level) =>
        entry.dataId == dataId && entry.level == level + 1 && entry.GetItem() is { } item && item.IsEquipment();

    private static bool IsLiquid(CharacterItem entry, LiquidType liquidType) =>
        entry.GetItem() is LiquidItem liquid && liquid.LiquidType == liquidType;

    private static bool IsBottle(CharacterItem entry, LiquidType liquidType) =>
        entry.NotEmptySlot() && entry.GetItem() is LiquidWithContainerItem liquid && liquid.LiquidType == liquidType;

    /// <summary>
    /// Both minimums are inclusive. A minimum tier of 0 lets items of tier 0 through, unlike the
    /// counts by type, which demand a tier above 0.
    /// </summary>
    private static bool IsOfType<T>(CharacterItem entry, int minimumAmount, int minimumTier) where T : BaseItem =>
        entry.NotEmptySlot() && entry.amount >= minimumAmount && entry.GetItem() is T item && item.tier >= minimumTier;
}
