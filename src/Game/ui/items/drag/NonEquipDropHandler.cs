/*
 * Brings an item that is let go over the bag into it, by the action that belongs to where it came
 * from. What lies in the bag already or has an unknown source matches no case and stays put,
 * though the base class has marked the drag as dropped.
 */
namespace Torvane;

/// <summary>The bag as a whole.</summary>
public partial class NonEquipDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        switch (location)
        {
            case UICharacterItemDragHandler.SourceLocation.EquipItems:
                item.OnClickUnEquip();
                break;
            case UICharacterItemDragHandler.SourceLocation.StorageItems:
                item.OnClickMoveFromStorage();
                break;
            case UICharacterItemDragHandler.SourceLocation.ItemsContainer:
                item.OnClickPickUpFromContainer();
                break;
            case UICharacterItemDragHandler.SourceLocation.Vending:
                item.OnClickBuyVendingItem();
                break;
        }
    }
}
