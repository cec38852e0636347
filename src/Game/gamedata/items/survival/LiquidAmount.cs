namespace Torvane;

public partial class LiquidAmount
{
}
