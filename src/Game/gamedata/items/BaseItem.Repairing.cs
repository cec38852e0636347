namespace Torvane;

public abstract partial class BaseItem
{
    public ItemRepairPrice GetRepairPrice(float durability) => GetRepairPrice(durability, out _);

    /// <summary>The lowest rate that the remaining durability hasn't passed decides.</summary>
    public ItemRepairPrice GetRepairPrice(float durability, out float maxDurability)
    {
        maxDurability = this is IEquipmentItem equipment ? equipment.MaxDurability : 0;
        if (maxDurability <= 0 || durability >= maxDurability || !itemRefine.Exists() || itemRefine.RepairPrices.Length == 0)
            return default;
        var prices = itemRefine.RepairPrices;
        Array.Sort(prices);
        var rate = durability / maxDurability;
        foreach (var price in prices)
        {
            if (price.DurabilityRate >= rate)
                return price;
        }
        return prices[^1];
    }

    public bool CanRepair(
        IPlayerCharacterData character,
        float durability,
        out float maxDurability,
        out ItemRepairPrice repairPrice
    ) => CanRepair(character, durability, out maxDurability, out repairPrice, out _);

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
        exchange.Keep(repairingItem);
        var item = repairingItem.GetItem()!;
        if (!item.CanRepair(character, repairingItem.durability, exchange, out var maxDurability, out var price, out gameMessageType))
            return false;
        gameMessageType = UITextKeys.UI_REPAIR_SUCCESS;
        repairingItem.durability = maxDurability;
        onRepaired(repairingItem);
        exchange.Apply();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenRepairItem(character, price);
        return true;
    }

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
        maxDurability = 0;
        repairPrice = default;
        gameMessageType = UITextKeys.UI_ERROR_CANNOT_REPAIR;
        if (!this.IsEquipment() || !itemRefine.Exists())
            return false;
        repairPrice = GetRepairPrice(durability, out maxDurability);
        return durability < maxDurability && repairPrice.CanRepair(character, exchange, out gameMessageType);
    }
}
