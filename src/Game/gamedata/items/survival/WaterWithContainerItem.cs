namespace Torvane;

public partial class WaterWithContainerItem : LiquidWithContainerItem
{
}
