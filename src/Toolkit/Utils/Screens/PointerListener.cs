/*
 * Collects the ids of pointers that go down on the widget and drops them when they lift or slide
 * off, both through Leave.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>Knows which fingers rest on a widget.</summary>
public class PointerListener : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Came last.</summary>
    public int TouchId;

    public List<int> TouchIdList = [];

    /// <summary>Until any of them leaves.</summary>
    public bool Pressed { get; private set; }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        TouchId = pointer.Id;
        // Holds an id once at most, so that a single Remove in Leave is enough.
        if (!TouchIdList.Contains(pointer.Id))
            TouchIdList.Add(pointer.Id);
        Pressed = true;
    }

    public virtual void OnPointerUp(PointerEvent pointer) => Leave(pointer);

    public virtual void OnPointerExit(PointerEvent pointer) => Leave(pointer);

    protected override void OnCreated() => TouchIdList = [];

    private void Leave(PointerEvent pointer)
    {
        // A finger may slide off and then lift; removing an id that is already gone does nothing.
        TouchIdList.Remove(pointer.Id);
        Pressed = false;
    }
}
