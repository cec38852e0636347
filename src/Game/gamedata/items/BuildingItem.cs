namespace Torvane;

public partial class BuildingItem : BaseItem, IBuildingItem
{
}
