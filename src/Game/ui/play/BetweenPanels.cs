using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The player sees himself and whoever serves him between that one's panel and his own.</summary>
public static class BetweenPanels
{
    private const float Heads = 0.25f; // of the screen's height, above its middle
    private const float Gap = 8;

    private static float Left => PanelAccess.OthersPlace?.Right ?? 0;

    private static float Right => PanelAccess.OwnPlace?.X ?? Screen.Width;

    /// <summary>In pixels from the left; nothing unless both are open.</summary>
    public static float? Middle => PanelAccess.OthersPlace is null || PanelAccess.OwnPlace is null ? null : (Left + Right) / 2;

    public static HeadRoom HeadRoom =>
        new(new((Left + Right - Screen.Width) / 2, Screen.Height * Heads), Right - Left - Gap * 2 * Canvas.ScreenScale);
}
