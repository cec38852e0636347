namespace Torvane;

public partial class LiquidContainerItem : BaseItem
{
}
