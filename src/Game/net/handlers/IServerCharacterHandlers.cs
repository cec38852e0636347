using Engine.Net;

namespace Torvane;

/// <summary>When characters were last seen, and how the dead come back.</summary>
public partial interface IServerCharacterHandlers
{
    void HandleRequestOnlineCharacter(MessageContext context);

    void MarkOnlineCharacter(string characterId);

    void ClearOnlineCharacters();

    void Respawn(int option, IPlayerCharacterData playerCharacter);
}
