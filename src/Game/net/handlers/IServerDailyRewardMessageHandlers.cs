namespace Torvane;

public partial interface IServerDailyRewardMessageHandlers
{
}
