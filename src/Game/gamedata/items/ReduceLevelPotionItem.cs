namespace Torvane;

public partial class ReduceLevelPotionItem : BuffGivingItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public override float UseItemCooldown => 15;
}
