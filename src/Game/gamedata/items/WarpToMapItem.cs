namespace Torvane;

public partial class WarpToMapItem : UsableItem
{
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public int minLevel;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || player.Level < minLevel || !TryTakeOne(player, itemIndex, characterItem))
            return false;
        player.CurrentGameManager.WarpCharacter(
            warpPortalType, player, warpToMapInfo.Exists() ? warpToMapInfo.Id : "", warpToPosition, warpOverrideRotation, warpToRotation);
        return true;
    }
}
