namespace Torvane;

public partial interface IClientGameMessageHandlers
{
}
