namespace Torvane;

public partial interface IServerChatHandlers
{
}
