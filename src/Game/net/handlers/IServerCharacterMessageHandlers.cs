namespace Torvane;

public partial interface IServerCharacterMessageHandlers
{
}
