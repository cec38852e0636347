namespace Torvane;

public partial interface IClientChatHandlers
{
}
