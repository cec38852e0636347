namespace Torvane;

public partial class WarpToRespawnPointItem : UsableItem
{
}
