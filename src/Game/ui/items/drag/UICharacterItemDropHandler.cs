/*
 * Lets one slot receive a dragged item and turns the drop into the matching request. OnDrop checks
 * the drag and branches by where the item comes from; the method it calls then branches by what
 * kind of slot this is. Each doNot flag switches off one of these pairs or, for the two that end
 * in WithStorageItem and WithInventoryItem, leaves the choice of place open. Nothing is moved
 * here: the slots change only when the client's data does.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A place for one item, in a bag, on the body or in a storage.</summary>
public partial class UICharacterItemDropHandler : Component, IDrop
{
    public UICharacterItem? uiCharacterItem;
    public bool doNotUnEquipItem;
    public bool doNotSwapOrMergeItem;
    public bool doNotEquipItem;
    public bool doNotMoveToStorage;
    public bool doNotMoveFromStorage;
    public bool doNotSwapOrMergeStorageItem;
    public bool doNotSwapOrMergeWithStorageItem;
    public bool doNotSwapOrMergeWithInventoryItem;

    public RectTransform DropRect => (RectTransform)Transform;

    public virtual void OnDrop(PointerEvent eventData)
    {
        if (!uiCharacterItem.Exists())
        {
            Log.Warning("[UICharacterItemDropHandler] `uicharacterItem` is empty");
            return;
        }
        // A hotkey has no UIItem unless one was set up, and a slot let go over itself isn't a
        // move. In these cases IsDropped isn't touched, so another place or the end of the drag
        // can still decide.
        if (!DropRect.Contains(eventData.Position)
            || eventData.Dragged?.Get<UICharacterItemDragHandler>() is not { CanDrop: true, UIItem: { } item } handler
            || item == uiCharacterItem)
            return;
        // Items from containers and vendors match no case and aren't marked as dropped here, which
        // leaves them to their own rule at the end of the drag.
        switch (handler.Location)
        {
            case UICharacterItemDragHandler.SourceLocation.NonEquipItems:
                // Marked before any flag is looked at, so an item that this slot refuses isn't
                // thrown on the ground afterwards.
                handler.IsDropped = true;
                OnDropNonEquipItem(item);
                break;
            case UICharacterItemDragHandler.SourceLocation.EquipItems:
                handler.IsDropped = true;
                OnDropEquipItem(item);
                break;
            case UICharacterItemDragHandler.SourceLocation.StorageItems:
                handler.IsDropped = true;
                TakeFromStorage(item);
                break;
        }
    }

    protected virtual void OnDropNonEquipItem(UICharacterItem item)
    {
        switch (uiCharacterItem!.InventoryType)
        {
            case InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft when !doNotEquipItem:
                EquipRequest.Send(item, uiCharacterItem);
                break;
            case InventoryType.StorageItems when !doNotMoveToStorage:
                Store(item);
                break;
            // Stands before the swap, so an enhancer let go over a thing with sockets is brought
            // to it and doesn't trade places with it, even where swapping is switched off.
            case InventoryType.NonEquipItems when item.SocketEnhancerItem is not null && uiCharacterItem.EquipmentItem is { MaxSocket: > 0 }:
                item.BringTo(uiCharacterItem);
                break;
            case InventoryType.NonEquipItems when !doNotSwapOrMergeItem:
                // Only the two indices are sent; whether the stacks merge or change places isn't
                // decided here.
                GameInstance.ClientInventoryHandlers?.RequestSwapOrMergeItem(
                    new() { fromIndex = item.IndexOfData, toIndex = uiCharacterItem.IndexOfData }, ClientInventoryActions.ResponseSwapOrMergeItem);
                break;
        }
    }

    protected virtual void OnDropEquipItem(UICharacterItem item)
    {
        // There is no case for a worn item over another equipment slot, so a weapon dragged from
        // one hand to the other stays where it is.
        switch (uiCharacterItem!.InventoryType)
        {
            case InventoryType.StorageItems when !doNotMoveToStorage:
                Store(item);
                break;
            case InventoryType.NonEquipItems when !doNotUnEquipItem:
                // The index of this slot goes along as the place in the bag where the item should
                // land.
                GameInstance.ClientInventoryHandlers?.RequestUnEquipItem(
                    item.InventoryType, item.IndexOfData, item.EquipSlotIndex, uiCharacterItem.IndexOfData,
                    ClientInventoryActions.ResponseUnEquipArmor, ClientInventoryActions.ResponseUnEquipWeapon);
                break;
        }
    }

    /// <summary>
    /// Takes the item widget on the same object if none was assigned.
    /// </summary>
    protected override void OnStarted() => uiCharacterItem ??= Get<UICharacterItem>();

    private void Store(UICharacterItem item) => item.OnClickMoveToStorage(FindPlace(doNotSwapOrMergeWithStorageItem));

    // The server refuses a place that is taken, where any other would do.
    private int FindPlace(bool isAnywhere)
    {
        var slot = uiCharacterItem!;
        // Only places in a bag or a storage can be taken. An equipment slot never counts as such,
        // because what is worn there is to be replaced.
        var isTaken = slot.InventoryType is InventoryType.NonEquipItems or InventoryType.StorageItems && slot.CharacterItem.NotEmptySlot();
        // -1 names no place. An empty slot with index 4 gives 4, a filled one gives -1, and so
        // does any slot if isAnywhere is set.
        return isAnywhere || isTaken ? -1 : slot.IndexOfData;
    }

    private void TakeFromStorage(UICharacterItem item)
    {
        var slot = uiCharacterItem!;
        // From storage to storage is a swap or merge within the one that is open, so its type and
        // owner are sent along with both indices.
        if (slot.InventoryType == InventoryType.StorageItems)
        {
            if (!doNotSwapOrMergeStorageItem)
                GameInstance.ClientStorageHandlers?.RequestSwapOrMergeStorageItem(
                    new()
                    {
                        storageType = GameInstance.OpenedStorageType,
                        storageOwnerId = GameInstance.OpenedStorageOwnerId ?? "",
                        fromIndex = item.IndexOfData,
                        toIndex = slot.IndexOfData,
                    },
                    ClientStorageActions.ResponseSwapOrMergeStorageItem);
        }
        else if (!doNotMoveFromStorage && slot.InventoryType <= InventoryType.EquipWeaponLeft)
        {
            // The guard above compares enum values by order, so a new InventoryType placed before
            // EquipWeaponLeft would be let through to this call. The slot's type and equip index
            // go along, so a stored item can be put on directly.
            item.OnClickMoveFromStorage(slot.InventoryType, slot.EquipSlotIndex, FindPlace(doNotSwapOrMergeWithInventoryItem));
        }
    }
}
