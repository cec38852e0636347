namespace Torvane;

/// <summary>The place for what is to be refined.</summary>
public partial class UIRefineItemDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        if (IsOwn(location))
            item.OnClickSetRefineItem();
    }
}
