namespace Torvane;

/// <summary>The counter of the stall that the player is about to open.</summary>
public partial class UIStartVendingDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (location == UICharacterItemDragHandler.SourceLocation.NonEquipItems)
            item.OnClickAddVendingItem();
    }
}
