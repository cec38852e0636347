/*
 * Opens and closes the panel for placing a building and those for using one that stands. Each Show
 * method calls its Hide method first, so null or a destroyed building simply closes what was open;
 * otherwise the panel is shown and then the matching event raised. PanelFor picks the panel by the
 * building's type.
 */
namespace Torvane;

// What is asked before something is built, and what can be done with what stands.
public partial class UISceneGameplay
{
    public UIConstructBuilding? uiConstructBuilding;

    /// <summary>For all that have none of their own.</summary>
    public UICurrentBuilding? uiCurrentBuilding;

    public UICurrentBuilding? uiCurrentDoor;
    public UICurrentBuilding? uiCurrentStorage;
    public UICurrentBuilding? uiCurrentWorkbench;
    public UICurrentBuilding? uiCurrentQueuedWorkbench;

    [RunTime] public Action<BuildingEntity>? onShowConstructBuildingDialog;
    [RunTime] public Action<BuildingEntity>? onShowCurrentBuildingDialog;
    [RunTime] public Action? onHideConstructBuildingDialog;
    [RunTime] public Action? onHideCurrentBuildingDialog;

    public override void ShowConstructBuildingDialog(BuildingEntity? buildingEntity)
    {
        // This raises the hide event as well, so listeners hear of a hide before each show, even
        // if nothing was open.
        HideConstructBuildingDialog();
        if (!buildingEntity.Exists())
            return;
        uiConstructBuilding?.Show();
        onShowConstructBuildingDialog?.Invoke(buildingEntity);
    }

    public override void HideConstructBuildingDialog()
    {
        uiConstructBuilding?.Hide();
        onHideConstructBuildingDialog?.Invoke();
    }

    public override void ShowCurrentBuildingDialog(BuildingEntity? buildingEntity)
    {
        HideCurrentBuildingDialog();
        if (!buildingEntity.Exists())
            return;
        PanelFor(buildingEntity)?.Show(buildingEntity);
        onShowCurrentBuildingDialog?.Invoke(buildingEntity);
    }

    public override void HideCurrentBuildingDialog()
    {
        // Which panel is open isn't remembered, so all of them are closed.
        uiCurrentDoor?.Hide();
        uiCurrentStorage?.Hide();
        uiCurrentWorkbench?.Hide();
        uiCurrentQueuedWorkbench?.Hide();
        uiCurrentBuilding?.Hide();
        onHideCurrentBuildingDialog?.Invoke();
    }

    /// <summary>
    /// The fallback covers the whole switch: a door gets uiCurrentBuilding when uiCurrentDoor isn't
    /// set, just as an unlisted type does. If that is null too, no panel opens, but the show event
    /// is still raised.
    /// </summary>
    private UICurrentBuilding? PanelFor(BuildingEntity building) =>
        building switch
        {
            DoorEntity => uiCurrentDoor,
            StorageEntity => uiCurrentStorage,
            WorkbenchEntity => uiCurrentWorkbench,
            QueuedWorkbenchEntity => uiCurrentQueuedWorkbench,
            _ => null,
        } ?? uiCurrentBuilding;
}
