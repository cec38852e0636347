/*
 * Answers whether a key or mouse button, given as a number, is held, went down or went up. The key
 * methods ask the mouse, then the keyboard, and while UseMobileInput holds also simulateKeys,
 * which SetKeyDown and SetKeyUp fill. The mouse methods ask either the first touch or the real
 * mouse, never simulateKeys.
 */
using Engine.Devices;

namespace Torvane;

public static partial class InputManager
{
    public static bool GetKey(int key) =>
        KeyConvertUtils.TryGetMouseButtonControl(key, out var button) && Mouse.IsHeld(button)
        || KeyConvertUtils.TryGetKeyboardKeyControl(key, out var control) && Keyboard.IsHeld(control)
        || UseMobileInput() && simulateKeys.TryGetValue(key, out var simulated) && simulated.Pressed;

    public static bool GetKeyDown(int key) =>
        KeyConvertUtils.TryGetMouseButtonControl(key, out var button) && Mouse.WentDown(button)
        || KeyConvertUtils.TryGetKeyboardKeyControl(key, out var control) && Keyboard.WentDown(control)
        || UseMobileInput() && simulateKeys.TryGetValue(key, out var simulated) && simulated.ButtonDown;

    public static bool GetKeyUp(int key) =>
        KeyConvertUtils.TryGetMouseButtonControl(key, out var button) && Mouse.WentUp(button)
        || KeyConvertUtils.TryGetKeyboardKeyControl(key, out var control) && Keyboard.WentUp(control)
        || UseMobileInput() && simulateKeys.TryGetValue(key, out var simulated) && simulated.ButtonUp;

    /// <summary>
    /// Stored whatever UseMobileInput says, but the key methods above read it only while that
    /// holds. The entry is made on first use.
    /// </summary>
    public static void SetKeyDown(int key) => FindOrAdd(simulateKeys, key).Press();

    public static void SetKeyUp(int key) => FindOrAdd(simulateKeys, key).Release();

    public static Vector3 MousePosition()
    {
        var position = IsPhone ? Touches.Get(0).Position : Mouse.Position;
        return new Vector3(position, 0);
    }

    /// <summary>On a phone the first finger, whatever the button.</summary>
    public static bool GetMouseButton(int button) =>
        IsPhone ? Touches.Get(0).IsHeld : button is >= 0 and < 3 && Mouse.IsHeld((MouseButton)button);

    /// <summary>
    /// Off the phone, numbers outside 0 to 2 give false before the cast to MouseButton.
    /// </summary>
    public static bool GetMouseButtonDown(int button) =>
        IsPhone ? Touches.Get(0).WentDown : button is >= 0 and < 3 && Mouse.WentDown((MouseButton)button);

    public static bool GetMouseButtonUp(int button) =>
        IsPhone ? Touches.Get(0).WentUp : button is >= 0 and < 3 && Mouse.WentUp((MouseButton)button);
}
