/*
 * Plain item that adds nothing but the general type and title.
 */
namespace Torvane;

public partial class GeneralItem : BaseItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_GENERAL);

    public override ItemType ItemType => ItemType.General;
}
