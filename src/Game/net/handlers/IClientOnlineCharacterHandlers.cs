namespace Torvane;

public partial interface IClientOnlineCharacterHandlers
{
}
