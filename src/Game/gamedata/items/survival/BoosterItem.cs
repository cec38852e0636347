/*
 * Behaves like any potion, but is listed under the booster title.
 */
namespace Torvane;

public partial class BoosterItem : PotionItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BOOSTER);
}
