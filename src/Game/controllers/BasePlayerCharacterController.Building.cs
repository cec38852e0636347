/*
 * Handles the preview of a new building and the requests about standing ones.
 * InstantiateConstructingBuilding makes the preview, ShowConstructBuildingDialog checks its place,
 * and ConfirmBuild sends the place to the server and removes the preview. For a standing building,
 * ManageBuilding selects it and opens its dialog; the actions send its object id through the
 * character's building component and then deselect it.
 */
namespace Torvane;

/// <summary>Putting up buildings, and what can be done with those that stand.</summary>
public abstract partial class BasePlayerCharacterController
{
    /// <summary>The click that chooses the place builds there; else a dialog asks first.</summary>
    public bool buildWithoutAsking;

    /// <summary>Only the player sees it, while they look for a place.</summary>
    public BuildingEntity? ConstructingBuildingEntity { get; protected set; }

    /// <summary>
    /// Null if the target is something other than a building.
    /// </summary>
    public BuildingEntity? TargetBuildingEntity => TargetGameEntity as BuildingEntity;

    /// <summary>
    /// CanBuild is asked again here, because time may have passed in the dialog since the first
    /// check. If the answer is no, nothing is sent, but the preview goes all the same.
    /// </summary>
    public virtual void ConfirmBuild()
    {
        if (!ConstructingBuildingEntity.Exists())
            return;
        var building = ConstructingBuildingEntity;
        if (building.CanBuild())
        {
            // It may still be where the pointer is, at one end of its area.
            building.UpdateBuildingAreaSnapping();
            // Read after the snapping, so that the server gets the corrected place. A building
            // outside any area sends 0 as the area's id.
            var transform = building.EntityTransform;
            PlayingCharacterEntity!.Building.CallServerConstructBuilding(
                _buildingItemIndex, transform.Position, transform.Euler, building.BuildingArea?.GetEntityObjectId() ?? 0);
        }
        DestroyConstructingBuilding();
    }

    public virtual void CancelBuild() => DestroyConstructingBuilding();

    /// <summary>
    /// The preview is a copy in build mode without a parent, so the template stays as it is. It
    /// needs a playing character.
    /// </summary>
    public virtual BuildingEntity? InstantiateConstructingBuilding(BuildingEntity template)
    {
        var building = template.Copy(active: true);
        building.GameObject.Name = template.GameObject.Name + "(Constructing)";
        building.SetupAsBuildMode(PlayingCharacterEntity!);
        building.Transform.SetParent(null);
        ConstructingBuildingEntity = building;
        return building;
    }

    /// <summary>
    /// May be called without a preview. The field is cleared even if the object is already gone, so
    /// no dead reference stays behind.
    /// </summary>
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
        // Kept as a number because the callback runs when the player has typed: by then the
        // building is deselected and may no longer exist.
        var objectId = targetBuildingEntity.ObjectId;
        ShowPasswordDialog(
            targetBuildingEntity,
            nameof(UITextKeys.UI_SET_BUILDING_PASSWORD),
            nameof(UITextKeys.UI_SET_BUILDING_PASSWORD_DESCRIPTION),
            password => PlayingCharacterEntity?.Building.CallServerSetBuildingPassword(objectId, password));
        // Set after the dialog is shown, since the same dialog also serves for entering a
        // password.
        UISceneGlobal.Singleton?.uiPasswordDialog?.Verb = LanguageManager.GetText(nameof(UITextKeys.UI_SET_BUILDING_PASSWORD));
        DeselectBuilding();
    }

    public virtual void ActivateBuilding(BuildingEntity? targetBuildingEntity)
    {
        if (!targetBuildingEntity.Exists())
            return;
        // The building acts first and is deselected after, whatever came of it.
        targetBuildingEntity.OnActivate();
        DeselectBuilding();
    }

    /// <summary>Where it can't stand, it is taken away instead.</summary>
    public void ShowConstructBuildingDialog()
    {
        // A missing preview is treated like one that can't stand there: what is left is cleared
        // and the dialog is closed.
        if (ConstructingBuildingEntity.Exists() && ConstructingBuildingEntity.CanBuild())
        {
            if (buildWithoutAsking)
                ConfirmBuild();
            else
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

    private void ManageBuilding(BuildingEntity building)
    {
        // What belongs to the map isn't anybody's to change.
        if (building.IsSceneObject)
            return;
        // The target has to be set first, as the dialog is given TargetBuildingEntity.
        TargetEntity = building;
        ShowCurrentBuildingDialog();
    }

    private void EnterBuildingPassword(BuildingEntity building, Action<string> onEntered) =>
        ShowPasswordDialog(
            building, nameof(UITextKeys.UI_ENTER_BUILDING_PASSWORD), nameof(UITextKeys.UI_ENTER_BUILDING_PASSWORD_DESCRIPTION), onEntered);

    /// <summary>
    /// Shared by setting and entering a password; the building itself supplies the kind and length
    /// of input, and its title becomes the subject.
    /// </summary>
    private static void ShowPasswordDialog(BuildingEntity building, string titleKey, string descriptionKey, Action<string> onEntered)
    {
        UISceneGlobal.Singleton?.ShowPasswordDialog(
            LanguageManager.GetText(titleKey), LanguageManager.GetText(descriptionKey), onEntered, "", building.passwordContentType, building.passwordLength);
        UISceneGlobal.Singleton?.uiPasswordDialog?.Subject = building.Title;
    }

    /// <summary>
    /// Common path of repair, destroy, lock and unlock. A building that is gone is ignored without
    /// a word; otherwise the request goes out before the deselection, without waiting for the
    /// server's answer.
    /// </summary>
    private void Ask(BuildingEntity? building, Action<PlayerCharacterBuildingComponent, uint> request)
    {
        if (!building.Exists())
            return;
        request(PlayingCharacterEntity!.Building, building.ObjectId);
        DeselectBuilding();
    }
}
