/*
 * Starts dropping an item that is let go here if it comes from the bag; from elsewhere it stays
 * where it was.
 */
namespace Torvane;

/// <summary>Where things are thrown away.</summary>
public partial class DropItemDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (location == UICharacterItemDragHandler.SourceLocation.NonEquipItems)
            item.OnClickDrop();
    }
}
