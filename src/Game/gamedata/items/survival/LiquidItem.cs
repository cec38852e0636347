namespace Torvane;

public partial class LiquidItem : PotionItem
{
    public LiquidType LiquidType;
}
