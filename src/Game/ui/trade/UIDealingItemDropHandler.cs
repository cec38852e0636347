namespace Torvane;

/// <summary>What the player himself offers in a trade.</summary>
public partial class UIDealingItemDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (IsOwn(location))
            item.OnClickSetDealingItem();
    }
}
