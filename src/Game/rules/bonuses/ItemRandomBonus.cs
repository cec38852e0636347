namespace Torvane;

public partial struct ItemRandomBonus
{
}
