namespace Torvane.MMO;

/// <summary>What the central server decides about new characters.</summary>
public interface ICentralServerDataManager
{
    string GenerateCharacterId();

    string GenerateMapSpawnInstanceId();

    /// <summary>Mends the side if it can't be taken.</summary>
    bool CanCreateCharacter(
        ref int dataId, ref int entityId, ref int factionId, IList<CharacterDataBoolean> publicBools, IList<CharacterDataInt32> publicInts,
        IList<CharacterDataFloat32> publicFloats, out UITextKeys errorMessage);

    void SetNewPlayerCharacterData(
        PlayerCharacterData playerCharacterData, string characterName, int dataId, int entityId, int factionId, IList<CharacterDataBoolean> publicBools,
        IList<CharacterDataInt32> publicInts, IList<CharacterDataFloat32> publicFloats);
}
