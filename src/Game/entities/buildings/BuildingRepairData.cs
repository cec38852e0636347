namespace Torvane;

/// <summary>How a building can be mended, and what each hit point costs.</summary>
public partial struct BuildingRepairData
{
    public bool canRepairFromMenu;

    /// <summary>Mends by hitting; none stands for the game's default weapon.</summary>
    public BaseItem? weaponItem;

    /// <summary>The most hit points that come back at once.</summary>
    public int maxRecoveryHp;

    public int requireGold;
    public ItemAmount[]? requireItems;
    public CurrencyAmount[]? requireCurrencies;
}
