namespace Torvane;

public partial class LiquidAmount
{
    /// <summary>
    /// A new amount starts as 1 of Empty until both are set.
    /// </summary>
    public LiquidType LiquidType = LiquidType.Empty;
    public int Amount = 1;
}
