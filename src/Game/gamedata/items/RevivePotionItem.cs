namespace Torvane;

public partial class RevivePotionItem : BuffGivingItem
{
    public float resurrectHpRate = 0.2f;
    public float resurrectMpRate = 0.2f;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);
}
