namespace Torvane;

public partial interface IServerCharacterHandlers
{
}
