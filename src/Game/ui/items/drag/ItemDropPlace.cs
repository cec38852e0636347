using Engine.Widgets;

namespace Torvane;

/// <summary>Takes items that are let go over it. Whatever falls there isn't thrown away, also if it's of no use here.</summary>
public abstract partial class ItemDropPlace : Component, IDrop
{
    public RectTransform DropRect => (RectTransform)Transform;

    public virtual void OnDrop(PointerEvent eventData)
    {
        if (FindDragged(eventData) is not { } handler)
            return;
        handler.IsDropped = true;
        if (handler is UICharacterItemDragHandler { UIItem: { } item } dragged)
            Take(item, dragged.Location);
    }

    protected UIDragHandler? FindDragged(PointerEvent eventData) =>
        DropRect.Contains(eventData.Position) && eventData.Dragged?.Get<UIDragHandler>() is { CanDrop: true } handler ? handler : null;

    protected abstract void Take(UICharacterItem item, UICharacterItemDragHandler.SourceLocation location);

    protected static bool IsOwn(UICharacterItemDragHandler.SourceLocation location) =>
        location is UICharacterItemDragHandler.SourceLocation.NonEquipItems or UICharacterItemDragHandler.SourceLocation.EquipItems;
}
