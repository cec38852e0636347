namespace Torvane;

public partial struct ItemDropForHarvestable
{
}
