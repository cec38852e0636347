/*
 * Takes one level from a player in exchange for one unit, and gives the buff.
 */
namespace Torvane;

public partial class ReduceLevelPotionItem : BuffGivingItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public override float UseItemCooldown => 15;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || !player.CanUseItem(true))
            return false;
        // Checked before anything is taken: level 2 drops to 1 with no experience, while level 1
        // is refused and keeps its potion.
        if (player.Level < 2)
            return RefuseBelow(2, player);
        if (!TryTakeOne(player, itemIndex, characterItem))
            return false;
        GiveBuff(player, characterItem);
        player.Exp = 0;
        player.Level--;
        return true;
    }
}
