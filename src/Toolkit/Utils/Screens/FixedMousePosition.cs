using Engine.Devices;

namespace Toolkit;

public static class FixedMousePosition
{
    /// <summary>From the middle of the screen, in the units of a canvas that is fitted as <see cref="CanvasFixer"/> does it.</summary>
    public static Vector2 Get(ScreenSize defaultResolution)
    {
        var (width, height) = (defaultResolution.Width, defaultResolution.Height);
        var way = (Mouse.Position - new Vector2(Screen.Width, Screen.Height) * 0.5f) * new Vector2(width, height);
        return (float)Screen.Width / Screen.Height <= CanvasFixer.WidestNarrow
            ? way / new Vector2(Screen.Width, height * Screen.Width / width)
            : way / new Vector2(width * Screen.Height / height, Screen.Height);
    }
}
