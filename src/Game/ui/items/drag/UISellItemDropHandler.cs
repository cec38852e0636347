/*
 * Sells the dropped item through its own OnClickSell, if IsOwn accepts where it came from.
 */
namespace Torvane;

/// <summary>The counter of a shop.</summary>
public partial class UISellItemDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (IsOwn(location))
            item.OnClickSell();
    }
}
