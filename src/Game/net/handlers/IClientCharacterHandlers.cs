namespace Torvane;

public partial interface IClientCharacterHandlers
{
}
