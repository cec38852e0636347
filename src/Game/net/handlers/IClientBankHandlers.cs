namespace Torvane;

public partial interface IClientBankHandlers
{
}
