using System.Numerics;

namespace Engine.Devices;

public enum PadButton
{
    South, East, West, North,
    LeftShoulder, RightShoulder, LeftTrigger, RightTrigger,
    Select, Start, Home, LeftStick, RightStick,
    Up, Down, Left, Right,
}

public enum PadAxis
{
    LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger,
}

/// <summary>What a button is for is settled when it goes down.</summary>
public enum PadUse
{
    Play,

    /// <summary>With the left shoulder held, as with a shift key.</summary>
    Shifted,

    /// <summary>Something is open that wants the pad for itself.</summary>
    Menu,

    /// <summary>A text is written with it.</summary>
    Letters,

    /// <summary>Nothing any more: somebody has taken the press.</summary>
    None,
}

public sealed class Gamepad
{
    private const int Count = (int)PadButton.Right + 1;
    private const float DeadZone = 0.15f;
    private readonly ButtonStates buttons = new(Count);
    private readonly PadUse[] uses = new PadUse[Count];
    private readonly float[] axes = new float[(int)PadAxis.RightTrigger + 1];

    public bool IsPresent { get; set; }

    public bool IsHeld(PadButton button) => buttons.IsHeld((int)button);

    public bool WentDown(PadButton button) => buttons.WentDown((int)button);

    public bool WentUp(PadButton button) => buttons.WentUp((int)button);

    public bool IsFor(PadButton button, PadUse use) => uses[(int)button] == use;

    /// <summary>-1 to 1, up and right positive; 0 near the middle.</summary>
    public float Get(PadAxis axis) => axes[(int)axis];

    public Vector2 LeftStick => new(Get(PadAxis.LeftX), Get(PadAxis.LeftY));

    public Vector2 RightStick => new(Get(PadAxis.RightX), Get(PadAxis.RightY));

    public void Set(PadButton button, bool held) => buttons.Set((int)button, held);

    public void Set(PadAxis axis, float value)
    {
        var size = Math.Min(1, (Math.Abs(value) - DeadZone) / (1 - DeadZone));
        axes[(int)axis] = size > 0 ? MathF.CopySign(size, value) : 0;
    }

    public void ReleaseAll()
    {
        buttons.ReleaseAll();
        Array.Clear(axes);
    }

    /// <summary>Whether anything on it is touched.</summary>
    public bool IsTouched
    {
        get
        {
            foreach (var axis in axes)
            {
                if (Math.Abs(axis) > 0.3f)
                    return true;
            }
            return buttons.HasChanged;
        }
    }

    /// <summary>The game doesn't hear of what was pressed in this frame.</summary>
    internal void TakeAll()
    {
        for (var i = 0; i < Count; i++)
        {
            if (buttons.WentDown(i) && uses[i] != PadUse.Letters)
                uses[i] = PadUse.None;
        }
    }

    internal void Advance()
    {
        buttons.Advance();
        for (var i = 0; i < Count; i++)
        {
            if (buttons.WentDown(i))
                uses[i] = Gamepads.Use == PadUse.Play && i != (int)PadButton.LeftShoulder && IsHeld(PadButton.LeftShoulder) ? PadUse.Shifted : Gamepads.Use;
        }
    }

    internal void Reset()
    {
        IsPresent = false;
        buttons.Reset();
        Array.Clear(axes);
        Array.Clear(uses);
    }
}

public static class Gamepads
{
    private static readonly Gamepad[] all = [new(), new(), new(), new()];

    /// <summary>Something is open that buttons and sticks act on.</summary>
    public static bool AreForWidgets { get; set; }

    /// <summary>A text is written with them.</summary>
    public static bool AreForLetters { get; set; }

    /// <summary>The player has one in his hands, and neither mouse nor keyboard.</summary>
    public static bool AreUsed { get; private set; }

    public static PadUse Use => AreForLetters ? PadUse.Letters : AreForWidgets ? PadUse.Menu : PadUse.Play;

    public static IReadOnlyList<Gamepad> All => all;

    /// <summary>The first that is plugged in; one at rest if there is none.</summary>
    public static Gamepad First
    {
        get
        {
            foreach (var pad in all)
            {
                if (pad.IsPresent)
                    return pad;
            }
            return all[0];
        }
    }

    internal static void TakeAll()
    {
        foreach (var pad in all)
            pad.TakeAll();
    }

    internal static void Advance()
    {
        foreach (var pad in all)
            pad.Advance();
        if (First is { IsPresent: true, IsTouched: true })
            AreUsed = true;
        else if (Keyboard.IsTouched || Mouse.Move != Vector2.Zero && !Widgets.PadPointer.IsAt(Mouse.Position) || Touches.HasScreen && Touches.Get(0).WentDown)
            AreUsed = false;
    }

    internal static void Reset()
    {
        foreach (var pad in all)
            pad.Reset();
        AreForWidgets = AreForLetters = AreUsed = false;
    }
}
