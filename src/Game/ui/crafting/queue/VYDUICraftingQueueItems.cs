/*
 * Points the crafting queue at another formula list, links that list back and refreshes it; a
 * missing source changes nothing.
 */
using Torvane;

namespace Brevant;

public partial class VYDUICraftingQueueItems : UICraftingQueueItems
{
    /// <summary>Another list of what can be ordered.</summary>
    public void SetFormula(UIItemCraftFormulas? source)
    {
        if (!source.Exists())
            return;
        uiFormulas = source;
        source.CraftingQueueManager = this;
        source.UpdateData();
    }
}
