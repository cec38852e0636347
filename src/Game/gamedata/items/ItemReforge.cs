namespace Torvane;

public partial class ItemReforge : BaseGameData
{
}
