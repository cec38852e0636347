namespace Torvane.MMO;

public class CentralServerDataManager : ICentralServerDataManager
{
    private const int IdLength = 21;
    private const string IdSigns = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890_-";

    public string GenerateCharacterId() => GenericUtils.GetUniqueId(IdLength, IdSigns);

    public string GenerateMapSpawnInstanceId() => GenericUtils.GetUniqueId(IdLength, IdSigns);

    public bool CanCreateCharacter(
        ref int dataId, ref int entityId, ref int factionId, IList<CharacterDataBoolean> publicBools, IList<CharacterDataInt32> publicInts,
        IList<CharacterDataFloat32> publicFloats, out UITextKeys errorMessage)
    {
        errorMessage = !GameInstance.PlayerCharacters.ContainsKey(dataId) ? UITextKeys.UI_ERROR_INVALID_CHARACTER_DATA
            : !GameInstance.PlayerCharacterEntities.ContainsKey(entityId) ? UITextKeys.UI_ERROR_INVALID_CHARACTER_ENTITY
            : UITextKeys.NONE;
        if (errorMessage != UITextKeys.NONE)
            return false;
        if (!GameInstance.Factions.TryGetValue(factionId, out var faction) || faction.isLocked)
        {
            var open = GameInstance.Factions.Values.Where(other => other.Exists() && !other.isLocked).ToArray();
            factionId = open.Length == 0 ? 0 : open[SharedRandom.Range(0, open.Length)].DataId;
        }
        return true;
    }

    public void SetNewPlayerCharacterData(
        PlayerCharacterData playerCharacterData, string characterName, int dataId, int entityId, int factionId, IList<CharacterDataBoolean> publicBools,
        IList<CharacterDataInt32> publicInts, IList<CharacterDataFloat32> publicFloats)
    {
        playerCharacterData.SetNewPlayerCharacterData(characterName, dataId, entityId, factionId);
        playerCharacterData.PublicBools = publicBools;
        playerCharacterData.PublicInts = publicInts;
        playerCharacterData.PublicFloats = publicFloats;
    }
}
