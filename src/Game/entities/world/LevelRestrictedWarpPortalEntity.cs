/*
 * Refuses players below a minimum level with a message and warps the others to the point that the
 * base portal's ChoosePoint picks. EnterWarp replaces the base method without calling it, so the
 * check for the dead is repeated here.
 */
namespace Torvane;

/// <summary>For players from a level on.</summary>
public partial class LevelRestrictedWarpPortalEntity : WarpPortalEntity
{
    public int minLevelToEnter;
    public int maxLevelToEnter;

    public override void EnterWarp(BasePlayerCharacterEntity playerCharacterEntity)
    {
        if (playerCharacterEntity.IsDead())
            return;
        // The minimum itself is enough: with 10, level 9 is refused and level 10 goes on.
        if (playerCharacterEntity.Level < minLevelToEnter)
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(
                playerCharacterEntity.ConnectionId, UITextKeys.UI_ERROR_PARTY_MEMBER_CANNOT_ENTER_INSTANCE);
            return;
        }
        var point = ChoosePoint(playerCharacterEntity);
        var mapName = point.warpToMapInfo.Exists() ? point.warpToMapInfo.Id : "";
        Log.Info($"mapName = {mapName}, position = {point.warpToPosition}");
        CurrentGameManager.WarpCharacter(playerCharacterEntity, mapName, point.warpToPosition, point.warpOverrideRotation, point.warpToRotation);
    }
}
