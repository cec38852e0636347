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
        if (BaseMapInfo.FindFormer(character.RespawnMapName) is { former: { } formerHome } home)
        {
            character.RespawnMapName = home.Id;
            character.RespawnPosition = formerHome.Move(character.RespawnPosition);
        }
    }
}
