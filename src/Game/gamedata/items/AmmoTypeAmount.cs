namespace Torvane;

public partial struct AmmoTypeAmount
{
}
