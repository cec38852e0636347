/*
 * Registers the authored formulas under the player's crafting source, then connects the queue, the
 * list and the rows that show them. It all happens once, at the start, and needs a playing
 * character by then.
 */
using Engine;
using Torvane;

namespace Client;

/// <summary>Gives the player recipes that need no bench, and a row for each.</summary>
internal sealed class HandRecipes : Component
{
    [Authored] private ItemCraftFormula[] formulas = [];
    [Authored] private UICraftingQueueItems queue = null!;
    [Authored] private UIItemCraftingFormulas list = null!;
    [Authored] private UIItemCraftingFormula row = null!;
    [Authored] private GameObject container = null!;

    /// <summary>The same, narrowed by toggles.</summary>
    [Authored] private UIItemCraftFormulas filtered = null!;

    protected override void OnStarted()
    {
        var crafting = GameInstance.PlayingCharacterEntity!.Crafting;
        GameInstance.AddItemCraftFormulas(crafting.SourceId, formulas);
        queue.Source = crafting;
        list.CraftingQueueManager = queue;
        list.FormulaList.AddRange(formulas);
        filtered.UpdateData(filtered.filterCategories, "uncommon");
        // Walks the list rather than the authored array, so formulas that it already held get rows
        // too.
        foreach (var formula in list.FormulaList)
        {
            var entry = row.Copy(container, active: true);
            // The row gets its list before its data, so the list is there when Data is set.
            entry.CraftFormulaManager = list;
            entry.Data = formula;
        }
    }
}
