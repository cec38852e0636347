namespace Torvane;

public partial class WaterItem : LiquidItem
{
    /// <summary>
    /// Changes the title alone; the poison roll still depends on LiquidType.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_WATER);
}
