namespace Torvane;

public partial struct WarpPortals
{
}
