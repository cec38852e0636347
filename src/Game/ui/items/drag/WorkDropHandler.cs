/*
 * Hands the dropped item to whichever task panel Get finds here: the panel's type picks the
 * matching OnClickSet method of the item. With no panel, or one of another type, the drop does
 * nothing. The source location plays no part in the choice.
 */
using Torvane;

namespace Brevant;

/// <summary>A workbench: what is let go over it is what it works on.</summary>
public sealed class WorkDropHandler : ItemDropPlace
{
    protected override void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location)
    {
        switch (Get<UIBaseOwningCharacterItem>())
        {
            case UIRefineItem:
                item.OnClickSetRefineItem();
                break;
            case UIRepairItem:
                item.OnClickSetRepairItem();
                break;
            case UIReforgeItem:
                item.OnClickSetReforgeItem();
                break;
            case UIEnhanceSocketItem:
                item.OnClickSetEnhanceSocketItem();
                break;
            case UIDismantleItem:
                item.OnClickSetDismantleItem();
                break;
        }
    }
}
