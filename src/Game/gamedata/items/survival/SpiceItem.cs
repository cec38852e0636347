namespace Torvane;

public partial class SpiceItem : GeneralItem
{
    /// <summary>
    /// Gives general items that are spice the spice type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SPICE);
}
