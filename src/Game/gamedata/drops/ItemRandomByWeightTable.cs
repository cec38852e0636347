namespace Torvane;

public partial class ItemRandomByWeightTable : Definition
{
}
