namespace Torvane;

public partial interface IClientFriendHandlers
{
}
