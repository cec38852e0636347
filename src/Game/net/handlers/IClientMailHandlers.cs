namespace Torvane;

public partial interface IClientMailHandlers
{
}
