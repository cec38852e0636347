/*
 * Takes an item dropped on an equipment slot and acts by where it came from. An item from storage
 * is moved straight into this slot, while one from the bag goes through EquipItem, which
 * subclasses can override.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A place on the body.</summary>
public partial class UIEquipItemSlotDropHandler : ItemDropPlace
{
    public UICharacterItem? uiCharacterItem;

    public override void OnDrop(PointerEvent eventData)
    {
        if (uiCharacterItem.Exists())
            base.OnDrop(eventData);
        else
            Log.Warning("[UIEquipItemSlotDropHandler] `uicharacterItem` is empty");
    }

    protected override void OnStarted() => uiCharacterItem ??= Get<UICharacterItem>();

    /// <summary>
    /// Relies on the check in OnDrop, as it uses the slot's entry without asking again. Items from
    /// any other location are ignored.
    /// </summary>
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        var slot = uiCharacterItem!;
        if (location == UICharacterItemDragHandler.SourceLocation.StorageItems)
            item.OnClickMoveFromStorage(slot.InventoryType, slot.EquipSlotIndex, slot.IndexOfData);
        else if (location == UICharacterItemDragHandler.SourceLocation.NonEquipItems)
            EquipItem(item);
    }

    protected virtual void EquipItem(UICharacterItem item) => EquipRequest.Send(item, uiCharacterItem!);
}
