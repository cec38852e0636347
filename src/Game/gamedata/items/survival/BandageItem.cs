/*
 * Works as a potion does and differs here only in its title.
 */
namespace Torvane;

public partial class BandageItem : PotionItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BANDAGE);
}
