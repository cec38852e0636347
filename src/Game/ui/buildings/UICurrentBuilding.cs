/*
 * Shows a menu for one building and passes what is clicked to the player's controller. Show stores
 * the building, OnEnabled sets the title and shows or hides buttons by the building's state and by
 * whether the player created it, and OnFrame closes the menu when the building is gone. Clicks go
 * through Do, which hides the menu before it acts; destroying asks in a dialog first.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>What can be done with a building. What can't be isn't offered.</summary>
public partial class UICurrentBuilding : UIBase
{
    public TextWrapper? textTitle;
    public GameObject[] lockedObjects = [];
    public GameObject[] unlockedObjects = [];
    public GameObject[] lockableObjects = [];
    public GameObject[] notLockableObjects = [];
    public GameObject[] repairableObjects = [];
    public GameObject[] notRepairableObjects = [];
    public GameObject[] destroyableObjects = [];
    public GameObject[] notDestroyableObjects = [];
    public GameObject[] passwordDefinableObjects = [];
    public GameObject[] notPasswordDefinableObjects = [];
    public GameObject[] activatableObjects = [];
    public GameObject[] notActivatableObjects = [];
    public Button? buttonLock;
    public Button? buttonUnlock;
    public Button? buttonRepair;
    public Button? buttonDestroy;
    public Button? buttonSetPassword;
    public Button? buttonActivate;

    /// <summary>
    /// Kept after the menu is hidden, because Do and the dialog of OnClickDestroy still need it
    /// then.
    /// </summary>
    private BuildingEntity? buildingEntity;

    public void Show(BuildingEntity? building)
    {
        if (!building.Exists())
            return;
        // Has to be set before the panel is shown, since OnEnabled fills the menu from it.
        buildingEntity = building;
        Show();
    }

    public void OnClickDeselect() => Do(static (controller, _) => controller.DeselectBuilding());

    public void OnClickRepair() => Do(static (controller, building) => controller.RepairBuilding(building));

    /// <summary>It can't be undone, so the player is asked once more, in place of the menu.</summary>
    public void OnClickDestroy()
    {
        Hide();
        var texts = LocalizeManager.Instance;
        // The first callback destroys the building, the second brings the menu back. If the
        // building has vanished in the meantime, Show does nothing.
        UISceneGlobal.Singleton?.ShowDangerDialog(
            $"{texts.GetText("TEXT_TAKE_DOWN")}: {buildingEntity?.Title}",
            texts.GetText("TEXT_TAKE_DOWN_QUESTION"),
            texts.GetText("TEXT_TAKE_DOWN"),
            () => Do(static (controller, building) => controller.DestroyBuilding(building)),
            () => Show(buildingEntity));
    }

    public void OnClickSetPassword() => Do(static (controller, building) => controller.SetBuildingPassword(building));

    public void OnClickLock() => Do(static (controller, building) => controller.LockBuilding(building));

    public void OnClickUnlock() => Do(static (controller, building) => controller.UnlockBuilding(building));

    public void OnClickActivate() => Do(static (controller, building) => controller.ActivateBuilding(building));

    protected override void OnEnabled()
    {
        if (buildingEntity is not { } building || !building.Exists())
            return;
        textTitle?.text = building.Title;
        var player = GameInstance.PlayingCharacterEntity;
        var isCreator = building.IsCreator(player);
        lockedObjects.SetActive(building.IsLocked, otherwise: unlockedObjects);
        // No opposite list is given here or in the next line, because the two aren't opposites:
        // for someone who isn't the creator, or a building that can't be locked, both are hidden.
        Offer(buttonLock, lockableObjects, [], !building.IsLocked && building.Lockable && isCreator);
        Offer(buttonUnlock, notLockableObjects, [], building.IsLocked && building.Lockable && isCreator);
        // Only the answer counts; the amounts are thrown away. Without a character there is no
        // repair.
        Offer(buttonRepair, repairableObjects, notRepairableObjects, player is not null && building.TryGetRepairAmount(player, out _, out _));
        Offer(buttonDestroy, destroyableObjects, notDestroyableObjects, isCreator);
        // A password can be set only while the building is locked, and only by its creator.
        Offer(buttonSetPassword, passwordDefinableObjects, notPasswordDefinableObjects, building.IsLocked && isCreator);
        Offer(buttonActivate, activatableObjects, notActivatableObjects, building.IsOfUse && building.CanActivate());
    }

    protected override void OnFrame()
    {
        // Looked at in each frame, since the building can fall or vanish while the menu is open.
        if (!buildingEntity.Exists() || buildingEntity.IsDead())
            Hide();
    }

    // What is done may open another panel, so this one goes first.
    private void Do(Action<BasePlayerCharacterController, BuildingEntity?> action)
    {
        Hide();
        // Without a controller the click only closes the menu. The building is passed on unchecked
        // and may be null, hence the nullable parameter.
        if (BasePlayerCharacterController.Singleton is { } controller && controller.Exists())
            action(controller, buildingEntity);
    }

    private static void Offer(Button? button, GameObject[] ifPossible, GameObject[] ifNot, bool isPossible)
    {
        // The list and the button are switched together, so they can't disagree. A menu without
        // that button still has its lists switched.
        ifPossible.SetActive(isPossible, otherwise: ifNot);
        button?.GameObject.SetActive(isPossible);
    }
}
