namespace Torvane;

public partial class WoodItem : GeneralItem
{
    /// <summary>
    /// Gives general items made of wood the wood type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_WOOD);
}
