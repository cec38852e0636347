namespace Torvane;

public partial class ReturnToRespawnPointItem : UsableItem
{
}
