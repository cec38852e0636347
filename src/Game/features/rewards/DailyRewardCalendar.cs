namespace Torvane;

/// <summary>What each day of a month gives to whoever comes by, where no database of a cluster decides.</summary>
public partial class DailyRewardCalendar : Definition
{
    /// <summary>For the whole month; it adds the second reward of each day, also of those that were claimed before.</summary>
    public int passCash;

    /// <summary>From the first day on; a longer month begins again.</summary>
    public DailyReward[] days = [];

    public List<DailyRewardData> GetMonth(DateTime date, Predicate<int> isClaimed)
    {
        var month = new List<DailyRewardData>();
        for (var day = 1; day <= DateTime.DaysInMonth(date.Year, date.Month); day++)
        {
            month.Add(new()
            {
                id = (date.Year * 100 + date.Month) * 100 + day,
                year = (short)date.Year,
                month = (byte)date.Month,
                day = (byte)day,
                isClaimed = isClaimed(day),
                rewardItemIds = GetRewardItemIds(day),
            });
        }
        return month;
    }

    public int[] GetRewardItemIds(int day)
    {
        if (days.Length == 0)
            return [];
        var reward = days[(day - 1) % days.Length];
        return [reward.item.DataId, reward.passItem.DataId];
    }
}
