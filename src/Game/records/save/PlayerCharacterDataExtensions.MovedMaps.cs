/*
 * Puts a saved character back on a map that exists. FollowMovedMaps runs on a record just read
 * from its file, before that is copied into the caller's, and translates names and places of maps
 * that carry a former one. LeaveLostMap is for a current map that the game no longer lists, and
 * uses the start that the character's class gives.
 */
namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    // A map may have got another name and place since the character was saved.
    internal static void FollowMovedMaps(PlayerCharacterData character)
    {
        if (BaseMapInfo.FindFormer(character.CurrentMapName) is { former: { } former } map)
        {
            character.CurrentMapName = map.Id;
            character.CurrentPosition = former.Move(character.CurrentPosition);
            character.CurrentRotation = former.Turn(character.CurrentRotation);
        }
        // Looked up apart from the current map, as the two can differ and only one may have moved.
        if (BaseMapInfo.FindFormer(character.RespawnMapName) is { former: { } formerHome } home)
        {
            character.RespawnMapName = home.Id;
            character.RespawnPosition = formerHome.Move(character.RespawnPosition);
        }
    }

    /// <summary>Whose map is gone begins anew, where his class does.</summary>
    internal static void LeaveLostMap(this IPlayerCharacterData character)
    {
        // Without a PlayerCharacter in the database there is no start to ask for, so the lost
        // map's name stays.
        if (GameInstance.Singleton.GetGameMapIds().Contains(character.CurrentMapName) || character.GetDatabase() is not PlayerCharacter playerClass)
            return;
        playerClass.GetStartMapAndTransform(character, out var map, out var position, out var rotation);
        if (map is not null)
            (character.CurrentMapName, character.CurrentPosition, character.CurrentRotation) = (map.Id, position, rotation);
    }
}
