/*
 * Makes an item or a hotkey draggable and decides what happens if no drop place takes it. One of
 * the SetupFor methods must first say what is dragged and from where, as Location picks the rules.
 * OnBeginDrag remembers the item, a drop place may set IsDropped, and OnEndDrag calls
 * LeaveToItsPlace only if none did. CanDrag is asked again at that point, so a row that was
 * refilled meanwhile sets nothing off.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Drags an item out of the place where it lies. What nobody takes goes where the place says.</summary>
public partial class UICharacterItemDragHandler : UIDragHandler
{
    public bool requireDropArea;
    public bool enableDropItemAction = true;
    public bool enableUnequipItemAction = true;
    public bool enableMoveFromStorageAction = true;
    public bool enablePickupFromContainerAction = true;
    public bool enableUnassignHotkeyAction = true;
    public bool enableBuyVendingItem = true;

    /// <summary>
    /// The item as it was when the drag began. Null outside a drag and for hotkeys, and then there
    /// is nothing to compare with.
    /// </summary>
    private CharacterItem? lifted;

    public enum SourceLocation : byte
    {
        NonEquipItems = 0,
        EquipItems = 1,
        StorageItems = 2,
        ItemsContainer = 3,
        Hotkey = 4,
        Vending = 5,
        Unknow = 254,
    }

    /// <summary>
    /// Also tells which of UIItem and UIHotkey counts, since setting up one doesn't clear the
    /// other.
    /// </summary>
    public SourceLocation Location { get; protected set; }

    public UICharacterItem? UIItem { get; protected set; }

    public UICharacterHotkey? UIHotkey { get; protected set; }

    public UICharacterItem? CacheUI => field ??= Get<UICharacterItem>();

    /// <summary>
    /// An item needs a valid index and a filled slot, and during a drag it must still be the one
    /// that was lifted. A hotkey needs only its widget.
    /// </summary>
    public override bool CanDrag => Location switch
    {
        SourceLocation.Hotkey => UIHotkey.Exists(),
        SourceLocation.Unknow => false,
        _ => UIItem.Exists() && UIItem.IndexOfData >= 0 && UIItem.CharacterItem.NotEmptySlot() && IsStillThere(UIItem.CharacterItem),
    };

    public void SetupForNonEquipItems(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.NonEquipItems);

    public void SetupForEquipItems(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.EquipItems);

    public void SetupForStorageItems(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.StorageItems);

    public void SetupForItemsContainer(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.ItemsContainer);

    public void SetupForVending(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.Vending);

    public void SetupForUnknow(UICharacterItem uiCharacterItem) => SetupFor(uiCharacterItem, SourceLocation.Unknow);

    /// <summary>
    /// Armour and both weapon hands count as one source, because they are taken off in the same
    /// way. A type not listed here can't be dragged.
    /// </summary>
    public void SetupFor(UICharacterItem uiCharacterItem, InventoryType inventoryType) => SetupFor(uiCharacterItem, inventoryType switch
    {
        InventoryType.NonEquipItems => SourceLocation.NonEquipItems,
        InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft => SourceLocation.EquipItems,
        InventoryType.StorageItems => SourceLocation.StorageItems,
        InventoryType.ItemsContainer => SourceLocation.ItemsContainer,
        InventoryType.Vending => SourceLocation.Vending,
        _ => SourceLocation.Unknow,
    });

    public void SetupForHotkey(UICharacterHotkey uiCharacterHotkey) => (UIHotkey, Location) = (uiCharacterHotkey, SourceLocation.Hotkey);

    public override void OnBeginDrag(PointerEvent pointer)
    {
        // Cleared before the base call, so that CanDrag doesn't judge a new drag by the item of an
        // earlier one.
        lifted = null;
        base.OnBeginDrag(pointer);
        // Only an object that is among the dragged ones after the base call has really lifted
        // something.
        if (DraggingObjects.Contains(GameObject) && Location != SourceLocation.Hotkey)
            lifted = UIItem?.CharacterItem;
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        // Read before the base call, which may end the scrolling and change the answer.
        var isScrolling = IsScrolling;
        base.OnEndDrag(pointer);
        // With requireDropArea set, an item that no place took simply stays where it is.
        if (!isScrolling && !IsDropped && CanDrag && !requireDropArea)
            LeaveToItsPlace();
        // Cleared last, because CanDrag above still needs it to notice a row that changed.
        lifted = null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (CacheUI?.CacheRoot is { } root)
            rootTransform = root.Transform;
    }

    // The list may have been filled anew during the drag, and the row show something else.
    private bool IsStillThere(CharacterItem item) => lifted is null || lifted.id == item.id && lifted.dataId == item.dataId;

    private void LeaveToItsPlace()
    {
        // Over the world means over no widget of either kind. Without a UIManager the first test
        // passes, as null isn't true.
        var isOverWorld = UIManager.Instance?.IsPointerOverUIObject() != true && !Pointers.IsOverWidget;
        var isOverControls = Focus.Current?.Get<IMobileInputArea>() is not null;
        switch (Location)
        {
            // The order of the cases counts: over the world a bag item is dropped even while a
            // storage is open. Let go over some other panel it fails this guard and goes on to the
            // storage case.
            case SourceLocation.NonEquipItems when enableDropItemAction && enableUnequipItemAction && (isOverWorld || isOverControls):
                UIItem!.OnClickDrop();
                break;
            case SourceLocation.NonEquipItems when enableMoveFromStorageAction && OpenedStorage.CanPut:
                UIItem!.OnClickMoveToStorage();
                break;
            case SourceLocation.EquipItems when enableUnequipItemAction && isOverWorld:
                UIItem!.OnClickUnEquip();
                break;
            // From here on the pointer's position doesn't matter: let go anywhere that nobody took
            // it, the thing is fetched, picked up, unassigned or bought.
            case SourceLocation.StorageItems when enableMoveFromStorageAction:
                UIItem!.OnClickMoveFromStorage();
                break;
            case SourceLocation.ItemsContainer when enablePickupFromContainerAction:
                UIItem!.OnClickPickUpFromContainer();
                break;
            case SourceLocation.Hotkey when enableUnassignHotkeyAction:
                GameInstance.PlayingCharacterEntity?.UnAssignHotkey(UIHotkey!.hotkeyId);
                break;
            case SourceLocation.Vending when enableBuyVendingItem:
                UIItem!.OnClickBuyVendingItem();
                break;
        }
    }

    private void SetupFor(UICharacterItem uiCharacterItem, SourceLocation location) => (UIItem, Location) = (uiCharacterItem, location);
}
