/*
 * Names the building that the holder can place, and hands the aiming to the build aim controller
 * of the player's controller, which receives the building to show.
 */
namespace Torvane;

/// <summary>Something that its holder puts up somewhere. Placing it, not using it, consumes it.</summary>
public partial class BuildingItem : UsableItem, IBuildingItem
{
    public BuildingEntity? buildingEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BUILDING);

    public override ItemType ItemType => ItemType.Building;

    public BuildingEntity? BuildingEntity => buildingEntity;

    public override bool HasCustomAimControls() => true;

    /// <summary>
    /// Where there is no player controller or no build aim controller, the null chain ends in a
    /// default AimPosition.
    /// </summary>
    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) =>
        BasePlayerCharacterController.Singleton?.BuildAimController?.UpdateAimControls(aimAxes, buildingEntity) ?? default;

    public override void FinishAimControls(bool isCancel) => BasePlayerCharacterController.Singleton?.BuildAimController?.FinishAimControls(isCancel);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddBuildingEntities([buildingEntity]);
    }
}
