namespace Torvane;

public partial class WarpToRespawnPointItem : BaseItem, IUsableItem
{
}
