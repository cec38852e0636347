namespace Engine.Devices;

/// <summary>Held state and changes of a device's numbered buttons. A change shows during one frame.</summary>
public sealed class ButtonStates(int count)
{
    private readonly bool[] isHeld = new bool[count];
    private readonly int[] wentDown = new int[count];
    private readonly int[] wentUp = new int[count];

    public bool IsHeld(int button) => (uint)button < isHeld.Length && isHeld[button];

    public bool WentDown(int button) => (uint)button < isHeld.Length && wentDown[button] == DeviceFrames.Current;

    public bool WentUp(int button) => (uint)button < isHeld.Length && wentUp[button] == DeviceFrames.Current;

    /// <summary>What the device says; hooks see it from the next frame on.</summary>
    public void Set(int button, bool held)
    {
        if ((uint)button >= isHeld.Length || isHeld[button] == held)
            return;
        isHeld[button] = held;
        (held ? wentDown : wentUp)[button] = DeviceFrames.Next;
    }

    public void ReleaseAll()
    {
        for (var i = 0; i < isHeld.Length; i++)
            Set(i, false);
    }

    internal void Reset()
    {
        Array.Clear(isHeld);
        Array.Clear(wentDown);
        Array.Clear(wentUp);
    }
}
