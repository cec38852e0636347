namespace Torvane;

public partial class PointPotionItem : UsableItem
{
    public int minLevelToUse;
    public float statPoint;
    public float skillPoint;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player)
            return false;
        if (player.Level < minLevelToUse)
            return RefuseBelow(minLevelToUse, player);
        if (!TryTakeOne(player, itemIndex, characterItem))
            return false;
        player.StatPoint += statPoint;
        player.SkillPoint += skillPoint;
        LogItem.Write(player, LogKind.Use, characterItem);
        return true;
    }
}
