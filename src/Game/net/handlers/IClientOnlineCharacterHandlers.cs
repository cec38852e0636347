using Engine.Net;

namespace Torvane;

/// <summary>Whether others are in the game, as far as this client has asked.</summary>
public partial interface IClientOnlineCharacterHandlers
{
    bool IsCharacterOnline(string characterId);

    /// <summary>Seconds since the server saw the character last.</summary>
    int GetCharacterOfflineOffsets(string characterId);

    void RequestOnlineCharacter(string characterId);

    void HandleNotifyOnlineCharacter(MessageContext context);

    void ClearOnlineCharacters();

    /// <summary>Whether there is an answer yet: until then nobody is near or far.</summary>
    bool IsKnown(string characterId) => true;
}
