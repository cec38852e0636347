/*
 * Closes the generic selection manager over timed recipes, sharing ItemCraftFormulaEvent with
 * UIItemCraftFormulaSelectionManager.
 */
namespace Torvane;

public class UIItemCraftingFormulaEvent : AuthoredEvent<UIItemCraftingFormula>;

public partial class UIItemCraftingFormulaSelectionManager :
    UISelectionManager<ItemCraftFormula?, UIItemCraftingFormula, ItemCraftFormulaEvent, UIItemCraftingFormulaEvent>;
