namespace Torvane;

public partial interface IClientPartyHandlers
{
}
