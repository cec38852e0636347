using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine.Devices;

/// <summary>
/// What moves an action, written "Key W", "Mouse Left", "Mouse X 0.05", "Pad South", "Pad RightX 30/s": the device, the
/// key, button or axis, and a factor, which may hold for a second. Keys and buttons with the factor -1 give the
/// negative half of an axis. "PadShift South" is South with the left shoulder held, "PadMenu South" South while something
/// is open that wants the pad.
/// </summary>
public readonly record struct InputBinding(InputDevice Device, int Code, bool IsAxis, float Factor, bool IsRate = false)
    : IParsable<InputBinding>
{
    private enum MouseAxis
    {
        X,
        Y,
        Scroll,
    }

    public bool IsHeld =>
        Device switch
        {
            InputDevice.Key => Keyboard.IsHeld((Key)Code),
            InputDevice.Mouse => !IsAxis && Mouse.IsHeld((MouseButton)Code),
            _ => IsMeant && Gamepads.First.IsHeld((PadButton)Code),
        };

    public bool WentDown =>
        Device switch
        {
            InputDevice.Key => Keyboard.WentDown((Key)Code),
            InputDevice.Mouse => !IsAxis && Mouse.WentDown((MouseButton)Code),
            _ => IsMeant && Gamepads.First.WentDown((PadButton)Code),
        };

    public bool WentUp =>
        Device switch
        {
            InputDevice.Key => Keyboard.WentUp((Key)Code),
            InputDevice.Mouse => !IsAxis && Mouse.WentUp((MouseButton)Code),
            _ => IsMeant && Gamepads.First.WentUp((PadButton)Code),
        };

    public float Value
    {
        get
        {
            var value = (Device, IsAxis) switch
            {
                (_, false) => IsHeld ? 1 : 0,
                ( >= InputDevice.Pad, _) => Gamepads.Use == Use ? Gamepads.First.Get((PadAxis)Code) : 0,
                _ when Touches.AreAlone => 0, // a finger turns nothing by moving about
                _ => (MouseAxis)Code switch
                {
                    MouseAxis.X => Mouse.Move.X,
                    MouseAxis.Y => Mouse.Move.Y,
                    _ => Mouse.Scroll.Y,
                },
            };
            return value * Factor * (IsRate ? Time.UnscaledDelta : 1);
        }
    }

    /// <summary>Movement that was made, as by a mouse, in place of how far something is pushed.</summary>
    public bool IsMovement => IsRate || Device == InputDevice.Mouse && IsAxis;

    private PadUse Use => (PadUse)(Device - InputDevice.Pad);

    private bool IsMeant => !IsAxis && Gamepads.First.IsFor((PadButton)Code, Use);

    public static InputBinding ForKey(Key key, float factor = 1) => new(InputDevice.Key, (int)key, false, factor);

    public static InputBinding ForMouse(MouseButton button) => new(InputDevice.Mouse, (int)button, false, 1);

    public static InputBinding Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var binding) ? binding : throw new FormatException($"'{text}' binds no key, button or axis");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out InputBinding binding)
    {
        binding = default;
        var parts = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var factor = 1f;
        if (parts.Length is not (2 or 3) || !Enum.TryParse<InputDevice>(parts[0], out var device))
            return false;
        var isRate = parts.Length == 3 && parts[2].EndsWith("/s");
        if (isRate)
            parts[2] = parts[2][..^2];
        if (parts.Length == 3 && !float.TryParse(parts[2], NumberStyles.Float, CultureInfo.InvariantCulture, out factor))
            return false;
        var (buttons, axes) = device switch
        {
            InputDevice.Key => (typeof(Key), null),
            InputDevice.Mouse => (typeof(MouseButton), typeof(MouseAxis)),
            _ => (typeof(PadButton), typeof(PadAxis)),
        };
        var isAxis = false;
        if (!Enum.TryParse(buttons, parts[1], out var code))
        {
            isAxis = true;
            if (axes is null || !Enum.TryParse(axes, parts[1], out code))
                return false;
        }
        binding = new InputBinding(device, (int)code!, isAxis, factor, isRate);
        return true;
    }
}

public enum InputDevice
{
    Key,
    Mouse,
    Pad,
    PadShift,
    PadMenu,
}
