namespace Torvane;

public partial class HerbItem : PotionItem
{
    /// <summary>
    /// Gives a potion item the herb type title in place of PotionItem's.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_HERB);
}
