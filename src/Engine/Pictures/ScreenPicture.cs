using Engine.Devices;

namespace Engine.Pictures;

/// <summary>What the window shows.</summary>
public static class ScreenPicture
{
    /// <summary>Set by the window.</summary>
    public static Func<Texture>? Read { get; set; }

    /// <summary>A copy of what was drawn last; nothing but black without a window.</summary>
    public static Texture Take() => Read?.Invoke() ?? new Texture(Screen.Width, Screen.Height);
}
