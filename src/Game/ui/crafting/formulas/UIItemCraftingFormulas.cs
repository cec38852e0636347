/*
 * Holds lists of recipes and the queue panel that UIItemCraftingFormula orders through;
 * GenerateList does nothing, so a call leaves the lists alone.
 */
namespace Torvane;

/// <summary>Recipes that somebody else lists.</summary>
public partial class UIItemCraftingFormulas : UINonEquipItems
{
    public UICraftingQueueItems? CraftingQueueManager { get; set; }

    public List<ItemCraftFormula> FormulaList { get; } = [];

    public List<CharacterItem> CraftableList { get; } = [];

    public override void GenerateList() { }
}
