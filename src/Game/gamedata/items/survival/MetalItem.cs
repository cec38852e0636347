namespace Torvane;

public partial class MetalItem : GeneralItem
{
}
