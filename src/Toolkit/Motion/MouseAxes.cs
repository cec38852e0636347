using Engine.Devices;
using Torvane;

namespace Toolkit;

internal static class MouseAxes
{
    private const float PerPixel = 0.03f;

    /// <summary>How far the mouse has moved in this frame, also in games without key settings. These must not be asked before they are there.</summary>
    public static Vector2 Move => InputSettingManager.Singleton.Exists() || InputManager.UseMobileInput()
        ? new Vector2(InputManager.GetAxis("Mouse X", false), InputManager.GetAxis("Mouse Y", false))
        : Mouse.Move * PerPixel;
}
