using Engine.Devices;
using Torvane;

namespace Brevant;

/// <summary>What stands on the buttons of most gamepads.</summary>
internal static class PadNames
{
    /// <summary>None if the pad can't do it, or not now: while a panel has it, its buttons don't fight.</summary>
    public static string? Find(InputSettingManager input, string action)
    {
        foreach (var binding in input.inputActionAsset?.Find(action)?.bindings ?? [])
        {
            if (binding.Device >= InputDevice.Pad && IsMeantNow(binding.Device))
            {
                var name = binding.IsAxis ? NameOf((PadAxis)binding.Code) : NameOf((PadButton)binding.Code);
                return binding.Device == InputDevice.PadShift ? $"{NameOf(PadButton.LeftShoulder)}+{name}" : name;
            }
        }
        return null;
    }

    /// <summary>Beside the pointer the hotkeys keep their names: one looks there for what one wants to put on them.</summary>
    public static PadUse Use => Gamepads.Use == PadUse.Menu && !PanelAccess.TakesPad ? PadUse.Play : Gamepads.Use;

    private static bool IsMeantNow(InputDevice device) => Use switch
    {
        PadUse.Play => device != InputDevice.PadMenu,
        PadUse.Menu => device == InputDevice.PadMenu,
        _ => false,
    };

    public static string NameOf(PadButton button) => button switch
    {
        PadButton.South => "A",
        PadButton.East => "B",
        PadButton.West => "X",
        PadButton.North => "Y",
        PadButton.LeftShoulder => "LB",
        PadButton.RightShoulder => "RB",
        PadButton.LeftTrigger => "LT",
        PadButton.RightTrigger => "RT",
        PadButton.LeftStick => "LS",
        PadButton.RightStick => "RS",
        PadButton.Up => "▲",
        PadButton.Down => "▼",
        PadButton.Left => "◀",
        PadButton.Right => "▶",
        _ => $"{button}",
    };

    private static string NameOf(PadAxis axis) => axis switch
    {
        PadAxis.LeftX or PadAxis.LeftY => "LS",
        PadAxis.RightX or PadAxis.RightY => "RS",
        PadAxis.LeftTrigger => "LT",
        _ => "RT",
    };
}
