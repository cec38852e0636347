namespace Torvane;

public partial interface IClientOnlineCharacterHandlers
{
    void ClearOnlineCharacters();
}
