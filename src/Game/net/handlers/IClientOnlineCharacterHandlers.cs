namespace Torvane;

public partial interface IClientOnlineCharacterHandlers
{
    void ClearOnlineCharacters();

    bool IsCharacterOnline(string characterId);
}
