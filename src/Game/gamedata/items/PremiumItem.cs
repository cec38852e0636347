namespace Torvane;

public partial class PremiumItem : BuffGivingItem
{
    public int exp;
    public PlayerTitle? playerTitle;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public int Exp => exp;

    public PlayerTitle? PlayerTitle => playerTitle;

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem) =>
        TryUse(characterEntity, itemIndex, characterItem);

    protected bool TryUse(BaseCharacterEntity user, int itemIndex, CharacterItem item)
    {
        if (item.level > 0 && user.CanUseItem(true) && IsRestricted(user))
        {
            Tell(user, UITextKeys.UI_ERROR_CANNOT_EQUIP);
            return false;
        }
        if (!TryTakeOne(user, itemIndex, item))
            return false;
        GiveBuff(user, item);
        if (playerTitle.Exists())
            user.TitleDataId = playerTitle.DataId;
        if (exp > 0)
            user.RewardExp(exp, 1, RewardGivenType.None, 1, 1);
        return true;
    }
}
