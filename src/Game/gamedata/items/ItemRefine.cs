namespace Torvane;

/// <summary>What refining and repairing costs, for all items of one rarity.</summary>
public partial class ItemRefine : BaseGameData
{
    public Colour titleColor;

    /// <summary>The first leads from level 1 to 2.</summary>
    public ItemRefineLevel[] levels = [];

    public ItemRepairPrice[] repairPrices = [];

    public Colour TitleColor => titleColor;

    public ItemRefineLevel[] Levels => levels;

    public ItemRepairPrice[] RepairPrices => repairPrices;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        foreach (var level in levels)
        {
            GameInstance.AddItems(level.RequireItems);
            GameInstance.AddCurrencies(level.RequireCurrencies);
        }
        foreach (var price in repairPrices)
        {
            GameInstance.AddItems(price.RequireItems);
            GameInstance.AddCurrencies(price.RequireCurrencies);
        }
    }
}
