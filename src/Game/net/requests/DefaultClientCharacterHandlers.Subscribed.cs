using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial class DefaultClientCharacterHandlers
{
    private static readonly Dictionary<string, IPlayerCharacterData> SubscribedPlayerCharactersById = [];
    private static readonly Dictionary<string, IPlayerCharacterData> SubscribedPlayerCharactersByName = [];

    public void SubscribePlayerCharacter(IPlayerCharacterData? playerCharacter)
    {
        if (playerCharacter is null)
            return;
        SubscribedPlayerCharactersById[playerCharacter.Id] = playerCharacter;
        SubscribedPlayerCharactersByName[playerCharacter.CharacterName] = playerCharacter;
    }

    public void UnsubscribePlayerCharacter(IPlayerCharacterData? playerCharacter)
    {
        if (playerCharacter is null)
            return;
        SubscribedPlayerCharactersById.Remove(playerCharacter.Id);
        SubscribedPlayerCharactersByName.Remove(playerCharacter.CharacterName);
    }

    public bool TryGetSubscribedPlayerCharacterById(string characterId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        SubscribedPlayerCharactersById.TryGetValue(characterId, out playerCharacter);

    public bool TryGetSubscribedPlayerCharacterByName(string characterName, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        SubscribedPlayerCharactersByName.TryGetValue(characterName, out playerCharacter);

    public void ClearSubscribedPlayerCharacters()
    {
        SubscribedPlayerCharactersById.Clear();
        SubscribedPlayerCharactersByName.Clear();
    }
}
