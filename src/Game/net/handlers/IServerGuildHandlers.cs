namespace Torvane;

public partial interface IServerGuildHandlers
{
}
