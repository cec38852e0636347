namespace Torvane;

public partial struct ItemRepairPrice
{
}
