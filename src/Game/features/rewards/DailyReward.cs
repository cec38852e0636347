/*
 * Pairs the two items whose ids DailyRewardCalendar.GetRewardItemIds returns for a day, item
 * first.
 */
namespace Torvane;

public partial class DailyReward
{
    public BaseItem item = null!;
    public BaseItem passItem = null!;
}
