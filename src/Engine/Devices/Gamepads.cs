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

public sealed class Gamepad
{
    private const float DeadZone = 0.15f;
    private readonly ButtonStates buttons = new((int)PadButton.Right + 1);
    private readonly float[] axes = new float[(int)PadAxis.RightTrigger + 1];

    public bool IsPresent { get; set; }

    public bool IsHeld(PadButton button) => buttons.IsHeld((int)button);

    public bool WentDown(PadButton button) => buttons.WentDown((int)button);

    public bool WentUp(PadButton button) => buttons.WentUp((int)button);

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

    internal void Advance() => buttons.Advance();

    internal void Reset()
    {
        IsPresent = false;
        buttons.Reset();
        Array.Clear(axes);
    }
}

public static class Gamepads
{
    private static readonly Gamepad[] all = [new(), new(), new(), new()];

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

    internal static void Advance()
    {
        foreach (var pad in all)
            pad.Advance();
    }

    internal static void Reset()
    {
        foreach (var pad in all)
            pad.Reset();
    }
}
