namespace Torvane;

public partial interface IServerOnlineCharacterMessageHandlers
{
}
