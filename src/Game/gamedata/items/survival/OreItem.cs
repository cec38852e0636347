namespace Torvane;

public partial class OreItem : GeneralItem
{
}
