namespace Torvane;

public partial class Gacha : BaseGameData
{
}
