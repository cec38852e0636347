namespace Torvane;

public partial class OreItem : GeneralItem
{
    /// <summary>
    /// Gives general items that are ore the ore type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_ORE);
}
