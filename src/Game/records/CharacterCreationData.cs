/*
 * Makes new characters from templates that are found by entity and then by dataId.
 * CanCreateCharacter should be asked first, because the two methods that copy a template index the
 * dictionaries directly and throw for an unknown id. Both copy the template and then let Stamp put
 * in what belongs to the new character.
 */
namespace Torvane;

/// <summary>Ready-made characters that new ones are copied from.</summary>
public partial class CharacterCreationData
{
    /// <summary>By entity, then by class.</summary>
    public Dictionary<int, Dictionary<int, PlayerCharacterData>> AvailableCharacters { get; set; } = [];

    public List<int> AvailableFactionIds { get; set; } = [];

    public bool CanCreateCharacter(
        int dataId, int entityId, int factionId, IList<CharacterDataBoolean> publicBools, IList<CharacterDataInt32> publicInts,
        IList<CharacterDataFloat32> publicFloats) =>
        AvailableCharacters.TryGetValue(entityId, out var classes) && classes.ContainsKey(dataId) && AvailableFactionIds.Contains(factionId);

    /// <summary>Its items have the same ids as those of the template.</summary>
    public PlayerCharacterData GetCreateCharacterData(
        string id, string userId, string characterName, int dataId, int entityId, int factionId, IList<CharacterDataBoolean> publicBools,
        IList<CharacterDataInt32> publicInts, IList<CharacterDataFloat32> publicFloats)
    {
        // Copied into a new object, so that Stamp doesn't write the player's id and name into the
        // template.
        var character = AvailableCharacters[entityId][dataId].CloneTo(new PlayerCharacterData())!;
        Stamp(character, id, userId, characterName, factionId, publicBools, publicInts, publicFloats);
        return character;
    }

    public void SetCreateCharacterData(
        PlayerCharacterData character, string id, string userId, string characterName, int dataId, int entityId, int factionId,
        IList<CharacterDataBoolean> publicBools, IList<CharacterDataInt32> publicInts, IList<CharacterDataFloat32> publicFloats)
    {
        // Fills the caller's object and asks for new ids for the related data, unlike
        // GetCreateCharacterData.
        AvailableCharacters[entityId][dataId].CloneTo(character, generateNewIdForRelatesData: true);
        Stamp(character, id, userId, characterName, factionId, publicBools, publicInts, publicFloats);
    }

    private static void Stamp(
        PlayerCharacterData character, string id, string userId, string characterName, int factionId, IList<CharacterDataBoolean> publicBools,
        IList<CharacterDataInt32> publicInts, IList<CharacterDataFloat32> publicFloats)
    {
        // Runs after the copy, so that these values replace those of the template.
        character.Id = id;
        character.UserId = userId;
        character.CharacterName = characterName;
        character.FactionId = factionId;
        // The caller's lists are handed over without making copies here.
        character.PublicBools = publicBools;
        character.PublicInts = publicInts;
        character.PublicFloats = publicFloats;
    }
}
