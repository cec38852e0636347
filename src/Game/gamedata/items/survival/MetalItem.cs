namespace Torvane;

public partial class MetalItem : GeneralItem
{
    /// <summary>
    /// Gives general items made of metal the metal type title.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_METAL);
}
