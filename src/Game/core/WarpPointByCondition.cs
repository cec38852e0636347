namespace Torvane;

public partial struct WarpPointByCondition
{
}
