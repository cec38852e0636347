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
}
