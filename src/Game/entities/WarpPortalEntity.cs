namespace Torvane;

public partial class WarpPortalEntity : BaseGameEntity
{
}
