namespace Torvane;

public partial struct ItemRandomByWeight
{
}
