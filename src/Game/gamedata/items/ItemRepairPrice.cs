namespace Torvane;

/// <summary>What a repair costs from a certain state of wear on.</summary>
public partial struct ItemRepairPrice(
    float durabilityRate,
    ItemAmount[]? requireItems,
    CurrencyAmount[]? requireCurrencies,
    int requireGold
) : IComparable<ItemRepairPrice>
{
    /// <summary>Durability as a share of its maximum.</summary>
    [Authored] private float durabilityRate = durabilityRate;
    [Authored] private ItemAmount[]? requireItems = requireItems;
    [Authored] private CurrencyAmount[]? requireCurrencies = requireCurrencies;
    [Authored] private int requireGold = requireGold;

    public readonly float DurabilityRate => durabilityRate;

    public readonly ItemAmount[]? RequireItems => requireItems;

    public readonly CurrencyAmount[]? RequireCurrencies => requireCurrencies;

    public readonly int RequireGold => requireGold;

    public readonly int CompareTo(ItemRepairPrice other) => durabilityRate.CompareTo(other.durabilityRate);

    public readonly bool CanRepair(IPlayerCharacterData character) => CanRepair(character, out _);

    public readonly bool CanRepair(IPlayerCharacterData character, out UITextKeys gameMessage) =>
        CanRepair(character, new ItemExchange(character), out gameMessage);

    /// <summary>Plans what is taken.</summary>
    internal readonly bool CanRepair(IPlayerCharacterData character, ItemExchange exchange, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (!GameInstance.Singleton.GameplayRule.CurrenciesEnoughToRepairItem(character, this))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        else if (!exchange.Take(requireItems, ItemReach.Carried))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return gameMessage == UITextKeys.NONE;
    }
}
