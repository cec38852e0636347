namespace Torvane;

public partial class WarpToRespawnPointItem : UsableItem
{
    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is BasePlayerCharacterEntity player && TryTakeOne(player, itemIndex, characterItem))
            GameInstance.ServerCharacterHandlers?.Respawn(0, player);
    }
}
