namespace Torvane;

public partial class LiquidWithContainerItem : LiquidItem
{
}
