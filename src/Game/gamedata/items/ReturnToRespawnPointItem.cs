namespace Torvane;

public partial class ReturnToRespawnPointItem : BaseItem, IUsableItem
{
}
