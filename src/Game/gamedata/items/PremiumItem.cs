/*
 * Uses up one unit to give its buff, and with it a player title and experience where these are
 * set. Nothing is given unless the unit could be taken.
 */
namespace Torvane;

public partial class PremiumItem : BuffGivingItem
{
    public int exp;
    public PlayerTitle? playerTitle;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public int Exp => exp;

    public PlayerTitle? PlayerTitle => playerTitle;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        // Only someone who could otherwise use it is told of the restriction; for the rest,
        // TryTakeOne below fails without a message.
        if (characterItem.level > 0 && characterEntity.CanUseItem(true) && IsRestricted(characterEntity))
            return Refuse(characterEntity, UITextKeys.UI_ERROR_CANNOT_EQUIP);
        if (!TryTakeOne(characterEntity, itemIndex, characterItem))
            return false;
        GiveBuff(characterEntity, characterItem);
        if (playerTitle.Exists())
            characterEntity.TitleDataId = playerTitle.DataId;
        if (exp > 0)
            characterEntity.RewardExp(exp, 1, RewardGivenType.None, 1, 1);
        return true;
    }
}
