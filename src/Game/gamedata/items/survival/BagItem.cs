namespace Torvane;

public partial class BagItem : PotionItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);
}
