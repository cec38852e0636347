namespace Torvane;

public partial interface IServerMailHandlers
{
}
