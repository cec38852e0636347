namespace Torvane;

/// <summary>Calls a mount, as often as its holder likes.</summary>
public partial class MountItem : UsableItem, IMountItem
{
    public VehicleEntity? mountEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_MOUNT);

    public override ItemType ItemType => ItemType.Mount;

    public VehicleEntity? MountEntity => mountEntity;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterItem.level < 1 || !mountEntity.Exists() || !characterEntity.CanUseItem(true))
            return false;
        characterEntity.Mount(mountEntity);
        return true;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddVehicleEntities([mountEntity]);
    }
}
