namespace Torvane;

public partial class WarpPortalDatabase : Definition
{
}
