namespace Torvane;

public partial interface IServerBankMessageHandlers
{
}
