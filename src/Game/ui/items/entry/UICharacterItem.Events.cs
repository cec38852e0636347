/*
 * Turns the state of an entry into events a layout can react to. RaiseKindEvents tells of the
 * record itself, by its level and by where it lies. The Update methods tell whether a panel that
 * takes this item is open: they work out a yes or no and pass it to Tell with a flag holding the
 * last answer, so an event comes on a change or when isInit forces it. The shop goes its own way,
 * through buttonActivator and a second flag, isShopInit. UpdateDialogStates runs them all.
 */
using Brevant;

namespace Torvane;

// Events for whoever lays the entry out: of which kind its record is, and which panels are open that take it.
public partial class UICharacterItem
{
    /// <summary>
    /// RaiseKindEvents begins with one of this pair: level 0 raises this one, level 1 and above the
    /// next.
    /// </summary>
    public AuthoredEvent onSetLevelZeroData = new();
    public AuthoredEvent onSetNonLevelZeroData = new();
    public AuthoredEvent onSetEquippedData = new();
    public AuthoredEvent onSetUnEquippedData = new();
    public AuthoredEvent onSetUnEquippableData = new();
    public AuthoredEvent onSetUsableData = new();
    public AuthoredEvent onSetStorageItemData = new();
    public AuthoredEvent onSetItemsContainerItemData = new();
    public AuthoredEvent onSetUnknowSourceData = new();
    public AuthoredEvent onNpcSellItemDialogAppear = new();
    /// <summary>
    /// UpdateShopUIVisibility raises this for an item that isn't the player's; for his own,
    /// buttonActivator hears of the closing instead.
    /// </summary>
    public AuthoredEvent onNpcSellItemDialogDisappear = new();
    public AuthoredEvent onRefineItemDialogAppear = new();
    public AuthoredEvent onRefineItemDialogDisappear = new();
    public AuthoredEvent onDismantleItemDialogAppear = new();
    public AuthoredEvent onDismantleItemDialogDisappear = new();
    public AuthoredEvent onRepairItemDialogAppear = new();
    public AuthoredEvent onRepairItemDialogDisappear = new();
    public AuthoredEvent onEnhanceSocketItemDialogAppear = new();
    public AuthoredEvent onEnhanceSocketItemDialogDisappear = new();
    public AuthoredEvent onStorageDialogAppear = new();
    public AuthoredEvent onStorageDialogDisappear = new();
    public AuthoredEvent onEnterDealingState = new();
    public AuthoredEvent onExitDealingState = new();
    public AuthoredEvent onStartVendingDialogAppear = new();
    public AuthoredEvent onStartVendingDialogDisappear = new();

    /// <summary>
    /// The last answers about the panels, starting as if all were shut. Tell changes them, except
    /// this first one, which the shop check sets itself.
    /// </summary>
    private bool isSellItemDialogAppeared;
    private bool isRefineItemDialogAppeared;
    private bool isDismantleItemDialogAppeared;
    private bool isRepairItemDialogAppeared;
    private bool isEnhanceSocketItemDialogAppeared;
    private bool isStorageDialogAppeared;
    private bool isDealingStateEntered;
    private bool isStartVendingDialogAppeared;
    /// <summary>
    /// The value of IsShopOpen this entry last acted on. It is stored even when the item turns out
    /// not to be for sale.
    /// </summary>
    private bool isShopInit;

    /// <summary>
    /// May be null. The checks below compare with true, so a missing manager reads as a shut panel.
    /// </summary>
    private static IItemUIVisibilityManager? Panels => GameInstance.ItemUIVisibilityManager;

    /// <summary>
    /// Doesn't ask for the bag, so worn equipment passes too, while equipment in storage doesn't.
    /// </summary>
    private bool IsOwnEquipment => IsOwningCharacter() && EquipmentItem is not null && InventoryType != InventoryType.StorageItems;

    private bool IsInOwnBag => IsOwningCharacter() && InventoryType == InventoryType.NonEquipItems;

    private bool CanBeDismantled => GameInstance.Singleton.dismantleFilter.Filter(CharacterItem);

    public void UpdateShopUIVisibility(bool isInit)
    {
        // Even isInit doesn't get past this: while the shop is as it was last time, nothing
        // happens.
        if (NpcDialogPopup.Instance is not { } conversation || !conversation.Exists() || InventoryType != InventoryType.NonEquipItems
            || conversation.IsShopOpen == isShopInit)
            return;
        isShopInit = conversation.IsShopOpen;
        if (!IsOwningCharacter())
        {
            if (isInit || isSellItemDialogAppeared)
                onNpcSellItemDialogDisappear.Invoke();
            isSellItemDialogAppeared = false;
            return;
        }
        // What mustn't be sold leaves the activator untold, both when the shop opens and when it
        // shuts.
        if (Item is { restrictSelling: true })
            return;
        // Init looks for the activator but may not find one, so the calls below still allow for
        // null.
        if (buttonActivator is null)
            Init();
        isSellItemDialogAppeared = isShopInit;
        if (isShopInit)
            buttonActivator?.OnNpcSellItemDialogAppear();
        else
            buttonActivator?.OnNpcSellItemDialogDisappear();
    }

    public void UpdateRefineItemUIVisibility(bool isInit) =>
        Tell(isInit, Panels?.IsRefineItemDialogVisible() == true && IsOwnEquipment,
            ref isRefineItemDialogAppeared, onRefineItemDialogAppear, onRefineItemDialogDisappear);

    /// <summary>
    /// Asks for the bag and the filter instead of equipment, so a worn thing doesn't qualify, while
    /// goods that can't be worn may.
    /// </summary>
    public void UpdateDismantleItemUIVisibility(bool isInit) =>
        Tell(isInit, Panels?.IsDismantleItemDialogVisible() == true && IsInOwnBag && CanBeDismantled,
            ref isDismantleItemDialogAppeared, onDismantleItemDialogAppear, onDismantleItemDialogDisappear);

    public void UpdateRepairItemUIVisibility(bool isInit) =>
        Tell(isInit, Panels?.IsRepairItemDialogVisible() == true && IsOwnEquipment,
            ref isRepairItemDialogAppeared, onRepairItemDialogAppear, onRepairItemDialogDisappear);

    public void UpdateEnhanceSocketUIVisibility(bool isInit) =>
        Tell(isInit, Panels?.IsEnhanceSocketItemDialogVisible() == true && IsOwnEquipment,
            ref isEnhanceSocketItemDialogAppeared, onEnhanceSocketItemDialogAppear, onEnhanceSocketItemDialogDisappear);

    public void UpdateStorageUIVisibility(bool isInit)
    {
        // Neither event comes for an own item that can't be stored, not even with isInit.
        if (IsOwningCharacter() && Item is { restrictStorage: true })
            return;
        Tell(isInit, IsInOwnBag && Panels?.IsStorageDialogVisible() == true,
            ref isStorageDialogAppeared, onStorageDialogAppear, onStorageDialogDisappear);
    }

    public void UpdateDealingState(bool isInit) =>
        Tell(isInit, IsInOwnBag && Panels?.IsDealingDialogVisibleWithDealingState() == true,
            ref isDealingStateEntered, onEnterDealingState, onExitDealingState);

    public void UpdateStartVendingUIVisibility(bool isInit) =>
        Tell(isInit, IsInOwnBag && Panels?.IsStartVendingDialogVisible() == true,
            ref isStartVendingDialogAppeared, onStartVendingDialogAppear, onStartVendingDialogDisappear);

    private void RaiseKindEvents()
    {
        (Level > 0 ? onSetNonLevelZeroData : onSetLevelZeroData).Invoke();
        switch (InventoryType)
        {
            case InventoryType.StorageItems:
                onSetStorageItemData.Invoke();
                break;
            case InventoryType.ItemsContainer:
                onSetItemsContainerItemData.Invoke();
                break;
            // Goods on a vending stall raise the level event and no other.
            case InventoryType.Vending:
                break;
            case InventoryType.Unknow:
                onSetUnknowSourceData.Invoke();
                break;
            default:
                // Storage, containers, vending and unknown sources are dealt with above, so
                // equipment that isn't in the bag counts as equipped here.
                if (EquipmentItem is not null)
                {
                    (InventoryType == InventoryType.NonEquipItems ? onSetUnEquippedData : onSetEquippedData).Invoke();
                    break;
                }
                onSetUnEquippableData.Invoke();
                // A usable item raises both events in this order, so what a layout sets for usable
                // things comes last.
                if (UsableItem is not null)
                    onSetUsableData.Invoke();
                break;
        }
    }

    /// <summary>
    /// True for isInit has the state told again though nothing has changed, apart from the shop;
    /// false reports changes alone.
    /// </summary>
    private void UpdateDialogStates(bool isInit)
    {
        UpdateShopUIVisibility(isInit);
        UpdateRefineItemUIVisibility(isInit);
        UpdateDismantleItemUIVisibility(isInit);
        UpdateRepairItemUIVisibility(isInit);
        UpdateEnhanceSocketUIVisibility(isInit);
        UpdateStorageUIVisibility(isInit);
        UpdateDealingState(isInit);
        UpdateStartVendingUIVisibility(isInit);
    }

    /// <summary>
    /// From shut to open raises appear. A second call with the panel still open is silent, but with
    /// isInit it raises appear again.
    /// </summary>
    private static void Tell(bool isInit, bool isNow, ref bool wasBefore, AuthoredEvent appear, AuthoredEvent disappear)
    {
        if (!isInit && isNow == wasBefore)
            return;
        // Stored before the event goes out, so a handler that asks for another update finds the
        // new state and doesn't set off the same event again.
        wasBefore = isNow;
        (isNow ? appear : disappear).Invoke();
    }
}
