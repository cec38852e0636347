using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial interface IClientCharacterHandlers
{
    // The player characters that this client sees, for those who only know an id or a name.
    void SubscribePlayerCharacter(IPlayerCharacterData? playerCharacter);

    void UnsubscribePlayerCharacter(IPlayerCharacterData? playerCharacter);

    bool TryGetSubscribedPlayerCharacterById(string characterId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    bool TryGetSubscribedPlayerCharacterByName(string characterName, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    void ClearSubscribedPlayerCharacters();
}
