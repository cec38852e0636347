using Engine.Net;

namespace Torvane;

/// <summary>When characters were last seen, and how the dead come back.</summary>
public partial interface IServerCharacterHandlers
{
    void HandleRequestOnlineCharacter(MessageContext context);

    void MarkOnlineCharacter(string characterId);

    /// <summary>He has left the game, and nobody has to wait until that is plain.</summary>
    void MarkGone(string characterId);

    void ClearOnlineCharacters();

    void Respawn(int option, IPlayerCharacterData playerCharacter);
}
