/*
 * Warps a player to a set place on a set map for one unit, if the level suffices.
 */
namespace Torvane;

public partial class WarpToMapItem : UsableItem
{
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public int minLevel;

    /// <summary>
    /// TryWarp stands last, so a non-player or a player below minLevel loses no unit; exactly
    /// minLevel is enough.
    /// </summary>
    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem) =>
        characterEntity is BasePlayerCharacterEntity player
        && player.Level >= minLevel
        && TryWarp(
            player, itemIndex, characterItem,
            warpPortalType, warpToMapInfo.Exists() ? warpToMapInfo.Id : "", warpToPosition, warpOverrideRotation, warpToRotation);
}
