using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The right button, or a double click, does with an item what comes first to mind.</summary>
public sealed class QuickUse : Component, IPointerClick
{
    private const double DoubleClickSeconds = 0.5;

    private double clickedAt = double.MinValue;
    private double equippedAt = double.MinValue;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Get<UICharacterItem>() is not { Item: not null } item)
            return;
        var isSecond = Time.UnscaledNow - clickedAt < DoubleClickSeconds;
        clickedAt = isSecond ? double.MinValue : Time.UnscaledNow;
        if (!isSecond && pointer.Button != MouseButton.Right)
            return;
        UICharacterItem.ClosePopup();
        var (index, amount) = (item.IndexOfData, item.CharacterItem.amount);
        switch (item.InventoryType)
        {
            case InventoryType.NonEquipItems when TradePopup.Instance is not null:
                if (index >= 0)
                    item.OnClickSetDealingItem();
                else
                    GameInstance.PlayingCharacterEntity?.Dealing.CallServerSetDealingItem(item.CharacterItem.id, 0);
                break;
            case InventoryType.NonEquipItems when GameInstance.ItemUIVisibilityManager?.IsStartVendingDialogVisible() == true:
                item.OnClickAddVendingItem();
                break;
            case InventoryType.NonEquipItems when OpenedStorage.CanPut:
                OpenedStorage.Put(index, amount);
                break;
            case InventoryType.NonEquipItems when item.EquipmentItem is not null:
                // What was worn lies here now. Whoever has clicked once too often doesn't want it back.
                if (Time.UnscaledNow - equippedAt < DoubleClickSeconds)
                    break;
                equippedAt = Time.UnscaledNow;
                item.OnClickEquip();
                break;
            case InventoryType.NonEquipItems when item.UsableItem is not null:
                item.OnClickUse();
                break;
            case InventoryType.NonEquipItems when item.SocketEnhancerItem is not null:
                item.OnClickSetEnhanceSocketItem();
                break;
            case InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft:
                item.OnClickUnEquip();
                break;
            case InventoryType.StorageItems:
                OpenedStorage.Take(index, amount);
                break;
            case InventoryType.ItemsContainer:
                if (GameInstance.ItemsContainerUIVisibilityManager?.ItemsContainerEntity is { } container)
                    GameInstance.PlayingCharacterEntity?.CallServerPickupItemFromContainer(container.ObjectId, index, amount);
                break;
        }
    }
}
