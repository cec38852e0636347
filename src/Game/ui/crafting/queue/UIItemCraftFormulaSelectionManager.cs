/*
 * Closes the generic selection manager and its events over timed recipes;
 * UIItemCraftingFormulaSelectionManager uses ItemCraftFormulaEvent too.
 */
namespace Torvane;

public class ItemCraftFormulaEvent : AuthoredEvent<ItemCraftFormula?>;

public class UIItemCraftFormulaEvent : AuthoredEvent<UIItemCraftFormula>;

public partial class UIItemCraftFormulaSelectionManager :
    UISelectionManager<ItemCraftFormula?, UIItemCraftFormula, ItemCraftFormulaEvent, UIItemCraftFormulaEvent>;
