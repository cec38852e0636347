namespace Torvane;

public partial interface IClientCharacterHandlers
{
    void ClearSubscribedPlayerCharacters();
}
