namespace Torvane;

public partial struct ItemTypeFilter
{
}
