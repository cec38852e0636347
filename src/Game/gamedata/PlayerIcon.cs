namespace Torvane;

public partial class PlayerIcon : BaseGameData
{
}
