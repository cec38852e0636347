/*
 * Adds nothing to a general item except the fiber title.
 */
namespace Torvane;

public partial class FiberItem : GeneralItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_FIBER);
}
