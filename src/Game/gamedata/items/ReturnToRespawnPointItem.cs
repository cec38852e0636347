/*
 * Warps a player to the respawn point for one unit, and lets OnRespawn follow only if the way was
 * open.
 */
namespace Torvane;

public partial class ReturnToRespawnPointItem : UsableItem
{
    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player)
            return false;
        var (portalType, mapName, position, overrideRotation, rotation) =
            (WarpPortalType.Default, player.RespawnMapName, (Vector3)player.RespawnPosition, false, Vector3.Zero);
        // Overwrites all five values with the current map's answer; without a map info the call is
        // skipped and the player's own respawn point stands.
        BaseGameNetworkManager.CurrentMapInfo?.GetRespawnPoint(player, out portalType, out mapName, out position, out overrideRotation, out rotation);
        if (!TryWarp(player, itemIndex, characterItem, portalType, mapName, position, overrideRotation, rotation))
            return false;
        player.OnRespawn();
        return true;
    }
}
