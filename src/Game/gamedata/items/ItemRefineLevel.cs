namespace Torvane;

/// <summary>One step of refining: its chance, its price and what a failure does.</summary>
public partial struct ItemRefineLevel(
    float successRate,
    ItemAmount[]? requireItems,
    CurrencyAmount[]? requireCurrencies,
    int requireGold,
    int refineFailDecreaseLevels,
    bool refineFailDestroyItem,
    ItemRefineEnhancer[]? availableMaterials
)
{
    [Authored] private float successRate = successRate;
    [Authored] private ItemAmount[]? requireItems = requireItems;
    [Authored] private CurrencyAmount[]? requireCurrencies = requireCurrencies;
    [Authored] private int requireGold = requireGold;
    [Authored] private int refineFailDecreaseLevels = refineFailDecreaseLevels;
    [Authored] private bool refineFailDestroyItem = refineFailDestroyItem;
    [Authored] private ItemRefineEnhancer[]? availableEnhancers = availableMaterials;

    public readonly float SuccessRate => successRate;

    public readonly ItemAmount[]? RequireItems => requireItems;

    public readonly CurrencyAmount[]? RequireCurrencies => requireCurrencies;

    public readonly int RequireGold => requireGold;

    public readonly int RefineFailDecreaseLevels => refineFailDecreaseLevels;

    public readonly bool RefineFailDestroyItem => refineFailDestroyItem;

    public readonly ItemRefineEnhancer[]? AvailableEnhancers => availableEnhancers;

    public readonly bool CanRefine(IPlayerCharacterData character, int[]? materialDataIds) =>
        CanRefine(character, materialDataIds, out _);

    public readonly bool CanRefine(IPlayerCharacterData character, int[]? materialDataIds, out UITextKeys gameMessage) =>
        new RefineAttempt(character, this, materialDataIds).IsAffordable(out gameMessage);
}
