namespace Torvane;

public partial class PointPotionItem : UsableItem
{
    public int minLevelToUse;
    public float statPoint;
    public float skillPoint;

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player)
            return;
        if (player.Level < minLevelToUse)
        {
            Tell(player, UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL);
            return;
        }
        if (!TryTakeOne(player, itemIndex, characterItem))
            return;
        player.StatPoint += statPoint;
        player.SkillPoint += skillPoint;
    }
}
