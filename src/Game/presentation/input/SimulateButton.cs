namespace Torvane;

/// <summary>
/// A button on the screen. It is held at once, but going down and up is seen in the frame after the one in which it
/// happened, whatever runs first in a frame.
/// </summary>
public sealed class SimulateButton
{
    // Long ago, so that a fresh one reports nothing in the first frames.
    private int lastPressedFrame = -5;
    private int releasedFrame = -5;

    public bool Pressed { get; private set; }

    public bool ButtonDown => Time.Frame == lastPressedFrame + 1;

    public bool ButtonUp => Time.Frame == releasedFrame + 1;

    public void Press()
    {
        if (Pressed)
            return;
        Pressed = true;
        lastPressedFrame = Time.Frame;
    }

    public void Release()
    {
        Pressed = false;
        releasedFrame = Time.Frame;
    }
}
