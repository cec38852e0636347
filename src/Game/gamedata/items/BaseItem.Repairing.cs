/*
 * Brings equipment back to full durability for a price that depends on how worn it is.
 * GetRepairPrice picks the price from the table in itemRefine, and the private CanRepair checks it
 * against the character with an ItemExchange, which holds the items to be paid. RepairItem handles
 * one item and RepairWornItems all worn ones for a single total. Both set the durability and store
 * first, then apply the exchange, and leave the currencies to the GameplayRule.
 */
namespace Torvane;

public abstract partial class BaseItem
{
    public ItemRepairPrice GetRepairPrice(float durability) => GetRepairPrice(durability, out _);

    /// <summary>The lowest rate that the remaining durability hasn't passed decides.</summary>
    public ItemRepairPrice GetRepairPrice(float durability, out float maxDurability)
    {
        // Set before the early return, so callers get the maximum even when there is no price.
        // What isn't equipment has 0.
        maxDurability = this is IEquipmentItem equipment ? equipment.MaxDurability : 0;
        if (maxDurability <= 0 || durability >= maxDurability || !itemRefine.Exists() || itemRefine.RepairPrices.Length == 0)
            return default;
        var rate = durability / maxDurability;
        // Sorted because FindIndex stops at the first match, which is the lowest fitting rate only
        // in ascending order.
        var prices = itemRefine.RepairPrices.Order().ToList();
        // With rates 0.25, 0.5 and 1, a durability of 30 out of 100 gives 0.3 and so the price for
        // 0.5.
        var index = prices.FindIndex(price => price.DurabilityRate >= rate);
        // If the item is in better shape than the highest rate covers, the last price applies.
        return prices[index < 0 ? ^1 : index];
    }

    public bool CanRepair(
        IPlayerCharacterData character,
        float durability,
        out float maxDurability,
        out ItemRepairPrice repairPrice
    ) => CanRepair(character, durability, out maxDurability, out repairPrice, out _);

    /// <summary>
    /// The new exchange serves only this check and is never applied, so nothing is paid.
    /// </summary>
    public bool CanRepair(
        IPlayerCharacterData character,
        float durability,
        out float maxDurability,
        out ItemRepairPrice repairPrice,
        out UITextKeys gameMessageType
    ) => CanRepair(character, durability, new ItemExchange(character), out maxDurability, out repairPrice, out gameMessageType);

    public static bool RepairRightHandItem(IPlayerCharacterData character, out UITextKeys gameMessageType) =>
        RepairItem(character, ItemPlace.RightHand(character), out gameMessageType);

    public static bool RepairLeftHandItem(IPlayerCharacterData character, out UITextKeys gameMessageType) =>
        RepairItem(character, ItemPlace.LeftHand(character), out gameMessageType);

    public static bool RepairEquipItem(IPlayerCharacterData character, int index, out UITextKeys gameMessageType) =>
        RepairItemByList(character, character.EquipItems, index, out gameMessageType);

    public static bool RepairNonEquipItem(IPlayerCharacterData character, int index, out UITextKeys gameMessageType) =>
        RepairItemByList(character, character.NonEquipItems, index, out gameMessageType);

    public static bool RepairItemByList(
        IPlayerCharacterData character,
        IList<CharacterItem> list,
        int index,
        out UITextKeys gameMessageType
    ) => RepairItem(character, ItemPlace.At(list, index), out gameMessageType);

    /// <summary>Everything in both hands and on the body, for the sum of the prices, or nothing.</summary>
    public static bool RepairWornItems(IPlayerCharacterData character, out UITextKeys gameMessageType)
    {
        // The first loop only collects. Items are changed after the total has been accepted, so a
        // refusal leaves each of them as it was.
        List<(ItemPlace Place, float MaxDurability)> repaired = [];
        List<ItemAmount> items = [];
        List<CurrencyAmount> currencies = [];
        // Added up as a long, since several prices together can pass the range of an int: twice
        // 1,500,000,000 is 3,000,000,000. The total is capped further down.
        var gold = 0L;
        var places = character.EquipItems.Select((_, index) => ItemPlace.At(character.EquipItems, index));
        // The second Prepend ends up in front, so the order is right hand, left hand, then
        // EquipItems.
        foreach (var place in places.Prepend(ItemPlace.LeftHand(character)).Prepend(ItemPlace.RightHand(character)))
        {
            if (place.Item.IsEmptySlot() || place.Item.GetItem() is not { } item || !item.IsEquipment() || !item.itemRefine.Exists())
                continue;
            var price = item.GetRepairPrice(place.Item.durability, out var maxDurability);
            // Also skips equipment that can't wear out: with a maximum of 0, a durability of 0
            // already counts as full.
            if (place.Item.durability >= maxDurability)
                continue;
            repaired.Add((place, maxDurability));
            items.AddRange(price.RequireItems ?? []);
            currencies.AddRange(price.RequireCurrencies ?? []);
            gold += price.RequireGold;
        }
        // The answer when nothing worn needs a repair.
        gameMessageType = UITextKeys.UI_ERROR_CANNOT_REPAIR;
        if (repaired.Count == 0)
            return false;
        // Nobody has more gold than an amount can hold.
        var total = new ItemRepairPrice(0, [.. items], [.. currencies], (int)Math.Min(gold, int.MaxValue));
        var exchange = new ItemExchange(character);
        // One check for the whole sum: prices that could each be paid alone may still be too much
        // together.
        if (!total.CanRepair(character, exchange, out gameMessageType))
            return false;
        foreach (var (place, maxDurability) in repaired)
        {
            // The maximum was remembered for each place, as it differs from item to item. Storing
            // comes before Apply, while the places still point to the same items.
            place.Item!.durability = maxDurability;
            place.Store(place.Item);
        }
        exchange.Apply();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenRepairItem(character, total);
        gameMessageType = UITextKeys.UI_REPAIR_SUCCESS;
        return true;
    }

    /// <summary>The callback stores the item where it came from.</summary>
    public static bool RepairItem(
        IPlayerCharacterData character,
        CharacterItem? repairingItem,
        Action<CharacterItem> onRepaired,
        out UITextKeys gameMessageType
    )
    {
        if (repairingItem.IsEmptySlot())
        {
            gameMessageType = UITextKeys.UI_ERROR_ITEM_NOT_FOUND;
            return false;
        }
        var exchange = new ItemExchange(character);
        // Sets the item apart in the exchange, so that it can't be used up as payment for its own
        // repair.
        exchange.Keep(repairingItem);
        var item = repairingItem.GetItem()!;
        // Gets the exchange that is applied below, so what was checked is also what is paid.
        if (!item.CanRepair(character, repairingItem.durability, exchange, out var maxDurability, out var price, out gameMessageType))
            return false;
        gameMessageType = UITextKeys.UI_REPAIR_SUCCESS;
        repairingItem.durability = maxDurability;
        onRepaired(repairingItem);
        exchange.Apply();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenRepairItem(character, price);
        return true;
    }

    /// <summary>
    /// Stores the repaired item through the same place it was read from.
    /// </summary>
    private static bool RepairItem(IPlayerCharacterData character, ItemPlace place, out UITextKeys gameMessageType) =>
        RepairItem(character, place.Item, place.Store, out gameMessageType);

    private bool CanRepair(
        IPlayerCharacterData character,
        float durability,
        ItemExchange exchange,
        out float maxDurability,
        out ItemRepairPrice repairPrice,
        out UITextKeys gameMessageType
    )
    {
        // Defaults for an item that is refused before its price is looked up.
        maxDurability = 0;
        repairPrice = default;
        gameMessageType = UITextKeys.UI_ERROR_CANNOT_REPAIR;
        if (!this.IsEquipment() || !itemRefine.Exists())
            return false;
        repairPrice = GetRepairPrice(durability, out maxDurability);
        // At full durability the price isn't checked at all, so the message stays
        // UI_ERROR_CANNOT_REPAIR.
        return durability < maxDurability && repairPrice.CanRepair(character, exchange, out gameMessageType);
    }
}
