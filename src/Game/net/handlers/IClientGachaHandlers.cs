namespace Torvane;

public partial interface IClientGachaHandlers
{
}
