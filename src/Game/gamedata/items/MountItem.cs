namespace Torvane;

public partial class MountItem : UsableItem, IMountItem
{
    public VehicleEntity? mountEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_MOUNT);

    public override ItemType ItemType => ItemType.Mount;

    public VehicleEntity? MountEntity => mountEntity;
}
