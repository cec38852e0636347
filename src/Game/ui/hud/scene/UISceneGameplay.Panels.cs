/*
 * Fills the panel fields that the scene left empty, by searching the children of this object once,
 * when OnCreated calls FindPanels. A field that is already set is kept, so a screen with several
 * panels of one type can choose. Some fields share a panel, and those lines depend on the ones
 * above them.
 */
namespace Torvane;

// A screen needs to name only the panels of which it has several.
public partial class UISceneGameplay
{
    private void FindPanels()
    {
        uiNpcDialog ??= Find<UINpcDialog>();
        uiRefineItem ??= Find<UIRefineItem>();
        uiReforgeItem ??= Find<UIReforgeItem>();
        uiDismantleItem ??= Find<UIDismantleItem>();
        uiBulkDismantleItems ??= Find<UIBulkDismantleItems>();
        uiRepairItem ??= Find<UIRepairItem>();
        uiEnhanceSocketItem ??= Find<UIEnhanceSocketItem>();
        uiConstructBuilding ??= Find<UIConstructBuilding>();
        uiCurrentBuilding ??= Find<UICurrentBuilding>();
        // One building panel serves doors, storages and workbenches unless they have their own, so
        // uiCurrentBuilding must be looked up first.
        uiCurrentDoor ??= uiCurrentBuilding;
        uiCurrentStorage ??= uiCurrentBuilding;
        uiCurrentWorkbench ??= uiCurrentBuilding;
        uiCurrentQueuedWorkbench ??= uiCurrentBuilding;
        uiPlayerActivateMenu ??= Find<UIPlayerActivateMenu>();
        uiDealingRequest ??= Find<UIDealingRequest>();
        uiStartVending ??= Find<UIStartVending>();
        uiVending ??= Find<UIVending>();
        uiDuelingRequest ??= Find<UIDuelingRequest>();
        uiDueling ??= Find<UIDueling>();
        uiPartyInvitation ??= Find<UIPartyInvitation>();
        uiGuildInvitation ??= Find<UIGuildInvitation>();
        uiPlayerStorageItems ??= Find<UIStorageItems>();
        // Guild and building storages fall back to the player's panel. One panel may thus stand in
        // three fields.
        uiGuildStorageItems ??= uiPlayerStorageItems;
        uiBuildingStorageItems ??= uiPlayerStorageItems;
        uiBuildingCampfireItems ??= Find<UICampfireItems>();
        uiBuildingCraftItems ??= Find<UIItemCrafts>();
        uiCraftingQueueItems ??= Find<UICraftingQueueItems>();
        uiItemsContainer ??= Find<UIItemsContainer>();
    }

    /// <summary>
    /// Panels are mostly hidden at the start, and without includeInactive they would not be found.
    /// </summary>
    private T? Find<T>() where T : UIBase => GameObject.GetInChildren<T>(includeInactive: true);
}
