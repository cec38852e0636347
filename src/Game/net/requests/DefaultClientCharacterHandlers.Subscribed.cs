/*
 * Keeps the subscribed player characters findable by id and by name. Subscribing and unsubscribing
 * update both dictionaries together, and the lookups read one of them. The dictionaries are
 * static, so every instance shares them and they outlive any single one until cleared.
 */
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
        // Assigning by key replaces an earlier entry, so the latest subscriber under an id or name
        // wins and subscribing twice does no harm.
        SubscribedPlayerCharactersById[playerCharacter.Id] = playerCharacter;
        SubscribedPlayerCharactersByName[playerCharacter.CharacterName] = playerCharacter;
    }

    public void UnsubscribePlayerCharacter(IPlayerCharacterData? playerCharacter)
    {
        if (playerCharacter is null)
            return;
        // The keys are read from the character now, so its id and name must still be those it was
        // subscribed under for the entries to be found.
        Forget(SubscribedPlayerCharactersById, playerCharacter.Id, playerCharacter);
        Forget(SubscribedPlayerCharactersByName, playerCharacter.CharacterName, playerCharacter);
    }

    // Somebody else may have come under the same name.
    private static void Forget(Dictionary<string, IPlayerCharacterData> known, string key, IPlayerCharacterData playerCharacter)
    {
        // If B subscribed under A's name, the entry now holds B, and unsubscribing A leaves it
        // alone. The same object is required, not an equal one.
        if (known.TryGetValue(key, out var subscribed) && ReferenceEquals(subscribed, playerCharacter))
            known.Remove(key);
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
