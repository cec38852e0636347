namespace Torvane;

public partial struct WarpPortal
{
}
