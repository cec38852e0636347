namespace Torvane;

public partial class PotionItem : BuffGivingItem
{
    /// <summary>The id of a status effect that it takes away.</summary>
    public string cureStatus = "";

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);
}
