namespace Torvane;

public partial struct ItemAmount
{
}
