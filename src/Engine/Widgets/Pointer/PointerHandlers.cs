namespace Engine.Widgets;

// Each event goes to the nearest object, from the one that was hit upwards, that has a component for it, and there to
// all such components. Entering and leaving is told to every object that the pointer is in.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUp
{
    /// <summary>Wherever the pointer is by now, the object that took the press is told.</summary>
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDrag
{
    /// <summary>Comes after the drop. A source that was hidden or destroyed meanwhile isn't told.</summary>
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Something was dragged here and let go; <see cref="PointerEvent.Dragged"/> is what.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}
