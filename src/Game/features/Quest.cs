namespace Torvane;

public partial class Quest : BaseGameData
{
}
