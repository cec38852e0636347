namespace Torvane;

public partial class ItemReforgeData
{
    [Authored] private ItemAmount[]? requireItemsForReforge;
    /// <summary>Whoever pays these keeps the level of the old item.</summary>
    [Authored] private CurrencyAmount[]? requireCurrencies;
    [Authored] private int requireGold;

    public ItemReforgeData() { }

    public ItemReforgeData(ItemAmount[]? requireItemsForReforge, CurrencyAmount[]? requireCurrencies, int requireGold)
    {
        this.requireItemsForReforge = requireItemsForReforge;
        this.requireCurrencies = requireCurrencies;
        this.requireGold = requireGold;
    }

    public ItemAmount[]? RequireItemsForReforge => requireItemsForReforge;

    public CurrencyAmount[]? RequireCurrencies => requireCurrencies;

    public int RequireGold => requireGold;
}
