namespace Torvane;

public partial interface IServerGameMessageHandlers
{
}
