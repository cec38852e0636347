namespace Torvane;

public partial interface IServerMailMessageHandlers
{
}
