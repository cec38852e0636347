/*
 * Adds two steps to the loading of the database: hand-craft formulas join the general ones, and
 * ItemUses is told of the labelled recipes.
 */
namespace Torvane;

public partial class GameDatabase
{
    // What is made by hand can also be ordered.
    [DevExtMethods("LoadDataImplement")]
    private void AddHandCrafts(GameInstance gameInstance) =>
        GameInstance.AddItemCraftFormulas(0, gameInstance.T1CraftFormulas.OfType<ItemCraftFormula>());

    /// <summary>
    /// Reads GameInstance.Items, so items must be registered before it runs.
    /// </summary>
    [DevExtMethods("LoadDataImplement")]
    private void TellUses(GameInstance gameInstance)
    {
        if (recipesLabel.Length > 0)
            ItemUses.Tell(Assets.LoadAll<BaseCraftFormula>(recipesLabel), GameInstance.Items.Values);
    }
}
