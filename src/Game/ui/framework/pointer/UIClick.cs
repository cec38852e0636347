/*
 * Turns a pointer click on its object into one of three events, chosen by the mouse button, so
 * that listeners can be attached for each button; other buttons raise nothing.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

public partial class UIClick : Component, IPointerClick
{
    public AuthoredEvent onLeftClick = new();
    public AuthoredEvent onMiddleClick = new();
    public AuthoredEvent onRightClick = new();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            onLeftClick.Invoke();
        else if (pointer.Button == MouseButton.Right)
            onRightClick.Invoke();
        else if (pointer.Button == MouseButton.Middle)
            onMiddleClick.Invoke();
    }
}
