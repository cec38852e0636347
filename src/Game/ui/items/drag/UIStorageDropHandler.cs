/*
 * Stores the dropped item through its own OnClickMoveToStorage, if IsOwn accepts where it came
 * from.
 */
namespace Torvane;

/// <summary>The room in a storage.</summary>
public partial class UIStorageDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (IsOwn(location))
            item.OnClickMoveToStorage();
    }
}
