/*
 * Gives a buff and experience to a player whose level lies within the item's limits. UseItem
 * checks first, then takes one item and rewards last, so a refusal leaves the item in place. The
 * experience is a fixed number, a share of a level's need, or both.
 */
namespace Torvane;

public partial class ExpPotionItem : BuffGivingItem
{
    public int exp;

    /// <summary>Of what the character's level takes.</summary>
    public int expPercent;

    public int minLevelToUse;

    /// <summary>0 means no limit.</summary>
    public int maxLevelToUse;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public override bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why)
    {
        // Both limits are inclusive: with 10 and 20, levels 10 and 20 pass, while 9 and 21 don't.
        why = user.Level < minLevelToUse ? UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL
            : maxLevelToUse > 0 && user.Level > maxLevelToUse ? UITextKeys.UI_ERROR_NOT_ALLOWED
            : IsRestricted(user) ? UITextKeys.UI_ERROR_CANNOT_EQUIP
            : UITextKeys.NONE;
        return why == UITextKeys.NONE;
    }

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || characterItem.level < 1 || !player.CanUseItem(true))
            return false;
        // A level that is too low has its own refusal, which is given the level needed.
        if (!CanHelp(player, out var why))
            return why == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL ? RefuseBelow(minLevelToUse, player) : Refuse(player, why);
        if (!TryTakeOne(player, itemIndex, characterItem))
            return false;
        Reward(player, characterItem);
        return true;
    }

    private void Reward(BasePlayerCharacterEntity player, CharacterItem item)
    {
        GiveBuff(player, item);
        if (exp > 0)
            player.RewardExp(exp, 1, RewardGivenType.None, 1, 1);
        // The first reward may have raised the level.
        var tree = GameInstance.Singleton.ExpTree;
        // A level past the end of the table earns no share. The long keeps the product from
        // overflowing: 50 percent of 100,000,000 is 5,000,000,000 before the division and
        // 50,000,000 after it.
        if (expPercent > 0 && player.Level < tree.Length)
            player.RewardExp((int)((long)expPercent * tree[player.Level] / 100), 1, RewardGivenType.None, 1, 1);
    }
}
