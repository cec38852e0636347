namespace Torvane;

public partial class WaterWithContainerItem : LiquidWithContainerItem
{
    /// <summary>
    /// Shares WaterItem's type title, but inherits the container left when emptied.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_WATER);
}
