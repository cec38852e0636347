namespace Torvane;

public partial class ItemReforgeData
{
}
