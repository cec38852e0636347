namespace Torvane;

public partial class FuelItem : GeneralItem
{
    /// <summary>
    /// Shows fuel items under their own type title; ItemRepair counts them.
    /// </summary>
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_FUEL);
}
