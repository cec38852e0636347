namespace Torvane;

public partial interface IServerPartyHandlers
{
}
