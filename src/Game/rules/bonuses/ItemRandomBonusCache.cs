namespace Torvane;

public partial class ItemRandomBonusCache
{
}
