using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>What a pointer does. One object serves a pointer for good: copy what is to be remembered.</summary>
public sealed class PointerEvent(int id, MouseButton button)
{
    /// <summary>The finger's number; the left mouse button is finger 0, the right and middle ones are -2 and -3.</summary>
    public int Id { get; } = id;

    public MouseButton Button { get; } = button;

    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last frame.</summary>
    public Vector2 Move { get; internal set; }

    public Vector2 PressedAt { get; internal set; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public GameObject? Hit { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public GameObject? Pressed { get; internal set; }

    /// <summary>The object that is being dragged.</summary>
    public GameObject? Dragged { get; internal set; }

    /// <summary>For who hears of a press that isn't for him, and has gone out of its way: it begins anew with what is there now.</summary>
    public void LetThrough() => IsLetThrough = true;

    internal bool IsLetThrough;

    /// <summary>The topmost object where the press began, until the frame after its end.</summary>
    internal GameObject? BeganOn;

    internal GameObject? Clickable;
    internal (IStandsFor? Row, object? Subject) MeantFor;
    internal GameObject? Draggable;
    internal bool IsDown;
    internal readonly List<GameObject> Entered = [];
}
