namespace Torvane;

/// <summary>Putting up buildings, and what can be done with those that stand.</summary>
public abstract partial class BasePlayerCharacterController
{
    /// <summary>Only the player sees it, while they look for a place.</summary>
    public BuildingEntity? ConstructingBuildingEntity { get; protected set; }

    public BuildingEntity? TargetBuildingEntity => TargetGameEntity as BuildingEntity;

    public virtual void ConfirmBuild()
    {
        if (!ConstructingBuildingEntity.Exists())
            return;
        var building = ConstructingBuildingEntity;
        if (building.CanBuild())
        {
            var transform = building.EntityTransform;
            PlayingCharacterEntity!.Building.CallServerConstructBuilding(
                _buildingItemIndex, transform.Position, transform.Euler, building.BuildingArea?.GetEntityObjectId() ?? 0);
        }
        DestroyConstructingBuilding();
    }

    public virtual void CancelBuild() => DestroyConstructingBuilding();

    public virtual BuildingEntity? InstantiateConstructingBuilding(BuildingEntity template)
    {
        var building = template.Copy(active: true);
        building.GameObject.Name = template.GameObject.Name + "(Constructing)";
        building.SetupAsBuildMode(PlayingCharacterEntity!);
        building.Transform.SetParent(null);
        ConstructingBuildingEntity = building;
        return building;
    }

    public virtual void DestroyConstructingBuilding()
    {
        if (ConstructingBuildingEntity.Exists())
            ConstructingBuildingEntity.GameObject.Destroy();
        ConstructingBuildingEntity = null;
    }

    public virtual void DeselectBuilding() => TargetEntity = null;

    public virtual void RepairBuilding(BuildingEntity? targetBuildingEntity) =>
        Ask(targetBuildingEntity, static (building, objectId) => building.CallServerRepairBuilding(objectId));

    public virtual void DestroyBuilding(BuildingEntity? targetBuildingEntity) =>
        Ask(targetBuildingEntity, static (building, objectId) => building.CallServerDestroyBuilding(objectId));

    public virtual void LockBuilding(BuildingEntity? targetBuildingEntity) =>
        Ask(targetBuildingEntity, static (building, objectId) => building.CallServerLockBuilding(objectId));

    public virtual void UnlockBuilding(BuildingEntity? targetBuildingEntity) =>
        Ask(targetBuildingEntity, static (building, objectId) => building.CallServerUnlockBuilding(objectId));

    public virtual void SetBuildingPassword(BuildingEntity? targetBuildingEntity)
    {
        if (!targetBuildingEntity.Exists())
            return;
        var objectId = targetBuildingEntity.ObjectId;
        var title = LanguageManager.GetText(nameof(UITextKeys.UI_SET_BUILDING_PASSWORD));
        UISceneGlobal.Singleton?.ShowPasswordDialog(
            title,
            LanguageManager.GetText(nameof(UITextKeys.UI_SET_BUILDING_PASSWORD_DESCRIPTION)),
            password => PlayingCharacterEntity?.Building.CallServerSetBuildingPassword(objectId, password),
            "",
            targetBuildingEntity.passwordContentType,
            targetBuildingEntity.passwordLength,
            title
        );
        DeselectBuilding();
    }

    public virtual void ActivateBuilding(BuildingEntity? targetBuildingEntity)
    {
        if (!targetBuildingEntity.Exists())
            return;
        targetBuildingEntity.OnActivate();
        DeselectBuilding();
    }

    /// <summary>Where it can't stand, it is taken away instead.</summary>
    public void ShowConstructBuildingDialog()
    {
        if (ConstructingBuildingEntity.Exists() && ConstructingBuildingEntity.CanBuild())
        {
            UISceneGameplay?.ShowConstructBuildingDialog(ConstructingBuildingEntity);
            return;
        }
        DestroyConstructingBuilding();
        HideConstructBuildingDialog();
    }

    public void HideConstructBuildingDialog() => UISceneGameplay?.HideConstructBuildingDialog();

    public void ShowCurrentBuildingDialog() => UISceneGameplay?.ShowCurrentBuildingDialog(TargetBuildingEntity);

    public void HideCurrentBuildingDialog() => UISceneGameplay?.HideCurrentBuildingDialog();

    public void ShowItemsContainerDialog(ItemsContainerEntity itemsContainerEntity) => UISceneGameplay?.ShowItemsContainerDialog(itemsContainerEntity);

    public void HideItemsContainerDialog() => UISceneGameplay?.HideItemsContainerDialog();

    private void Ask(BuildingEntity? building, Action<PlayerCharacterBuildingComponent, uint> request)
    {
        if (!building.Exists())
            return;
        request(PlayingCharacterEntity!.Building, building.ObjectId);
        DeselectBuilding();
    }
}
