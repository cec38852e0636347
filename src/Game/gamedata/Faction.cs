namespace Torvane;

public partial class Faction : BaseGameData
{
}
