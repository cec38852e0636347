namespace Torvane;

public partial struct RewardedItem
{
}
