namespace Torvane;

public partial interface IServerFriendMessageHandlers
{
}
