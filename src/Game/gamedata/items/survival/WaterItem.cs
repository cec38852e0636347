namespace Torvane;

public partial class WaterItem : LiquidItem
{
}
