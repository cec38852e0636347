namespace Torvane;

public partial class PlayerFrame : BaseGameData
{
}
