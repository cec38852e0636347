namespace Torvane;

public partial class WarpToMapItem : UsableItem
{
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public int minLevel;

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is BasePlayerCharacterEntity player && player.Level >= minLevel && TryTakeOne(player, itemIndex, characterItem))
        {
            player.CurrentGameManager.WarpCharacter(
                warpPortalType, player, warpToMapInfo.Exists() ? warpToMapInfo.Id : "", warpToPosition, warpOverrideRotation, warpToRotation);
        }
    }
}
