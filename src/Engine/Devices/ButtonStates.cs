namespace Engine.Devices;

/// <summary>
/// Held state and changes of a device's numbered buttons. A change shows during one frame. What was pressed is held for a
/// frame at least: let go before the next one begins, it still looks like any other press to whoever asks.
/// </summary>
public sealed class ButtonStates(int count)
{
    /// <summary>Somebody who hammers on a button faster than frames come isn't to hear of it seconds later.</summary>
    private const int MostWaiting = 4;

    private readonly bool[] isHeld = new bool[count];
    private readonly int[] wentDown = new int[count];
    private readonly int[] wentUp = new int[count];
    private readonly int[] waiting = new int[count];
    private readonly bool[] isTaken = new bool[count];
    private int lastChange;

    /// <summary>Any of them, in this frame.</summary>
    public bool HasChanged => lastChange == DeviceFrames.Current;

    public bool IsHeld(int button) => IsDown(button) && !isTaken[button];

    public bool WentDown(int button) => (uint)button < isHeld.Length && wentDown[button] == DeviceFrames.Current && !isTaken[button];

    public bool WentUp(int button) => CameUp(button) && !isTaken[button];

    /// <summary>What the device says; hooks see it from the next frame on.</summary>
    public void Set(int button, bool held)
    {
        if ((uint)button >= isHeld.Length || WillBeHeld(button) == held)
            return;
        waiting[button]++;
        if (waiting[button] > MostWaiting)
            waiting[button] -= 2;
    }

    public void ReleaseAll()
    {
        for (var i = 0; i < isHeld.Length; i++)
            Set(i, false);
    }

    /// <summary>Whoever has taken the press.</summary>
    internal bool IsDown(int button) => (uint)button < isHeld.Length && isHeld[button];

    /// <summary>Whoever had taken the press.</summary>
    internal bool CameUp(int button) => (uint)button < isHeld.Length && wentUp[button] == DeviceFrames.Current;

    /// <summary>Once everything that waits has shown.</summary>
    private bool WillBeHeld(int button) => isHeld[button] != (waiting[button] % 2 == 1);

    internal void Advance()
    {
        for (var i = 0; i < isHeld.Length; i++)
        {
            while (waiting[i] > 0 && !(isHeld[i] && wentDown[i] == DeviceFrames.Current))
            {
                waiting[i]--;
                isHeld[i] = !isHeld[i];
                isTaken[i] &= !isHeld[i];
                (isHeld[i] ? wentDown : wentUp)[i] = lastChange = DeviceFrames.Current;
            }
        }
    }

    /// <summary>Nobody else hears of what this button did in this frame, nor of the end of a press.</summary>
    internal void Take(int button)
    {
        isTaken[button] |= waiting[button] > 0 || wentDown[button] == DeviceFrames.Current || wentUp[button] == DeviceFrames.Current;
        isHeld[button] = WillBeHeld(button);
        waiting[button] = 0;
    }

    internal void Reset()
    {
        Array.Clear(isHeld);
        Array.Clear(wentDown);
        Array.Clear(wentUp);
        Array.Clear(waiting);
        Array.Clear(isTaken);
        lastChange = 0;
    }
}
