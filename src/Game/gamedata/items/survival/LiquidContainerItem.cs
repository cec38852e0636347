namespace Torvane;

/// <summary>An empty bottle or the like.</summary>
public partial class LiquidContainerItem : BaseItem
{
    public WaterRefill[] RefillDatas = [];

    /// <summary>How many gulps it holds.</summary>
    public int ContainUnit = 1;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_CONTAINER);

    public override ItemType ItemType => ItemType.General;

    public struct WaterRefill
    {
        public LiquidType LiquidType;
        public LiquidWithContainerItem? LiquidWithContainerItem;
    }
}
