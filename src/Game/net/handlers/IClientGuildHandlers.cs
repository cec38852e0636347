namespace Torvane;

public partial interface IClientGuildHandlers
{
}
