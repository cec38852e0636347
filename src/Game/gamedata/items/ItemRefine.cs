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
}
