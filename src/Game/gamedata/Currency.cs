namespace Torvane;

public partial class Currency : BaseGameData
{
}
