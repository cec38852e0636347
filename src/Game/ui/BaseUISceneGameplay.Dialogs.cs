namespace Torvane;

public abstract partial class BaseUISceneGameplay
{
    /// <summary>Asks whether to build it where it stands now; the controller's ConfirmBuild and CancelBuild take the answer.</summary>
    public virtual void ShowConstructBuildingDialog(BuildingEntity buildingEntity) { }

    public virtual void HideConstructBuildingDialog() { }

    public virtual void ShowCurrentBuildingDialog(BuildingEntity? buildingEntity) { }

    public virtual void HideCurrentBuildingDialog() { }

    public virtual void ShowItemsContainerDialog(ItemsContainerEntity itemsContainerEntity) { }

    public virtual void HideItemsContainerDialog() { }
}
