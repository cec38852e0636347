namespace Torvane;

public partial class PlayerTitle : BaseGameData
{
}
