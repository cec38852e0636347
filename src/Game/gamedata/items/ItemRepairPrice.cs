namespace Torvane;

/// <summary>What a repair costs from a certain state of wear on.</summary>
public partial struct ItemRepairPrice(float durabilityRate, ItemAmount[]? requireItems, CurrencyAmount[]? requireCurrencies, int requireGold)
    : IComparable<ItemRepairPrice>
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

    public readonly bool CanRepair(IPlayerCharacterData character, out UITextKeys gameMessage) => throw new NotImplementedException();
}
