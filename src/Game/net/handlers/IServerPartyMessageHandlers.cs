namespace Torvane;

public partial interface IServerPartyMessageHandlers
{
}
