namespace Torvane;

public partial class FiberItem : GeneralItem
{
}
