namespace Torvane;

public partial class Harvestable : BaseGameData
{
}
