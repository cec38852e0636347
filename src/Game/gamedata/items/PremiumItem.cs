namespace Torvane;

public partial class PremiumItem : BuffGivingItem
{
    public int exp;
    public PlayerTitle? playerTitle;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public int Exp => exp;

    public PlayerTitle? PlayerTitle => playerTitle;
}
