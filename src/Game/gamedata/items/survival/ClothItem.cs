/*
 * Adds nothing to a general item except the cloth title.
 */
namespace Torvane;

public partial class ClothItem : GeneralItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_CLOTH);
}
