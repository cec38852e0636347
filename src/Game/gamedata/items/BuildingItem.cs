namespace Torvane;

public partial class BuildingItem : UsableItem, IBuildingItem
{
    public BuildingEntity? buildingEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BUILDING);

    public override ItemType ItemType => ItemType.Building;

    public BuildingEntity? BuildingEntity => buildingEntity;
}
