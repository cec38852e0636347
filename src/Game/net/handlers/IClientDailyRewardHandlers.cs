namespace Torvane;

public partial interface IClientDailyRewardHandlers
{
}
