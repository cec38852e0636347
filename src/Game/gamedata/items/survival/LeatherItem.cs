namespace Torvane;

public partial class LeatherItem : GeneralItem
{
    /// <summary>
    /// Gives general items made of leather the leather type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_LEATHER);
}
