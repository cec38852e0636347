namespace Torvane;

public partial interface IServerGuildMessageHandlers
{
}
