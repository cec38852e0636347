namespace Torvane;

public partial class ItemDropManager
{
}
