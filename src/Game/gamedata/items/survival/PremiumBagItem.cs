namespace Torvane;

public partial class PremiumBagItem : PremiumItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);
}
