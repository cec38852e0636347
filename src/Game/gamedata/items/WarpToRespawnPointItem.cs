/*
 * Takes one unit from a player, then has the server's character handlers respawn that player;
 * other characters lose nothing.
 */
namespace Torvane;

public partial class WarpToRespawnPointItem : UsableItem
{
    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || !TryTakeOne(player, itemIndex, characterItem))
            return false;
        GameInstance.ServerCharacterHandlers?.Respawn(0, player);
        return true;
    }
}
