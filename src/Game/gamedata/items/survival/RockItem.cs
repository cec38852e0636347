namespace Torvane;

public partial class RockItem : GeneralItem
{
    /// <summary>
    /// Gives general items that are rock the rock type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_ROCK);
}
