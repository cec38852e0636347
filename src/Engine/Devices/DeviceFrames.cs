namespace Engine.Devices;

/// <summary>Numbers the frames in which devices are read, so that what is set between two frames shows in the second.</summary>
internal static class DeviceFrames
{
    public static int Current { get; private set; } = 1;

    /// <summary>Called once a frame, after the window has reported its devices.</summary>
    public static void Advance()
    {
        Current++;
        Keyboard.Advance();
        Mouse.Advance();
        Touches.Advance();
        Gamepads.Advance();
    }

    public static void Reset()
    {
        Current = 1;
        Keyboard.Reset();
        Mouse.Reset();
        Touches.Reset();
        Gamepads.Reset();
    }
}
